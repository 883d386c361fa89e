namespace Game;

/// <summary>
/// What time has taken from the player, in Unix seconds. If the device's clock was wrong for a while, he gets it back:
/// the clock then shows a time at which he still had it.
/// </summary>
internal sealed class Expired
{
    public long premiumEnd;

    /// <summary>The season before the current one; 0 if there was none.</summary>
    public int season;
    public long seasonStart;
    public long seasonEnd;

    /// <summary>League points that the player lost when the season ended.</summary>
    public int points;
    public int[] rewardsClaimed = [];
}

using System.Text.Json.Serialization;

namespace Game;

/// <summary>
/// What time has taken from the player, in Unix seconds. If the device's clock was wrong for a while, he gets it back:
/// the clock then shows a time at which he still had it.
/// </summary>
internal sealed class Expired
{
    public long premiumEnd;

    // The league season before the current one. These names are part of the stored format.
    [JsonInclude]
    private int season;

    [JsonInclude]
    private long seasonStart,
        seasonEnd;

    [JsonInclude]
    private int points;

    [JsonInclude]
    private int[] rewardsClaimed = [];

    /// <summary>The league season before the current one.</summary>
    [JsonIgnore]
    public LeagueSeason Season
    {
        get => new(season, seasonStart, seasonEnd, points, rewardsClaimed);
        set => (season, seasonStart, seasonEnd, points, rewardsClaimed) = value;
    }

    /// <param name="Id">0 if there was no season.</param>
    /// <param name="LostPoints">League points that the player lost when the season ended.</param>
    public readonly record struct LeagueSeason(
        int Id,
        long Start,
        long End,
        int LostPoints,
        int[] RewardsClaimed
    );
}

namespace Game;

/// <summary>Settings of the domination mode, in which held points give score.</summary>
public sealed class DominationSettings : BaseModeSettings
{
    public int scorePerKill = 1;
    public int winScoreValue = 100;
    public int scorePerDominationPointTick = 1;

    /// <summary>In seconds.</summary>
    public int dominationPointTickInterval = 5;
}

namespace Game;

/// <summary>Points that pay while they are held.</summary>
public sealed class DominationSettings : BaseModeSettings
{
    public int scorePerKill = 1;
    public int winScoreValue = 100;
    public int scorePerDominationPointTick = 1;

    /// <summary>Seconds.</summary>
    public int dominationPointTickInterval = 5;
}

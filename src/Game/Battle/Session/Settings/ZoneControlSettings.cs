namespace Game;

/// <summary>Zones that pay while they are held.</summary>
public sealed class ZoneControlSettings : BaseModeSettings
{
    public int scorePerKill = 1;
    public int winScoreValue = 100;
    public int scorePerPointTick = 1;

    /// <summary>Seconds.</summary>
    public int pointTickInterval = 5;
}

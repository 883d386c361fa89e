namespace Game;

/// <summary>Settings of the zone control mode, in which held zones give score.</summary>
public sealed class ZoneControlSettings : BaseModeSettings
{
    public int scorePerKill = 1;
    public int winScoreValue = 100;
    public int scorePerPointTick = 1;

    /// <summary>In seconds.</summary>
    public int pointTickInterval = 5;
}

namespace Game;

/// <summary>Settings of the capture-the-flag mode.</summary>
public sealed class CaptureTheFlagSettings : BaseModeSettings
{
    /// <summary>Seconds until a dropped flag returns.</summary>
    public float flagRespawnDelay = 10;
    public int winScoreValue = 100;
    public int scorePerFlag = 35;
    public int scorePerKill = 1;
    public bool showPointerToEnemyWithFlag = true;

    /// <summary>Debuff on the carrier of a flag.</summary>
    public BuffId flagBearerDebuff;
}

namespace Game;

/// <summary>Flags and kills.</summary>
public sealed class CaptureTheFlagSettings : BaseModeSettings
{
    /// <summary>Seconds until a dropped flag returns.</summary>
    public float flagRespawnDelay = 10;
    public int winScoreValue = 100;
    public int scorePerFlag = 35;
    public int scorePerKill = 1;
    public bool showPointerToEnemyWithFlag = true;

    /// <summary>What a carrier suffers.</summary>
    public BuffId flagBearerDebuff;
}

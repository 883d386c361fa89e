namespace Game;

/// <summary>Points for kills and for the money case.</summary>
public sealed class DeathmatchSettings
{
    /// <summary>Seconds.</summary>
    public float respawnDelay = 8;
    public int winScoreValue = 100;

    /// <summary>For each enemy killed.</summary>
    public int scorePerDeath = 2;
    public int scorePerMoneyCaseTick = 1;

    /// <summary>Seconds of carrying for one tick.</summary>
    public int moneyCaseTickInterval = 6;

    internal BaseModeSettings Base => new() { respawnDelay = respawnDelay };
}

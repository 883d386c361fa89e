namespace Game;

/// <summary>Settings of the deathmatch mode, with score for kills and for the money case.</summary>
public sealed class DeathmatchSettings
{
    /// <summary>In seconds.</summary>
    public float respawnDelay = 8;
    public int winScoreValue = 100;

    /// <summary>Score for each enemy killed.</summary>
    public int scorePerDeath = 2;
    public int scorePerMoneyCaseTick = 1;

    /// <summary>Seconds of carrying the money case per tick.</summary>
    public int moneyCaseTickInterval = 6;

    internal BaseModeSettings Base => new() { respawnDelay = respawnDelay };
}

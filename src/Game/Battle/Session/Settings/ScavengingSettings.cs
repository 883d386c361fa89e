namespace Game;

/// <summary>Settings of the scavenging mode, in which supplies are dropped and delivered.</summary>
public sealed class ScavengingSettings : BaseModeSettings
{
    /// <summary>In metres.</summary>
    public float crystalHeightAboveCharacterWhenDropped = 1;

    // In seconds.
    public int firstDropoffDelay = 30;
    public int dropoofDelay = 60;
    public int dropoffWarning = 20;
    public int teleportSupplyAfterIdleTimeSec = 10;

    public int dropoffCount = 4;
    public int scorePerScavenge = 20;
    public int scorePerKill = 1;
    public int winScoreValue = 100;

    /// <summary>Height in metres above which a supply counts as falling.</summary>
    public float distanceFromBagToGround = 0.4f;
}

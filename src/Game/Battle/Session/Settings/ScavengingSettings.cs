namespace Game;

/// <summary>Supplies that fall from the sky.</summary>
public sealed class ScavengingSettings : BaseModeSettings
{
    /// <summary>Metres.</summary>
    public float crystalHeightAboveCharacterWhenDropped = 1;

    // Seconds.
    public int firstDropoffDelay = 30;
    public int dropoofDelay = 60;
    public int dropoffWarning = 20;
    public int teleportSupplyAfterIdleTimeSec = 10;

    public int dropoffCount = 4;
    public int scorePerScavenge = 20;
    public int scorePerKill = 1;
    public int winScoreValue = 100;

    /// <summary>Metres above which a supply still falls.</summary>
    public float distanceFromBagToGround = 0.4f;
}

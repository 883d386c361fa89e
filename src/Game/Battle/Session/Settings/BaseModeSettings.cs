namespace Game;

/// <summary>Settings shared by all modes.</summary>
public class BaseModeSettings
{
    /// <summary>In seconds.</summary>
    public float respawnDelay = 9;

    /// <summary>Number of points before victory at which the warning is sent.</summary>
    public int warningScore = 25;
}

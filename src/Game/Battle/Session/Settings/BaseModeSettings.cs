namespace Game;

/// <summary>What every mode has.</summary>
public class BaseModeSettings
{
    /// <summary>Seconds.</summary>
    public float respawnDelay = 9;

    /// <summary>Points short of victory at which the warning comes.</summary>
    public int warningScore = 25;
}

namespace Game;

public sealed class AudioConfig : ConfigSingleton<AudioConfig>
{
    /// <summary>Seconds of the change when the player flips a switch.</summary>
    public float audioTransitionTime = 0.5f;

    /// <summary>Decibels where the volume comes to 0.</summary>
    public float VolumeDbMin = -80;

    /// <summary>Decibels of volume 1.</summary>
    public float VolumeDbMax;

    public string allEnabledSnapshot = "";
    public string musicDisabledSnapshot = "";
    public string soundDisabledSnapshot = "";
    public string allDisabledSnapshot = "";
}

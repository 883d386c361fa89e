namespace Game;

public sealed class AudioConfig : ConfigSingleton<AudioConfig>
{
    /// <summary>Fade time in seconds when the player turns sound or music on or off.</summary>
    public float audioTransitionTime = 0.5f;

    /// <summary>Decibels at volume 0.</summary>
    public float VolumeDbMin = -80;

    /// <summary>Decibels at volume 1.</summary>
    public float VolumeDbMax;

    public string allEnabledSnapshot = "";
    public string musicDisabledSnapshot = "";
    public string soundDisabledSnapshot = "";
    public string allDisabledSnapshot = "";
}

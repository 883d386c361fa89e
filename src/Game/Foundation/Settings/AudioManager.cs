namespace Game;

/// <summary>Applies the player's volume settings to the audio mixer.</summary>
public sealed class AudioManager : SingletonCrossSceneAutoCreate<AudioManager>
{
    private static readonly string[] SoundParameters = ["ambient", "gameplay", "ui", "voice"];

    public void Init() => UpdateAudio(0);

    protected override void OnStart() => Init();

    public void UpdateAudio(float transitionTime) =>
        EnableAudio(
            LocalSettings.Instance.IsSoundEnabled,
            LocalSettings.Instance.IsMusicEnabled,
            transitionTime
        );

    public void UpdateAudio(bool isSoundEnabled, bool isMusicEnabled, float transitionTime) =>
        EnableAudio(isSoundEnabled, isMusicEnabled, transitionTime);

    public void EnableAudio(bool sound, bool music, float transitionTime)
    {
        AudioConfig config = AudioConfig.Instance;
        string snapshot = (sound, music) switch
        {
            (true, true) => config.allEnabledSnapshot,
            (true, false) => config.musicDisabledSnapshot,
            (false, true) => config.soundDisabledSnapshot,
            _ => config.allDisabledSnapshot,
        };
        Mixer.Blend(snapshot, transitionTime);
        SetSoundVolume(LocalSettings.Instance.SoundVolume);
        SetMusicVolume(LocalSettings.Instance.MusicVolume);
    }

    public void SetSoundVolume(float volume)
    {
        foreach (string parameter in SoundParameters)
            SetVolume(parameter, volume);
    }

    public void SetMusicVolume(float volume) => SetVolume("music", volume);

    public void SetVolume(string parameter, float value)
    {
        AudioConfig config = AudioConfig.Instance;
        float range = config.VolumeDbMax - config.VolumeDbMin;
        Mixer.Set(parameter, value > 0 ? config.VolumeDbMin + range * MathF.Min(value, 1) : Mixer.Silence);
    }
}

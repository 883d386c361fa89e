namespace Game.UI2;

/// <summary>How loud it is, and what can be felt.</summary>
public sealed class SettingsScreenAudioSettingsTab : UiTab
{
    public enum HapticSwitch
    {
        Ui,
        Weapon,
        Explosion,
    }

    /// <summary>By <see cref="HapticSwitch"/>. None where the device can't.</summary>
    [Authored]
    private Toggle[] _switches = [];

    [Authored]
    private Slider _soundVolume = null!;

    [Authored]
    private Slider _musicVolume = null!;

    private bool _isStarted;

    protected override void OnStart() => Begin();

    private void Begin()
    {
        if (_isStarted)
            return;
        _isStarted = true;
        for (int i = 0; i < _switches.Length; i++)
        {
            HapticSwitch kind = (HapticSwitch)i;
            _switches[i].IsOn = GetValue(kind);
            _switches[i].Changed.Add(isOn => Save(kind, isOn));
        }
        _soundVolume.Value = LocalSettings.Instance.SoundVolume * 100;
        _musicVolume.Value = LocalSettings.Instance.MusicVolume * 100;
        _soundVolume.Changed.Add(value => AudioManager.Instance.SetSoundVolume(value / 100));
        _musicVolume.Changed.Add(value => AudioManager.Instance.SetMusicVolume(value / 100));
    }

    /// <summary>Shown before it was started, it must not store what the sliders were made with.</summary>
    public override void UpdateTabData()
    {
        Begin();
        SaveSettingsConfig();
    }

    public override void Disable()
    {
        base.Disable();
        if (_isStarted)
            SaveSettingsConfig();
    }

    public static void Save(HapticSwitch hapticSwitch, bool isOn)
    {
        LocalSettings.HapticSettings haptics = LocalSettings.Instance.Haptics;
        switch (hapticSwitch)
        {
            case HapticSwitch.Ui:
                haptics.UiHaptics = isOn;
                break;
            case HapticSwitch.Weapon:
                haptics.WeaponHaptics = isOn;
                break;
            case HapticSwitch.Explosion:
                haptics.ExplosionHaptics = isOn;
                break;
        }
        LocalSettings.Instance.Haptics = haptics;
    }

    public static bool GetValue(HapticSwitch hapticSwitch) =>
        hapticSwitch switch
        {
            HapticSwitch.Ui => LocalSettings.Instance.Haptics.UiHaptics,
            HapticSwitch.Weapon => LocalSettings.Instance.Haptics.WeaponHaptics,
            HapticSwitch.Explosion => LocalSettings.Instance.Haptics.ExplosionHaptics,
            _ => false,
        };

    public void SaveSettingsConfig()
    {
        for (int i = 0; i < _switches.Length; i++)
            _switches[i].IsOn = GetValue((HapticSwitch)i);
        LocalSettings.Instance.SoundVolume = _soundVolume.Value / 100;
        LocalSettings.Instance.MusicVolume = _musicVolume.Value / 100;
    }
}

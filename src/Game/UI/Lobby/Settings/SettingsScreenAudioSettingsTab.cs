/*
 * Connects the volume sliders and haptic toggles to LocalSettings. OnWake subscribes the handlers
 * once, and UpdateTabData copies the stored values into the controls. Moving a slider changes the
 * volume in AudioManager at once, but the setting is stored only on release.
 */
namespace Game.UI2;

/// <summary>Volume and haptic feedback.</summary>
public sealed class SettingsScreenAudioSettingsTab : UiTab
{
    public enum HapticSwitch
    {
        Ui,
        Weapon,
        Explosion,
    }

    /// <summary>Indexed by <see cref="HapticSwitch"/>; hidden if the device doesn't support haptics.</summary>
    [Authored]
    private Toggle[] _switches = [];

    [Authored]
    private ShardSlider _soundVolume = null!;

    [Authored]
    private ShardSlider _musicVolume = null!;

    protected override void OnWake()
    {
        base.OnWake();
        for (int i = 0; i < _switches.Length; i++)
        {
            // Declared inside the loop so that each handler captures its own kind; capturing i
            // would give all of them its final value.
            HapticSwitch kind = (HapticSwitch)i;
            _switches[i].Changed.Add(isOn => Save(kind, isOn));
        }
        // The sliders work in percent and the audio manager in fractions, so 50 becomes 0.5.
        _soundVolume.Changed.Add(value => AudioManager.Instance.SetSoundVolume(value / 100));
        _musicVolume.Changed.Add(value => AudioManager.Instance.SetMusicVolume(value / 100));
        _musicVolume.Released.Add(_ => SaveSettingsConfig());
        _soundVolume.Released.Add(_ =>
        {
            SaveSettingsConfig();
            // Play a sound as a preview of the new volume.
            _soundVolume.Object.Get<AudioClipPlayer>()?.Play();
        });
    }

    public override void UpdateTabData()
    {
        for (int i = 0; i < _switches.Length; i++)
            _switches[i].IsOn = GetValue((HapticSwitch)i);
        _soundVolume.value = LocalSettings.Instance.SoundVolume * 100;
        _musicVolume.value = LocalSettings.Instance.MusicVolume * 100;
    }

    public static void Save(HapticSwitch hapticSwitch, bool isOn)
    {
        // One flag changes and the other two keep their values; the whole is then assigned back to
        // the Haptics property.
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

    /// <summary>
    /// Stores both volumes whichever slider was released, again as fractions: 75 becomes 0.75.
    /// </summary>
    public void SaveSettingsConfig()
    {
        LocalSettings.Instance.SoundVolume = _soundVolume.Value / 100;
        LocalSettings.Instance.MusicVolume = _musicVolume.Value / 100;
    }
}

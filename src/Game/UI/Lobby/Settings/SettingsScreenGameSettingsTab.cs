using Quality = Game.GraphicsQualityManager;

namespace Game.UI2;

/// <summary>Language, blood and how fine the picture is.</summary>
public sealed class SettingsScreenGameSettingsTab : UiTab
{
    private const int LanguageCount = 5;

    [Authored]
    private Dropdown _langDropdown = null!;

    [Authored]
    private Switch _showBlood = null!;

    /// <summary>Low to ultra.</summary>
    [Authored]
    private Toggle[] _qualityPresets = [];

    /// <summary>As fast as it goes, each picture of the screen, each second one.</summary>
    [Authored]
    private Toggle[] _fpsPresets = [];

    protected override void OnStart()
    {
        LocalSettings settings = LocalSettings.Instance;
        _showBlood.IsOn = settings.ShowBlood;
        _showBlood.Changed.Add(isOn => LocalSettings.Instance.ShowBlood = isOn);
        FillLanguages(settings);
        for (int i = 0; i < _qualityPresets.Length; i++)
        {
            Quality.Preset preset = (Quality.Preset)i;
            Bind(_qualityPresets[i], settings.GraphicsQuality == preset, () =>
            {
                LocalSettings.Instance.GraphicsQuality = preset;
                Quality.ApplySelectedQuality();
            });
        }
        for (int i = 0; i < _fpsPresets.Length; i++)
        {
            Quality.VSyncMode mode = (Quality.VSyncMode)i;
            Bind(_fpsPresets[i], settings.VSyncMode == mode, () =>
            {
                LocalSettings.Instance.VSyncMode = mode;
                Quality.ApplySelectedVSync();
            });
        }
    }

    /// <summary>Set before it listens, so that nothing is stored by looking.</summary>
    private static void Bind(Toggle toggle, bool isOn, Action chosen)
    {
        toggle.IsOn = isOn;
        toggle.Changed.Add(now =>
        {
            if (now)
                chosen();
        });
    }

    private void FillLanguages(LocalSettings settings)
    {
        _langDropdown.Options =
        [
            .. Enumerable
                .Range(0, LanguageCount)
                .Select(i => LocalizedEnumsConfig.Instance.GetLocalizedLanguage((TextsManager.Language)i)),
        ];
        if (_langDropdown.Options[0].Equals("none", StringComparison.OrdinalIgnoreCase))
            _langDropdown.Options.RemoveAt(0);
        int chosen = Math.Clamp((int)settings.Language, 0, _langDropdown.Options.Count - 1);
        _langDropdown.Index = chosen;
        // The first choice is no change, and would stay without words.
        Part.Write(_langDropdown.Caption, _langDropdown.Options[chosen]);
        _langDropdown.Changed.Add(i => LocalSettings.Instance.Language = (TextsManager.Language)i);
    }

    public override void UpdateTabData() => _showBlood.IsOn = LocalSettings.Instance.ShowBlood;
}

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
        List<TextsManager.Language> languages = GetLanguages(settings.Language);
        _langDropdown.Options = [.. languages.Select(LocalizedEnumsConfig.Instance.GetLocalizedLanguage)];
        int chosen = Math.Max(0, languages.IndexOf(settings.Language));
        _langDropdown.Index = chosen;
        // The first choice is no change, and would stay without words.
        Part.Write(_langDropdown.Caption, _langDropdown.Options[chosen]);
        _langDropdown.Changed.Add(i => LocalSettings.Instance.Language = languages[i]);
    }

    /// <summary>Those on offer, and the one in use if the device brought another.</summary>
    internal static List<TextsManager.Language> GetLanguages(TextsManager.Language current)
    {
        List<TextsManager.Language> languages =
        [
            .. Enumerable.Range(0, LanguageCount).Select(i => (TextsManager.Language)i),
        ];
        if ((int)current >= LanguageCount && current < TextsManager.Language.Count)
            languages.Add(current);
        return languages;
    }

    public override void UpdateTabData() => _showBlood.IsOn = LocalSettings.Instance.ShowBlood;
}

/*
 * Fills the controls for language, blood, graphics quality and frame rate from LocalSettings and
 * stores each change at once. OnStart does this a single time, and in each case sets the value
 * before it subscribes the handler. Quality and frame rate are also applied through
 * GraphicsQualityManager right after they are stored.
 */
using Quality = Game.GraphicsQualityManager;

namespace Game.UI2;

/// <summary>Language, blood and graphics quality.</summary>
public sealed class SettingsScreenGameSettingsTab : UiTab
{
    private const int LanguageCount = 5;

    [Authored]
    private Dropdown _langDropdown = null!;

    [Authored]
    private Switch _showBlood = null!;

    /// <summary>From low to ultra.</summary>
    [Authored]
    private Toggle[] _qualityPresets = [];

    /// <summary>Unlimited, every screen refresh, every second refresh.</summary>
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
            // The index of the toggle is the enum value, so the order in the content must match
            // the enum. The local variable gives each handler its own preset.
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

    /// <summary>Sets the initial value before it subscribes, so that opening the tab doesn't save anything.</summary>
    private static void Bind(Toggle toggle, bool isOn, Action chosen)
    {
        toggle.IsOn = isOn;
        toggle.Changed.Add(now =>
        {
            // The toggle that loses the selection reports a change too; only the newly chosen one
            // may store its value.
            if (now)
                chosen();
        });
    }

    private void FillLanguages(LocalSettings settings)
    {
        List<TextsManager.Language> languages = GetLanguages(settings.Language);
        _langDropdown.Options = [.. languages.Select(LocalizedEnumsConfig.Instance.GetLocalizedLanguage)];
        // IndexOf gives -1 for a language that isn't listed, and the first option is shown
        // instead.
        int chosen = Math.Max(0, languages.IndexOf(settings.Language));
        _langDropdown.Index = chosen;
        // Selecting the first option raises no event, so set the caption here.
        UiElements.Write(_langDropdown.Caption, _langDropdown.Options[chosen]);
        // Options and languages share their order, so the chosen index can be used directly in the
        // captured list.
        _langDropdown.Changed.Add(i => LocalSettings.Instance.Language = languages[i]);
    }

    /// <summary>The supported languages, and the current one if the device uses another.</summary>
    internal static List<TextsManager.Language> GetLanguages(TextsManager.Language current)
    {
        List<TextsManager.Language> languages =
        [
            .. Enumerable.Range(0, LanguageCount).Select(i => (TextsManager.Language)i),
        ];
        // With five supported languages, a current value of 7 is appended and gets index 5. Values
        // from Count upwards are no real language and are left out.
        if ((int)current >= LanguageCount && current < TextsManager.Language.Count)
            languages.Add(current);
        return languages;
    }

    /// <summary>
    /// Reads only the blood setting again; the other controls keep what OnStart and the player set.
    /// </summary>
    public override void UpdateTabData() => _showBlood.IsOn = LocalSettings.Instance.ShowBlood;
}

using System.Globalization;
using Row = Game.UI.OptionsToggleScrollItemView;

namespace Game.UI;

/// <summary>A category of options, with its current values.</summary>
public sealed class OptionsCategoryScrollItemView : LegacyRow<OptionsCategoryScrollItemView.ItemData>
{
    private const int MostRegions = 3;

    public enum Type
    {
        None,
        Language,
        Audio,
        Graphics,
        Developer = 5,
        ReplayKit,
        Controls,
        Haptics,
        Social,
        Region,
    }

    public sealed class ItemData
    {
        public Type type;
        public string name = "";
        public Sprite? backIcon;

        /// <summary>
        /// Indexed by graphics quality for graphics, and by platform for the games service; other categories use
        /// the first.
        /// </summary>
        public Sprite[] icons = [];
        public Row.ItemData[] toggles = [];
    }

    [Authored]
    private Button _button = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Text _statusLabel = null!;

    [Authored]
    private Image? _backIcon;

    [Authored]
    private Image _icon = null!;

    /// <summary>Indicators for music and sound.</summary>
    [Authored]
    private FadeGroup[] _extraToggles = [];

    protected override void OnWake()
    {
        base.OnWake();
        _button.Clicked.Add(OnClick);
    }

    public override void OnClick()
    {
        if (Item is { type: not Type.Social })
            RaiseClick();
    }

    protected override void Fill(ItemData data)
    {
        LocalSettings settings = LocalSettings.Instance;
        _nameLabel.Value = TextsManager.GetText(GetCaptionKey(data)).ToUpperInvariant();
        UiElements.Show(_backIcon, data.backIcon);
        UiElements.Show(_icon, data.icons.ElementAtOrDefault(GetIconIndex(data.type, settings)));
        foreach (FadeGroup lamp in _extraToggles)
            lamp.Object.IsActive = data.type == Type.Audio;
        if (data.type == Type.Audio && _extraToggles is [var music, var sound, ..])
        {
            music.SetActive(settings.IsMusicEnabled);
            sound.SetActive(settings.IsSoundEnabled);
        }
        if (data.type == Type.Region)
            data.toggles = GetRegionRows();
        _statusLabel.Value = GetStatus(data, settings);
        _statusLabel.IsEnabled = _statusLabel.Value != "";
    }

    private static string GetCaptionKey(ItemData data) =>
        data.type switch
        {
            Type.Social when Phone.IsAndroid => "screen_social_google_play",
            Type.Social when Phone.IsIos => "screen_social_game_center",
            _ => data.name,
        };

    /// <summary>-1 for none.</summary>
    private static int GetIconIndex(Type type, LocalSettings settings) =>
        type switch
        {
            Type.Graphics => Math.Max(0, (int)settings.GraphicsQuality),
            Type.Social when Phone.IsIos => 1,
            Type.Social when !Phone.IsAndroid => -1,
            Type.Language => -1,
            _ => 0,
        };

    private static string GetStatus(ItemData data, LocalSettings settings) =>
        data.type switch
        {
            Type.Language => TextsManager.GetText(Row.GetLanguageKey(settings.Language)).ToUpperInvariant(),
            Type.Audio => GetLine("settings_audio_music", settings.IsMusicEnabled)
                + "\n"
                + GetLine("settings_audio_sound", settings.IsSoundEnabled),
            Type.Graphics => $"{GetFrames(settings)}FPS\n"
                + (
                    settings.GraphicsQuality < 0
                        ? ""
                        : TextsManager
                            .GetText(
                                "settings_graphics_" + settings.GraphicsQuality.ToString().ToLowerInvariant()
                            )
                            .ToUpperInvariant()
                ),
            Type.Developer =>
                $"{TextsManager.GetText("settings_show_game_version").ToUpperInvariant()} {VersionsConfig.gameVersion}",
            Type.Controls => TextsManager.GetText("settings_controls_category_label").ToUpperInvariant(),
            Type.Haptics => string.Join(
                '\n',
                data.toggles.Zip(
                    [
                        settings.Haptics.UiHaptics,
                        settings.Haptics.WeaponHaptics,
                        settings.Haptics.ExplosionHaptics,
                    ],
                    (row, isOn) => GetLine(row.name, isOn)
                )
            ),
            Type.Region => Account.Instance.UseManualMatchmakingRegions
                ? string.Join(
                    '\n',
                    Regions.Where(region => region.selected).Take(MostRegions).Select(Row.GetRegionName)
                )
                : TextsManager.GetText("settings_region_automatic").ToUpperInvariant(),
            _ => "",
        };

    private static string GetFrames(LocalSettings settings) =>
        (
            settings.VSyncMode == GraphicsQualityManager.VSyncMode.EveryVBlank
                ? GraphicsQualityManager.GetMaxFPS
                : GraphicsQualityManager.GetMinFPS
        ).ToString(CultureInfo.InvariantCulture);

    private static string GetLine(string key, bool isOn) =>
        $"{TextsManager.GetText(key).ToUpperInvariant()}: {TextsManager.GetText(isOn ? "settings_enabled" : "settings_disabled").ToUpperInvariant()}";

    private static IEnumerable<RegionPrioritiesConfig.RegionData> Regions =>
        RegionPrioritiesConfig.Instance.regions.OrderBy(region => region.priority);

    private static Row.ItemData[] GetRegionRows() =>
        [
            new()
            {
                type = Row.Type.ManualRegionSelection,
                name = "settings_region_manual_select",
                isTumblerSwitch = true,
            },
            .. Regions.Select(region => new Row.ItemData
            {
                type = Row.Type.SelectRegion,
                name = region.name,
                isTumblerSwitch = Account.Instance.UseManualMatchmakingRegions,
            }),
        ];
}

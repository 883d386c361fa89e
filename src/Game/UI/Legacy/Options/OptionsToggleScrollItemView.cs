using static Game.LocalSettings;

namespace Game.UI;

/// <summary>An option: a switch or a button.</summary>
public sealed partial class OptionsToggleScrollItemView : LegacyRow<OptionsToggleScrollItemView.ItemData>
{
    public enum Type
    {
        None = 0,
        Sound = 3,
        Music = 4,
        GraphicsLow = 5,
        GraphicsMedium = 6,
        GraphicsHigh = 7,
        DebugInfo = 8,
        InGameInterface = 9,
        ClearLocalPrefs = 10,
        GameVersion = 11,
        GraphicsVeryHigh = 15,
        GraphicsFPS = 16,
        TestMode = 17,
        ReplayKitStartRecording = 18,
        ReplayKitStartBroadcasting = 19,
        ReplayKitStop = 20,
        ReplayKitCamera = 21,
        ReplayKitMicrophone = 22,
        ControlsSensitivity = 23,
        ControlsLayout = 24,
        ControlsFixedJoystick = 25,
        EnableAlternativeCarControls = 26,
        EnableUIHaptics = 27,
        EnableWeaponHaptics = 28,
        EnableExplosionHaptics = 29,
        ChangelogHistory = 30,
        Blood = 31,
        BulletTrace = 32,
        MuzzleFlash = 33,
        ChangeLanguage = 34,
        RedeemPromoCode = 35,
        EnterMatchmakingString = 36,
        SpectatorMode = 37,
        ManualRegionSelection = 38,
        SelectRegion = 39,
        DebugSafeArea = 40,
        EnableDefaultCarControls = 41,
        EnableOneStickCarControls = 42,
    }

    public sealed class ItemData
    {
        public bool disabled;
        public bool offlineOnly;

        /// <summary>Hidden on phones.</summary>
        public bool standaloneOnly;
        public Type type;

        /// <summary>False for a button.</summary>
        public bool isTumblerSwitch;

        /// <summary>Has a label on each side of the switch.</summary>
        public bool twoLabels;
        public string leftLabel = "";
        public string rightLabel = "";

        /// <summary>Localization key of the label, or the name of a region.</summary>
        public string name = "";
        public TextsManager.Language language;
    }

    [Authored]
    private Button _button = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private TumblerSwitch _tumblerSwitch = null!;

    private static RegionPrioritiesConfig RegionsConfig => RegionPrioritiesConfig.Instance;

    internal static string GetLanguageKey(TextsManager.Language language) =>
        "settings_language_" + language.ToString().ToLowerInvariant();

    internal static string GetRegionName(RegionPrioritiesConfig.RegionData region) =>
        TextsManager.GetText(region.localizationName);

    protected override void OnWake()
    {
        base.OnWake();
        _button.Clicked.Add(OnClick);
    }

    protected override void Fill(ItemData data)
    {
        RegionPrioritiesConfig.RegionData? region =
            data.type == Type.SelectRegion ? RegionsConfig.GetRegionData(data.name) : null;
        string caption = (region != null ? GetRegionName(region) : GetCaption(data)).ToUpperInvariant();
        if (data.type == Type.GraphicsFPS)
        {
            data.leftLabel = $"{GraphicsQualityManager.GetMinFPS}FPS";
            data.rightLabel = $"{GraphicsQualityManager.GetMaxFPS}FPS";
        }
        Color? color = region == null ? null : RegionsConfig.GetRegionPriorityColor(region.priority);
        _nameLabel.IsEnabled = !data.isTumblerSwitch;
        _nameLabel.Value = caption;
        _nameLabel.Color = color ?? UIConfig.Instance.greyColor;
        _tumblerSwitch.SetActive(data.isTumblerSwitch);
        if (data.isTumblerSwitch)
            _tumblerSwitch.SetData(
                data.twoLabels
                    ? [TextsManager.GetText(data.leftLabel), TextsManager.GetText(data.rightLabel)]
                    : [caption],
                IsOn(data),
                color
            );
    }

    /// <summary>Languages are shown by their native name if it is known.</summary>
    private static string GetCaption(ItemData data)
    {
        if (data.type != Type.ChangeLanguage)
            return TextsManager.GetText(data.name);
        string key = GetLanguageKey(data.language);
        return TextsManager.GetText(key, data.language) is { Length: > 0 } own
            ? own
            : TextsManager.GetText(key);
    }

    private static bool IsOn(ItemData data) =>
        data.type switch
        {
            Type.EnableAlternativeCarControls => LocalSettings.Instance.AlternativeCarControls,
            Type.ManualRegionSelection => Account.Instance.UseManualMatchmakingRegions,
            Type.SelectRegion => RegionsConfig.GetRegionData(data.name)?.selected == true,
            _ => Switches.TryGetValue(data.type, out Setting setting) && setting.IsOn(LocalSettings.Instance),
        };

    public override void OnClick()
    {
        if (Item is not { } data)
            return;
        RaiseClick();
        Do(data);
        if (data.isTumblerSwitch)
            _tumblerSwitch.Switch(IsOn(data));
    }

    private void Do(ItemData data)
    {
        LocalSettings settings = LocalSettings.Instance;
        switch (data.type)
        {
            case var type when Switches.TryGetValue(type, out Setting setting):
                setting.Set(settings, !setting.IsOn(settings));
                break;
            case Type.GraphicsLow:
                settings.GraphicsQuality = GraphicsQualityManager.Preset.Low;
                break;
            case Type.GraphicsMedium:
                settings.GraphicsQuality = GraphicsQualityManager.Preset.Medium;
                break;
            case Type.GraphicsHigh:
                settings.GraphicsQuality = GraphicsQualityManager.Preset.High;
                break;
            case Type.GraphicsVeryHigh:
                settings.GraphicsQuality = GraphicsQualityManager.Preset.Ultra;
                break;
            case Type.EnableDefaultCarControls:
                settings.VehicleControlMode = VehicleMode.Default;
                break;
            case Type.EnableOneStickCarControls:
                settings.VehicleControlMode = VehicleMode.OneStick;
                break;
            case Type.EnableAlternativeCarControls:
                settings.VehicleControlMode = VehicleMode.TwoStick;
                break;
            case Type.ControlsSensitivity:
                UIManager.Instance.ActivateOptionsScreen(1);
                break;
            case Type.ControlsLayout:
                UIManager.Instance.ActivateOptionsScreen(2);
                break;
            case Type.ChangelogHistory:
                UIManager.Instance.ActivateOptionsScreen(3);
                break;
            case Type.GameVersion:
                UIManager.Instance.ShowDialogMessage(
                    TextsManager.GetTextFormat("settings_game_version", VersionsConfig.gameVersion)
                );
                break;
            case Type.SpectatorMode:
                SpectatorManager.EnterSpectatorMode();
                break;
            case Type.ClearLocalPrefs:
                ClearLocalPrefs();
                break;
            case Type.ChangeLanguage:
                ChangeLanguage(data.language);
                break;
            case Type.RedeemPromoCode:
                RedeemPromoCode();
                break;
            case Type.EnterMatchmakingString:
                EnterMatchmakingString();
                break;
            case Type.ManualRegionSelection:
                SelectManually();
                break;
            case Type.SelectRegion when data.isTumblerSwitch:
                SelectRegion(data.name);
                break;
        }
    }
}

using static Game.LocalSettings;

namespace Game.UI;

/// <summary>An option: something to switch, or to press.</summary>
public sealed partial class OptionsToggleScrollItemView : InfiniteScrollItemView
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
        public Type type;

        /// <summary>A switch; else a button.</summary>
        public bool isTumblerSwitch;

        /// <summary>What is chosen stands on either side of the switch.</summary>
        public bool twoLabels;
        public string leftLabel = "";
        public string rightLabel = "";

        /// <summary>Key of the caption; the name of a region.</summary>
        public string name = "";
        public TextsManager.Language language;
    }

    [Authored]
    private Button _button = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private TumblerSwitch _tumblerSwitch = null!;

    private ItemData? _data;

    public override object? Data
    {
        get => _data;
        set
        {
            _data = value as ItemData;
            if (_data != null)
                OnDataSet(_data);
        }
    }

    private static RegionPrioritiesConfig RegionsConfig => RegionPrioritiesConfig.Instance;

    internal static string GetLanguageKey(TextsManager.Language language) =>
        "settings_language_" + language.ToString().ToLowerInvariant();

    internal static string GetRegionName(RegionPrioritiesConfig.RegionData region) =>
        TextsManager.GetText(region.localizationName) ?? "";

    protected override void OnWake()
    {
        base.OnWake();
        _button.Clicked.Add(OnClick);
    }

    private void OnDataSet(ItemData data)
    {
        RegionPrioritiesConfig.RegionData? region =
            data.type == Type.SelectRegion ? RegionsConfig.GetRegionData(data.name) : null;
        string caption = (
            region != null ? GetRegionName(region)
            : data.type == Type.ChangeLanguage
                ? TextsManager.GetText(GetLanguageKey(data.language), data.language) is { Length: > 0 } own
                        ? own
                    : TextsManager.GetText(GetLanguageKey(data.language)) ?? ""
            : TextsManager.GetText(data.name) ?? ""
        ).ToUpperInvariant();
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
                    ?
                    [
                        TextsManager.GetText(data.leftLabel) ?? "",
                        TextsManager.GetText(data.rightLabel) ?? "",
                    ]
                    : [caption],
                IsOn(data),
                color
            );
    }

    private static bool IsOn(ItemData data)
    {
        LocalSettings settings = LocalSettings.Instance;
        return data.type switch
        {
            Type.Sound => settings.IsSoundEnabled,
            Type.Music => settings.IsMusicEnabled,
            Type.DebugInfo => settings.ShowDebugInfo,
            Type.InGameInterface => settings.ShowInGameInterface,
            Type.GraphicsFPS => settings.VSyncMode == GraphicsQualityManager.VSyncMode.EveryVBlank,
            Type.TestMode => settings.TestMode,
            Type.ControlsFixedJoystick => settings.FixedJoystick,
            Type.EnableAlternativeCarControls => settings.AlternativeCarControls,
            Type.EnableUIHaptics => settings.Haptics.UiHaptics,
            Type.EnableWeaponHaptics => settings.Haptics.WeaponHaptics,
            Type.EnableExplosionHaptics => settings.Haptics.ExplosionHaptics,
            Type.Blood => settings.ShowBlood,
            Type.BulletTrace => settings.ShowBulletTrace,
            Type.MuzzleFlash => settings.ShowMuzzleFlash,
            Type.DebugSafeArea => settings.ShowDebugSafeArea,
            Type.ManualRegionSelection => Account.Instance.UseManualMatchmakingRegions,
            Type.SelectRegion => RegionsConfig.GetRegionData(data.name)?.selected == true,
            _ => false,
        };
    }

    public void OnClick()
    {
        if (_data is not { } data)
            return;
        RaiseClick();
        Do(data);
        if (data.isTumblerSwitch)
            _tumblerSwitch.Switch(IsOn(data));
    }

    private void Do(ItemData data)
    {
        LocalSettings settings = LocalSettings.Instance;
        HapticSettings haptics = settings.Haptics;
        switch (data.type)
        {
            case Type.Sound:
                settings.IsSoundEnabled ^= true;
                break;
            case Type.Music:
                settings.IsMusicEnabled ^= true;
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
            case Type.GraphicsFPS:
                settings.VSyncMode = IsOn(data)
                    ? GraphicsQualityManager.VSyncMode.EverySecondVBlank
                    : GraphicsQualityManager.VSyncMode.EveryVBlank;
                break;
            case Type.DebugInfo:
                settings.ShowDebugInfo ^= true;
                break;
            case Type.InGameInterface:
                settings.ShowInGameInterface ^= true;
                break;
            case Type.TestMode:
                settings.TestMode ^= true;
                break;
            case Type.ControlsFixedJoystick:
                settings.FixedJoystick ^= true;
                break;
            case Type.Blood:
                settings.ShowBlood ^= true;
                break;
            case Type.BulletTrace:
                settings.ShowBulletTrace ^= true;
                break;
            case Type.MuzzleFlash:
                settings.ShowMuzzleFlash ^= true;
                break;
            case Type.DebugSafeArea:
                settings.ShowDebugSafeArea ^= true;
                break;
            case Type.EnableUIHaptics:
                haptics.UiHaptics ^= true;
                settings.Haptics = haptics;
                break;
            case Type.EnableWeaponHaptics:
                haptics.WeaponHaptics ^= true;
                settings.Haptics = haptics;
                break;
            case Type.EnableExplosionHaptics:
                haptics.ExplosionHaptics ^= true;
                settings.Haptics = haptics;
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

/*
 * Hosts the tabs of the local settings and decides which one is open. Toggles in the content call
 * the OpenTab1 to OpenTab6 methods with their new state, and the private Open passes a tab on to
 * the base class only when its toggle turned on. The static Open reaches the screen through the
 * instance that OnStart stores.
 */
namespace Game.UI2;

/// <summary>The local settings of this device.</summary>
public sealed class SettingsScreen : AbstractScreen2
{
    public enum SettingsScreenTab
    {
        GameSettings,
        CameraSettings,
        AudioSettings,
        AccountSettings,
        OtherSettings,
        ControlsCustomization,
    }

    private static SettingsScreen? _instance;

    [Authored]
    private UiTabViewBase _settingsTabs = new();

    [Authored]
    private Toggle _defaultToggle = null!;

    private readonly UiTabView<SettingsScreenTab> _view = new();
    private Dictionary<IUiTabOwner, UiTabViewBase>? _tabsCache;

    public override UIScreens GetScreenType() => UIScreens.SettingsScreen;

    /// <summary>
    /// Built on the first call and then reused, so later callers get the same dictionary.
    /// </summary>
    public override Dictionary<IUiTabOwner, UiTabViewBase> GetTabs() =>
        _tabsCache ??= new() { [_view] = _settingsTabs };

    protected override void OnStart() => _instance = this;

    /// <summary>Opens the first tab.</summary>
    public static void Open()
    {
        // Until OnStart has run there is no instance to reset, and the screen is simply opened.
        if (_instance.Exists())
            _instance._defaultToggle.IsOn = true;
        GameUI.OpenScreen(UIScreens.SettingsScreen);
    }

    [CalledByContent]
    public void OpenTab1(bool isOn) => Open(SettingsScreenTab.GameSettings, isOn);

    [CalledByContent]
    public void OpenTab2(bool isOn) => Open(SettingsScreenTab.CameraSettings, isOn);

    [CalledByContent]
    public void OpenTab3(bool isOn) => Open(SettingsScreenTab.AudioSettings, isOn);

    [CalledByContent]
    public void OpenTab4(bool isOn) => Open(SettingsScreenTab.AccountSettings, isOn);

    [CalledByContent]
    public void OpenTab5(bool isOn) => Open(SettingsScreenTab.OtherSettings, isOn);

    [CalledByContent]
    public void OpenTab6(bool isOn) => Open(SettingsScreenTab.ControlsCustomization, isOn);

    private void Open(SettingsScreenTab tab, bool isOn)
    {
        // A toggle that turns off calls in here too and must not open its tab.
        if (isOn)
            OpenTab(tab);
    }

    public void BackButtonClicked() => GameUI.OpenScreen(UIScreens.MainScreen);

    public override void OnBackButtonClicked() => BackButtonClicked();
}

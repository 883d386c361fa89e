/*
 * Draws one menu at a time over the lobby, chosen by activeMenu. In each overlay pass OnOverlay
 * first checks IsAllowed, then subscribes to the region events if that has not happened yet, and
 * finally calls the drawing method of the active menu. A button changes activeMenu, which takes
 * effect in the next pass, and CloseMenu leads back to the bottom bar. Static state is put back
 * through App.Resetting.
 */
using Utils.GameLift;

namespace Game.UI2;

/// <summary>
/// The developer console in the lobby. It opens screens and test scenes, and has a panel for requests to the meta
/// server. Each topic of the panel has its own file.
/// </summary>
public sealed partial class MainMenuDebugButtons : SingletonCrossSceneAutoCreate<MainMenuDebugButtons>
{
    private enum MenuType
    {
        Main,
        SelectUI,
        MetaDebug,
        SelectMetaLevel,
        SelectArtTestLevel,
        SelectDebugGameResult,
    }

    public static class Data
    {
        /// <summary>The screen that "Test UI" opens.</summary>
        public static UIScreens WindowToShow = UIScreens.MainScreen;

        /// <summary>
        /// Runs once, before the first use of Data, so there is a single subscription.
        /// </summary>
        static Data() => App.Resetting += () => WindowToShow = UIScreens.MainScreen;
    }

    static MainMenuDebugButtons() => App.Resetting += () => _loadingScene = false;

    private MenuType activeMenu = MenuType.Main;

    private bool _isHearingRegions;

    /// <summary>
    /// Read anew at each use, so the layout follows a change of the window size.
    /// </summary>
    private static Vector2 Screen => App.ScreenSize;

    /// <summary>Accessing the instance has already created the console.</summary>
    public void Init() { }

    public void CloseMenu() => activeMenu = MenuType.Main;

    /// <summary>True in the menus, except while searching for a match.</summary>
    private static bool IsAllowed =>
        UIManager.EnableDebugUI
        && DebugHUD.UiManagerReady
        && !DebugHUD.BattleManagerReady
        && (!DebugHUD.ClientManagerReady || ClientManager.Instance.State == ClientState.Idle)
        && UIManager.Instance.OrNull()?.CurrentState.screen is not LootboxOpenScreen;

    protected override void OnOverlay()
    {
        // Leaves activeMenu as it is, so the same menu reappears once the console is allowed
        // again.
        if (!IsAllowed)
            return;
        // OnOverlay runs again and again; without this flag each pass would add the handlers once
        // more and one event would call them many times.
        if (!_isHearingRegions)
        {
            _isHearingRegions = true;
            RegionPrioritiesCalculator.Instance.RegionPrioritiesUpdated += OnRegionsUpdated;
            RegionPrioritiesCalculator.Instance.OnLatencyMeasurementError += OnRegionPingError;
        }
        switch (activeMenu)
        {
            case MenuType.Main:
                DrawBottomBar();
                break;
            case MenuType.SelectUI:
                DrawScreenPicker();
                break;
            case MenuType.MetaDebug:
                DrawMetaDebug();
                break;
            case MenuType.SelectMetaLevel:
                DrawLevelPicker();
                break;
            case MenuType.SelectArtTestLevel:
                DrawTestScenePicker();
                break;
            case MenuType.SelectDebugGameResult:
                DrawResultPicker();
                break;
        }
    }

    private void DrawBottomBar()
    {
        // Half the width of four buttons at a step of 115: 4 * 115 / 2 = 230. On a screen 1280
        // wide they start at 410, 525, 640 and 755. Another button needs a new offset to keep the
        // bar centred.
        float x = Screen.X / 2 - 230;
        if (Next("Art Test"))
            activeMenu = MenuType.SelectArtTestLevel;
        if (Next("Test UI"))
            GameUI.OpenScreen(Data.WindowToShow);
        if (Next("UI Screen.."))
            activeMenu = MenuType.SelectUI;
        if (Next("Meta Debug"))
            activeMenu = MenuType.MetaDebug;

        // Moves the captured x along, so the order of the calls is the order from left to right.
        bool Next(string label)
        {
            bool pressed = Overlay.Button(new(x, Screen.Y - 50, 110, 32), label);
            x += 115;
            return pressed;
        }
    }

    /// <summary>Formats days, hours, minutes and seconds.</summary>
    public static string FormatTime(TimeSpan span) =>
        $"{span.Days}d {span.Hours}h {span.Minutes}m {span.Seconds}s";

    /// <summary>
    /// Expects UTC, as it is compared with the UTC clock. A time 90 seconds ahead gives "0d 0h 1m
    /// 30s"; one 90 seconds past is negated first and gives "0d 0h 1m 30s ago".
    /// </summary>
    public static string FormatTime(DateTime utc)
    {
        TimeSpan left = utc - Clock.Utc.UtcDateTime;
        return left > TimeSpan.Zero ? FormatTime(left) : FormatTime(-left) + " ago";
    }
}

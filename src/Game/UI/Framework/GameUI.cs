using Game.UI2;

namespace Game;

/// <summary>Instantiates the screens of <see cref="UIScreensConfig"/> and opens them by id.</summary>
public sealed partial class GameUI : Singleton<GameUI>
{
    /// <summary>Makes the debug overlay show the name of the focused element.</summary>
    public static bool ShowClickedWidget;

    static GameUI() =>
        App.Resetting += () =>
        {
            ShowClickedWidget = false;
            CurrentScreenType = default;
        };

    /// <summary>Parent of all screens.</summary>
    [Authored]
    private SceneObject screenRoot = null!;

    /// <summary>
    /// Shared by all menu screens without music of their own, so that it continues when the screen changes.
    /// </summary>
    [Authored]
    private AudioClipPlayer? music;

    private readonly Dictionary<UIScreens, AbstractScreen2> screenInstances = [];
    private readonly Dictionary<Type, AbstractScreen2> screenInstancesTyped = [];
    private bool isBusy;

    /// <summary>The visible screen.</summary>
    public static UIScreens CurrentScreenType { get; internal set; }

    /// <summary>All screens have been instantiated.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>Opens a screen without a fade, or the lobby if that screen doesn't exist.</summary>
    public static void OpenScreen(UIScreens screenType, ScreenData? data = null)
    {
        ScreenReports.Switched(screenType);
        if (Instance.OrNull()?.screenInstances.GetValueOrDefault(screenType) is { } screen)
        {
            Logger.Log(
                data == null
                    ? "GameUI open screen: " + screenType
                    : $"GameUI open screen: {screenType}, data is {data.GetType().Name}"
            );
            UIManager.Instance.OpenScreenFromGameUI(screen, data);
            return;
        }
        Logger.LogErrorFormat("[UIManager] Legacy screens are deprecated, cannot open {0}", screenType);
        if (screenType != UIScreens.MainScreen)
            OpenScreen(UIScreens.MainScreen, data);
    }

    /// <summary>Null if the screen doesn't exist.</summary>
    public static AbstractScreen2? GetScreen(UIScreens uiScreen)
    {
        if (Instance.OrNull() is { IsInitialized: true } ui)
            return ui.screenInstances.GetValueOrDefault(uiScreen);
        Logger.LogError("GameUI.GetScreen() called before UI initialization (or UI 2.0 init failed)");
        return null;
    }

    public static T? GetScreenByType<T>()
        where T : AbstractScreen2
    {
        if (Instance.OrNull() is { IsInitialized: true } ui)
            return ui.screenInstancesTyped.GetValueOrDefault(typeof(T)) as T;
        Logger.LogError("GameUI.GetScreen<T> called before UI initialization (or UI 2.0 init failed)");
        return null;
    }

    public static void BackToPreviousScreen(bool immediately = false) =>
        UIManager.Instance.ActivatePreviousScreen(immediately);

    public void Init()
    {
        if (IsInitialized || isBusy)
            return;
        if (screenRoot.Exists())
            Run(InitRoutine());
        else
            Logger.LogError("Cannot init GameUI (UI 2.0), 'cause there's no screenRoot or screenCamera!");
    }

    private IEnumerator<Wait> InitRoutine()
    {
        isBusy = true;
        yield return Wait.EndOfFrame;
        HashSet<UIScreens> needServer = [];
        foreach (AbstractScreen2? template in UIScreensConfig.Instance.ScreenTemplates)
        {
            if (!template.Exists())
                continue;
            if (template.OnlineOnly && LaunchParams.Offline)
            {
                needServer.Add(template.GetScreenType());
                continue;
            }
            AbstractScreen2 screen = template.Clone(screenRoot);
            screen.OnSpawned();
            screenInstances[screen.GetScreenType()] = screen;
            screenInstancesTyped[screen.GetType()] = screen;
        }
        foreach (AbstractScreen2 screen in screenInstances.Values)
            UIManager.Instance.AddExternallyCreatedScreen(screen);
        foreach (AbstractScreen2 screen in screenInstances.Values)
        {
            screen.InitScreen();
            if (screen is not (HUDScreen or KillInfoScreen or VictoryScreen))
                screen.UseMusic(music);
        }
        ReportScreens(needServer);
        isBusy = false;
        IsInitialized = true;
        OpenFirstScreen();
    }

    private void ReportScreens(HashSet<UIScreens> leftOut)
    {
        string skipped = "";
        foreach (UIScreens screen in Enum.GetValues<UIScreens>().Except(screenInstances.Keys).Except(leftOut))
            if (UIScreenGroup.IsOptionalOrRemovedScreen(screen) || UIScreenGroup.IsOldScreen(screen))
                skipped += screen + " ";
            else if (!UIScreenGroup.IsPlaceholder(screen))
                Logger.LogError(
                    $"Screen {screen} is required by UI 2.0, but its template is missing from the list or failed to initialise"
                );
        Logger.Log("Spawned screens: " + string.Join(' ', screenInstances.Keys.Order()));
        if (skipped != "")
            Logger.Log("Skipped screens (old or removed): " + skipped);
    }

    private static void OpenFirstScreen()
    {
        if (ClientManager.Instance.DisconnectedWithOldGameVersion)
            UIManager.Instance.ShowUpdateGameDialog();
        else if (BattleManager.IsTutorial)
            UIManager.Instance.CharacterRenderer3.OrNull()?.Disable();
        else if (ClientManager.Instance.State == ClientState.Idle)
            OpenScreen(UIScreens.MainScreen);
    }

    /// <summary>Notifies every screen that a battle starts, as soon as the screens exist.</summary>
    public void InitBattle() => Run(InitBattleRoutine());

    private IEnumerator<Wait> InitBattleRoutine()
    {
        while (!IsInitialized)
            yield return Wait.Frame;
        foreach (AbstractScreen2 screen in screenInstances.Values)
            screen.BattleInit();
        // While the level loads, nobody notices how long it takes. The first death comes in the middle of a fight.
        GetScreen(UIScreens.KillScreen).OrNull()?.PaintUnseen();
    }

    /// <summary>
    /// Prepares what a battle may show later. While the level loads, nobody notices how long it takes; otherwise a fight
    /// pauses whenever something is drawn for the first time.
    /// </summary>
    public static IEnumerator<Wait> PrepareBattle()
    {
        if (App.Desktop is not { } desktop)
            yield break;
        _ = FXConfig.Instance;
        _ = UINotificationsConfig.Instance;
        SceneObject gallery = Assets.Get<SceneObject>("screens/HudGallery").Clone();
        desktop.PaintUnseen();
        gallery.DestroyNow();
        // The level's objects wake up in this frame.
        yield return Wait.Frame;
        desktop.PrepareScene();
    }

    public void UnInitBattle()
    {
        ForgetNotifications();
        foreach (AbstractScreen2 screen in screenInstances.Values)
            screen.BattleUnInit();
    }

    /// <summary>
    /// Runs the action if the meta server is connected, or not needed. Otherwise returns false, shows a spinner until
    /// the connection is there, and runs the action then. If the server has rejected this device, shows that first.
    /// </summary>
    public bool CheckMetaConnectionWithPopup(Action? onSuccess, float timeToConnect)
    {
        if (!LaunchParams.Offline && PrelaunchScene.IsOnlineMode)
        {
            if (!Meta.ServerConnection.Instance.Exists())
                return false;
            if (!Meta.ServerConnection.CanAsk(loggedIn: true))
            {
                UIManager.Instance.ShowConnectingMessage(this);
                Run(WaitForMeta(onSuccess, timeToConnect));
                ClientManager.Instance.ShowKickReason();
                return false;
            }
        }
        onSuccess?.Invoke();
        return true;
    }

    private IEnumerator<Wait> WaitForMeta(Action? onSuccess, float timeToConnect)
    {
        double end = Clock.Real + timeToConnect;
        while (!Meta.ServerConnection.CanAsk(loggedIn: true))
        {
            // Don't reconnect while the player reads why the connection was closed.
            if (DialogMessageScreen.IsPrompting)
                end = Clock.Real + timeToConnect;
            else if (Clock.Real > end)
            {
                DialogMessageScreen.HideDialogMessage(true, this);
                UIManager.Instance.ShowDisconnectMessage();
                yield break;
            }
            yield return Wait.Seconds(RetryTime);
        }
        DialogMessageScreen.HideDialogMessage(true, this);
        onSuccess?.Invoke();
    }

    /// <summary>Blocks further clicks for a moment. Returns false while an earlier click still blocks them.</summary>
    public bool ProtectAgainstRunningMultipleActionsByAnimation()
    {
        if (IsUiAntiSpamProtectionActive)
            return false;
        Run(ProtectRoutine());
        return true;
    }

    public bool IsUiAntiSpamProtectionActive { get; private set; }

    private IEnumerator<Wait> ProtectRoutine()
    {
        IsUiAntiSpamProtectionActive = true;
        Pointers.IsEnabled = false;
        yield return Wait.RealSeconds(0.75f);
        Pointers.IsEnabled = true;
        IsUiAntiSpamProtectionActive = false;
    }
}

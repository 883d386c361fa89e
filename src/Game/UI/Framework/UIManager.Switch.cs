/*
 * Moves from one screen to another and remembers the way back. OpenScreen checks whether the
 * screen may open, and ChangeScreen stops a change in progress and starts ChangeScreenRoutine.
 * That routine covers the view, disables the old screen, pushes its state onto _prevStates,
 * enables the new one and uncovers the view. ActivatePreviousScreen pops that history and runs the
 * same change marked as a return. _currentState, which holds the screen with its tab and data, is
 * shared by all these steps.
 */
using Game.UI;
using Game.UI2;

namespace Game;

// Screen transitions and the navigation history.
public partial class UIManager
{
    /// <summary>
    /// A struct, so pushing it onto the history stores a copy that later changes to _currentState
    /// don't touch.
    /// </summary>
    public struct State
    {
        /// <summary>
        /// Its object may have been destroyed since it was stored, so check it with Exists or
        /// OrNull before use.
        /// </summary>
        public AbstractScreen? screen;
        public int tabIndex;
        public ScreenData? screenData;
    }

    /// <summary>
    /// Leaving one of these plays no sound. They are compared with the full object name, so the
    /// suffix must be kept.
    /// </summary>
    private static readonly string[] SilentScreens =
    [
        "MatchmakingScreen(Clone)",
        "HUDScreen(Clone)",
        "KillScreen(Clone)",
        "PostmatchScreen(Clone)",
        "PrematchScreen(Clone)",
    ];

    private readonly Stack<State> _prevStates = new();
    private State _currentState;
    private bool _isBusy;
    private Coroutine? _changeScreenRoutine;

    /// <summary>Raised when a screen of <see cref="UIScreensConfig"/> becomes the current one.</summary>
    public event Action<UIScreens>? OnScreenEnabled;

    public State CurrentState => _currentState;
    public string? CurrentScreenName => _currentState.screen.OrNull()?.Object.Name;
    public bool CanShowInfoDialog => _currentState.screen.Exists();

    /// <summary>A screen change is in progress, or a screen is busy.</summary>
    public bool IsBusy
    {
        get
        {
            // Asks all registered screens, not just the current one, so a hidden screen that is
            // busy also blocks navigation.
            bool isBusy = _isBusy;
            foreach (AbstractScreen screen in _screens)
                isBusy |= screen.IsBusy;
            return isBusy;
        }
    }

    /// <summary>
    /// Doesn't initialize the screen; ChangeScreen does that on first use.
    /// </summary>
    public void AddExternallyCreatedScreen(AbstractScreen newScreen) => _screens.Add(newScreen);

    public void OpenScreen(AbstractScreen screen, ScreenData? data = null)
    {
        if (screen is AbstractScreen2 newer)
        {
            // Newer screens skip the busy, construction and level checks and change without a
            // fade. This lets them replace a change that is still running.
            ChangeScreen(screen, 0, -1, true, false, data ?? newer.GetDefaultData());
            return;
        }
        if (IsBusy)
            return;
        if (screen.UnderConstruction)
            ShowDialogMessage(TextsManager.GetText("dialog_message_screen_under_construction"));
        else if (CheckScreenLevelDependency(screen))
            ChangeScreen(screen, 0, -1, false, false, null);
    }

    public void OpenScreenFromGameUI(AbstractScreen screen, ScreenData? data = null) =>
        OpenScreen(screen, data);

    /// <summary>
    /// Returns whether the player's level is high enough for the screen, and shows a message if it isn't.
    /// </summary>
    public bool CheckScreenLevelDependency(AbstractScreen screen)
    {
        if (LaunchParams.Offline || Account.Instance.AccountLevel >= screen.MinPlayerLevel)
            return true;
        string gold = UIConfig.Instance.GoldColorHex;
        string name =
            screen.ScreenNameLocalizationKey == ""
                ? ""
                : TextsManager.GetTextFormat(
                    "screen_name",
                    TextsManager.GetText(screen.ScreenNameLocalizationKey),
                    gold
                ) + "\n";
        ShowDialogMessage(
            name
                + TextsManager.GetTextFormat(
                    "dialog_message_screen_level_dependency",
                    screen.MinPlayerLevel,
                    gold
                )
        );
        return false;
    }

    /// <summary>Stores the open tab of the current screen for when the player returns.</summary>
    public void SetActiveTabIndex(int tabIndex) => _currentState.tabIndex = tabIndex;

    public void ActivatePreviousScreen(bool immediately = false)
    {
        // Entries whose screen was destroyed are dropped until a usable one turns up; with none
        // left, the current screen stays. After A, B and C the history holds A and B: going back
        // pops B and doesn't push C, so the next step leads to A.
        while (_prevStates.TryPop(out State state))
        {
            if (!state.screen.Exists())
                continue;
            ChangeScreen(state.screen, state.tabIndex, -1, immediately, true, state.screenData);
            return;
        }
    }

    /// <summary>If it changes immediately, the new screen is current when this method returns.</summary>
    /// <param name="isReturn">Doesn't add the previous screen to the history.</param>
    public void ChangeScreen(
        AbstractScreen screen,
        int tabIndex,
        int dataId,
        bool immediately,
        bool isReturn,
        ScreenData? data
    )
    {
        if (screen.OnlineOnly && !Meta.ServerConnection.CanAsk())
        {
            ShowConnectToChangeAccountMessage();
            return;
        }
        if (!screen.Initialized)
            screen.MandatoryInit();
        // A routine stopped halfway leaves _isBusy and the overlay on. The new one sets both again
        // and clears them at its end, so it must be started right after this.
        _changeScreenRoutine?.Stop();
        _changeScreenRoutine = Run(
            ChangeScreenRoutine(screen, tabIndex, dataId, immediately, isReturn, data)
        );
    }

    private IEnumerator<Wait> ChangeScreenRoutine(
        AbstractScreen target,
        int tabIndex,
        int dataId,
        bool immediately,
        bool isReturn,
        ScreenData? data
    )
    {
        AnalyticsManager.Instance.StartTimedEvent(target.Object.Name);
        _isBusy = true;
        _changeScreenFullFade.SetActive(true, immediately, false);
        ShowOverlay(true);
        AbstractScreen? left = _currentState.screen.OrNull();
        if (left != null && !SilentScreens.Contains(left.Object.Name))
            _player.OrNull()?.Play();
        foreach (AbstractScreen screen in _screens)
            screen.ActiveStateIndication.OrNull()?.SetActive(screen == target, immediately, false);
        // Counts real time, so the fade also ends while the game is paused. An immediate change
        // must not reach any yield, or the new screen wouldn't be current when ChangeScreen
        // returns.
        if (!immediately)
            for (float timer = _changeScreenFullFade.FadeTime; timer > 0; timer -= Clock.RealDelta)
                yield return Wait.Frame;

        // The overlay must be removed even if a screen throws an exception.
        try
        {
            // C# allows no yield in a try block that has a catch, so both fades stay outside it.
            if (left != null)
                DisableScreen(left, target);
            // Must come before EnableScreen, which overwrites _currentState.
            if (!isReturn && left != null)
                Remember();
            // Going back from the lobby must not lead to a finished battle.
            if (target is AbstractScreen2 newer && newer.GetScreenType() == UIScreens.MainScreen)
                _prevStates.Clear();
            EnableScreen(target, tabIndex, dataId, data);
        }
        catch (Exception e)
        {
            Log.Exception(e, target);
        }

        _changeScreenFullFade.SetActive(false, immediately, false);
        if (!immediately)
            for (float timer = _changeScreenFullFade.FadeTime; timer > 0; timer -= Clock.RealDelta)
                yield return Wait.Frame;
        ShowOverlay(false);
        _isBusy = false;
    }

    private void DisableScreen(AbstractScreen screen, AbstractScreen next)
    {
        DialogMessageScreen.EndPrompt(screen);
        // A hidden control must not receive keys.
        Pointers.Focus = null;
        screen.Disable();
        // A renderer that has since been lent to another screen has a different holder and stays
        // on.
        foreach ((SkinRenderer renderer, AbstractScreen? holder) in _leaseHolders)
            if (holder == screen && renderer.Exists())
                renderer.Disable();
        // Two screens that share an ambient player keep it running across the change.
        if (screen.AmbientPlayer.Exists() && screen.AmbientPlayer != next.AmbientPlayer)
            screen.AmbientPlayer.Stop(screen.AmbientStopDelay);
        if (screen.FxBackground.Exists())
            screen.FxBackground.IsActive = false;
        // OnFrame updates just the current screen, so this is the last update the old one gets
        // until it is opened again.
        screen.UpdateScreen();
    }

    private void Remember()
    {
        // Read on leaving, so that a return restores what the player last saw and not the data the
        // screen was opened with. Older screens come back by their tab alone.
        if (_currentState.screen is AbstractScreen2 newer)
            _currentState.screenData = newer.GetCurrentScreenData<ScreenData>();
        _prevStates.Push(_currentState);
    }

    private void EnableScreen(AbstractScreen screen, int tabIndex, int dataId, ScreenData? data)
    {
        // Set first, because GetSkinRenderer lends to the current screen. A renderer requested
        // while the new screen is being enabled would otherwise be booked to the old one.
        _currentState = new()
        {
            screen = screen,
            tabIndex = tabIndex,
            screenData = data,
        };
        UiPainter.Clear = screen.CameraClearFlags;
        screen.AmbientPlayer.OrNull()?.Play(screen.AmbientStartDelay);
        if (screen.FxBackground.Exists())
            screen.FxBackground.IsActive = true;
        Pointers.IsMultitouch = screen.MultitouchEnabled;
        if (screen is AbstractScreen2 newer)
        {
            GameUI.CurrentScreenType = newer.GetScreenType();
            newer.SetScreenData(data);
            // Listeners run after the screen has its data but before its Enable.
            OnScreenEnabled?.Invoke(newer.GetScreenType());
        }
        screen.Enable(tabIndex, dataId);
    }

    private void ShowOverlay(bool on)
    {
        // The canvas draws the overlay and the raycaster catches presses meant for the screens
        // below, so the two are switched together.
        _changeScreenFullFadeCanvas.IsEnabled = on;
        _changeScreenFullFadeRaycaster.IsEnabled = on;
    }
}

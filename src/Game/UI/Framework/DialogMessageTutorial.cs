namespace Game.UI2;

/// <summary>
/// Guides a new player through the menus: shows explanations above a screen and highlights the buttons to press. The
/// steps depend on the screen that opens and on the state of the first quests.
/// </summary>
public sealed class DialogMessageTutorial : AbstractScreen2
{
    private const string ShownKey = "MetaTutorialShownSteps";
    private const char Separator = '#';

    // Seconds in which the image scrolls by half its width.
    private const float ScrollTime = 30;

    private static TutorialConfig.TutorialQuest? _quest;

    static DialogMessageTutorial() => App.Resetting += () => _quest = null;

    [Authored]
    private LocalizationText _header = null!;

    [Authored]
    private LocalizationText _subMessage = null!;

    [Authored]
    private Image _dialogImage = null!;

    [Authored]
    private AnimatedRectTransform[] _showAnimated = [];

    /// <summary>The first one plays forwards, then the second one plays backwards.</summary>
    [Authored]
    private AnimatedRectTransform[] _hideAnimated = [];

    /// <summary>The visible area; a wider image scrolls through it.</summary>
    [Authored]
    private UiRect _safeRect = null!;

    [Authored]
    private float _pingPongOffset;

    [Authored]
    private AudioClipPlayer? _audioClipPlayer;

    private readonly List<string> _shownSteps = [];
    private readonly Dictionary<Button, Action> _handlers = [];
    private Coroutine? _pingPong;
    private TutorialConfig.TutorialScreen? _screen;
    private AbstractScreen2? _screenRoot;
    private string _stepId = "";
    private int _currentStep;
    private bool _updateOnData;
    private bool _forceScreen;

    public static bool TutorialActive => _quest != null;

    /// <summary>An explanation is waiting to be closed.</summary>
    public bool IsExplaining => _raycaster.Exists() && _raycaster.IsEnabled;

    public override UIScreens GetScreenType() => UIScreens.DialogMessageTutorial;

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        _quest = null;
        _shownSteps.AddRange(
            Prefs.GetString(ShownKey).Split(Separator, StringSplitOptions.RemoveEmptyEntries)
        );
        UIManager.Instance.OnScreenEnabled += OnScreenOpened;
    }

    protected override void OnDestroyed()
    {
        if (UIManager.Instance.Exists())
            UIManager.Instance.OnScreenEnabled -= OnScreenOpened;
    }

    public override void OnDataChanged()
    {
        base.OnDataChanged();
        if (!_updateOnData || UIManager.Instance.CurrentState.screen is not AbstractScreen2 screen)
            return;
        _updateOnData = false;
        OnScreenOpened(screen.GetScreenType());
    }

    public void OnScreenOpened(UIScreens screen)
    {
        // In the meantime the player may have done what the screen's hints ask for.
        if (_screen?.UiScreen == screen)
            ClearHandlers();
        if (
            LaunchLogic.DebugSkipMetaTutorial
            || TutorialConfig.TutorialQuests.Length == 0
            || TutorialConfig.IsMetaTutorialFinished
        )
            return;
        if (_forceScreen && screen == UIScreens.LootboxOpenScreen && _quest != null)
        {
            _forceScreen = false;
            Run(Begin(_quest, _screen!, _stepId));
            return;
        }
        for (int i = 0; i < TutorialConfig.TutorialQuests.Length; i++)
        {
            TutorialConfig.TutorialQuest quest = TutorialConfig.TutorialQuests[i];
            if (_shownSteps.Contains(i.ToString()) || !Applies(quest))
                continue;
            if (
                Array.Find(quest.TutorialScreens, s => s.UiScreen == screen)
                is not { Steps.Length: > 0 } found
            )
                continue;
            Run(Begin(quest, found, i.ToString()));
            return;
        }
    }

    private static bool Applies(TutorialConfig.TutorialQuest quest)
    {
        Account account = Account.Instance;
        bool isTriggered = quest.PoolAsCondition
            ? account.CheckQuestPoolRewardNotTaken(quest.Pool)
            : account.CheckQuestState(quest.QuestId, quest.QuestState);
        return isTriggered
            && Array.TrueForAll(quest.Conditions, c => account.CheckQuestState(c.QuestId, c.QuestState));
    }

    private IEnumerator<Wait> Begin(
        TutorialConfig.TutorialQuest quest,
        TutorialConfig.TutorialScreen screen,
        string id
    )
    {
        yield return Wait.Frame;
        // Not earlier: when the player leaves the battle tutorial, the lobby opens before the match has ended.
        if (
            ClientManager.Instance.State != ClientState.Idle
            && BattleManager.Instance.OrNull() is { TutorialState: TutorialState.Start }
        )
            yield break;
        ClearHandlers();
        (_quest, _screen, _stepId) = (quest, screen, id);
        _screenRoot = GameUI.GetScreen(screen.UiScreen);
        ShowStep(0);
    }

    private void ShowStep(int index)
    {
        TutorialConfig.TutorialStep[] steps = _screen?.Steps ?? [];
        if (index >= steps.Length)
        {
            // The last steps were shown before.
            Finish();
            return;
        }
        TutorialConfig.TutorialStep step = steps[index];
        _currentStep = index;
        _forceScreen = step.ForceCurrentScreen;
        if (step.ShowOnce)
        {
            string key = $"{_stepId}-{_screen!.UiScreen}-{index}";
            if (_shownSteps.Contains(key))
            {
                ShowStep(index + 1);
                return;
            }
            _shownSteps.Add(key);
        }
        if (step.Action == TutorialConfig.StepAction.ShowHints)
            ShowHints(step);
        else
            ShowPopup(step);
    }

    private void ShowPopup(TutorialConfig.TutorialStep step)
    {
        _header.Value = step.Header;
        _subMessage.Value = step.Text;
        _dialogImage.Object.IsActive = step.Image.Exists();
        if (step.Image.Exists())
        {
            _dialogImage.Sprite = step.Image;
            _dialogImage.SetNativeSize();
        }
        Object.Index = Object.Parent!.Children.Count - 1;
        float width = _dialogImage.Rect.Rect.Width,
            room = _safeRect.Rect.Width;
        _pingPong?.Stop();
        _dialogImage.Rect.AnchoredPosition = new(
            width > room ? _pingPongOffset : room - width + _pingPongOffset * 0.5f,
            0
        );
        if (width > room)
            _pingPong = Run(Scroll(width / 2));
        Switch(true);
        foreach (AnimatedRectTransform animated in _showAnimated)
            animated.PlayAll();
        _audioClipPlayer.OrNull()?.Play();
        ScreenReports.TutorialPopupShown(step.PopupId);
    }

    private void Switch(bool on)
    {
        _canvas!.IsEnabled = on;
        if (_raycaster.Exists())
            _raycaster.IsEnabled = on;
    }

    /// <summary>Scrolls the image back and forth until the message is closed.</summary>
    private IEnumerator<Wait> Scroll(float half)
    {
        UiRect picture = _dialogImage.Rect;
        yield return Wait.Seconds(1);
        float target = -half;
        while (true)
        {
            picture.AnchoredPosition = new(
                Ease.Toward(picture.X, target, half / ScrollTime * Clock.Delta),
                0
            );
            if (picture.X == target)
                target = target < _pingPongOffset ? _pingPongOffset : -half;
            yield return Wait.Frame;
        }
    }

    /// <summary>Called when the player closes an explanation.</summary>
    public void ClosePopup()
    {
        if (!IsExplaining)
            return;
        _raycaster!.IsEnabled = false;
        if (_quest != null && _screen?.Steps.ElementAtOrDefault(_currentStep) is { } step)
            ScreenReports.TutorialPopupClosed(step.PopupId);
        Run(Close());
    }

    private IEnumerator<Wait> Close()
    {
        if (_hideAnimated.Length > 0)
            yield return _hideAnimated[0].PlayAll();
        if (_hideAnimated.Length > 1)
            yield return _hideAnimated[1].PlayAllBackwards();
        _pingPong?.Stop();
        Switch(false);
        FinishStep();
    }

    private void ShowHints(TutorialConfig.TutorialStep step)
    {
        ClearHandlers();
        List<Button> buttons = [];
        _screenRoot.OrNull()?.Object.GetAll(buttons, Search.Below, true);
        foreach (string name in step.ButtonNames)
        foreach (Button button in buttons)
        {
            if (button.Object.Name != name || !button.Object.IsActive)
                continue;
            if (button.Object.Get<TutorialIndicator>() is { } indicator)
            {
                indicator.Show(true);
                Action handler = () => HideHints(button, step.WaitForAllButtons);
                if (_handlers.TryAdd(button, handler))
                    button.Clicked.Add(handler);
            }
            else
                Logger.LogErrorFormat(
                    "[DialogMessageTutorial] Tutorial indicator not found for button {0}",
                    name
                );
            if (!step.SameNameButtons)
                break;
        }
        if (_handlers.Count > 0)
            _updateOnData = step.UpdateOnDataChanged;
        else
            FinishStep();
    }

    private void HideHints(Button clicked, bool waitForAll)
    {
        if (waitForAll)
            RemoveHandler(clicked);
        else
            ClearHandlers();
        if (_handlers.Count == 0)
            FinishStep();
    }

    private void RemoveHandler(Button button)
    {
        if (_handlers.Remove(button, out Action? handler) && button.Exists())
        {
            button.Clicked.Remove(handler);
            button.Object.Get<TutorialIndicator>()?.Show(false);
        }
    }

    private void ClearHandlers()
    {
        foreach (Button button in _handlers.Keys.ToArray())
            RemoveHandler(button);
    }

    private void FinishStep()
    {
        if (_screen != null && _currentStep + 1 < _screen.Steps.Length)
            ShowStep(_currentStep + 1);
        else
            Finish();
    }

    private void Finish()
    {
        if (_screen is { FinalizeQuest: true } && !_shownSteps.Contains(_stepId))
        {
            _shownSteps.Add(_stepId);
            Prefs.Set(ShownKey, string.Join(Separator, _shownSteps));
            Prefs.Save();
        }
        if (_forceScreen)
            return;
        (_quest, _screen, _stepId) = (null, null, "");
    }
}

namespace Game.UI2;

/// <summary>
/// The modal dialog above all screens. It shows either a prompt (a message or a question) or the spinner of an
/// operation in progress. A prompt replaces the previous prompt and stays until the player answers it or its owner
/// withdraws it; operations that start or end meanwhile don't affect it. Texts are text keys or literal texts.
/// </summary>
public sealed class DialogMessageScreen : AbstractScreen2
{
    private const string OkKey = "dialog_message_ok";
    private const string CancelKey = "dialog_message_cancel";
    private const string WarningKey = "dialog_message_warning";

    private static DialogMessageScreen? _instance;

    [Authored]
    private SceneObject _loadingRoot = null!;

    [Authored]
    private SceneObject _dialogRoot = null!;

    [Authored]
    private SceneObject? _dialogTimerRool;

    [Authored]
    private LocalizationText _header = null!;

    [Authored]
    private LocalizationText _message = null!;

    [Authored]
    private LocalizationText _subMessage = null!;

    [Authored]
    private Text _afkTimer = null!;

    [Authored]
    private float _transitionTime = 0.2f;

    /// <summary>Input field for prompts that ask for text.</summary>
    [Authored]
    private TextInput _entry = null!;

    /// <summary>Parts of the message "Buy for … ?".</summary>
    [Authored]
    private SceneObject _buyMessage = null!;

    [Authored]
    private LocalizationText _buyPart1 = null!;

    [Authored]
    private LocalizationText _buyPart2 = null!;

    [Authored]
    private LocalizationText _buyPrice = null!;

    [Authored]
    private Image _buyCurrency = null!;

    /// <summary>The left button: cancels.</summary>
    [Authored]
    private Button _button1 = null!;

    [Authored]
    private LocalizationText _button1Text = null!;

    /// <summary>The right button: confirms.</summary>
    [Authored]
    private Button _button2 = null!;

    [Authored]
    private LocalizationText _button2Text = null!;

    [Authored]
    private Button _afkButton = null!;

    [Authored]
    private Sprite? _soft;

    [Authored]
    private Sprite? _hard;

    [Authored]
    private SceneObject _rateUsRoot = null!;

    [Authored]
    private Button? _rateButton;

    [Authored]
    private Button? _lateButton;

    [Authored]
    private Button? _closeButton;

    private Canvas _screenCanvas = null!;
    private CanvasGroup _canvasGroup = null!;
    private Raycaster _graphicRaycaster = null!;
    private long _shownAt;

    /// <summary>An operation is in progress. A prompt hides its spinner.</summary>
    private bool _isWaiting;

    /// <summary>
    /// If set, only a caller with this lock can end the spinner, and the spinner returns after a prompt.
    /// </summary>
    private object? _spinnerLock;
    private bool _isPrompting;

    /// <summary>The owner can withdraw the prompt; if null, only the buttons close it.</summary>
    private object? _promptOwner;

    /// <summary>The dialog exists and is visible.</summary>
    public static bool IsShown => _instance.Exists() && _instance._screenCanvas.IsEnabled;

    /// <summary>A message or question is waiting for an answer.</summary>
    public static bool IsPrompting => _instance.Exists() && _instance._isPrompting;

    /// <summary>Screens below get no input. The inactivity warning doesn't block them.</summary>
    public static bool IsModal => IsPrompting || (_instance.Exists() && _instance._isWaiting);

    public override UIScreens GetScreenType() => UIScreens.DialogMessageScreen;

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        _instance = this;
        _screenCanvas = Object.Get<Canvas>()!;
        _canvasGroup = Object.Get<CanvasGroup>()!;
        _graphicRaycaster = Object.Get<Raycaster>()!;
        HideRoots();
    }

    /// <summary>
    /// Escape cancels the prompt and Enter presses the button that stands out, but not in the frame in which the dialog
    /// appeared.
    /// </summary>
    protected override void OnFrame()
    {
        if (!IsShown || Clock.Frame <= _shownAt)
            return;
        if (_isPrompting && _dialogRoot.IsActive && _button1.IsInteractable && Keys.WentDown(Key.Escape))
            _button1.Clicked.Raise();
        else if (Keys.IsEntered && MainButton is { IsInteractable: true } button)
            Pointers.Submit(button.Object);
    }

    private Button? MainButton =>
        _afkButton.Object.IsActive ? _afkButton
        : !_isPrompting ? null
        : _rateUsRoot.IsActive ? _rateButton
        : _button2.Object.IsActive ? _button2
        : _button1;

    private void HideRoots()
    {
        _dialogRoot.IsActive = false;
        _loadingRoot.IsActive = false;
        _rateUsRoot.IsActive = false;
    }

    /// <summary>Shows a question with two answers.</summary>
    /// <param name="dontHide">Keeps the dialog open after the answer.</param>
    /// <param name="owner">
    /// Can withdraw the question with <see cref="EndPrompt(object, bool)"/>. If null, the current screen owns it, and it closes with it.
    /// </param>
    public static void ShowOkCancelPrompt(
        string header,
        string message,
        Action? onOk = null,
        Action? onCancel = null,
        string okButton = OkKey,
        bool hideImmediately = false,
        bool dontHide = false,
        object? owner = null,
        string cancelButton = CancelKey
    )
    {
        if (!_instance.Exists())
            return;
        _instance.SetPrompt(header, message, owner ?? CurrentScreen);
        _instance._buyMessage.IsActive = false;
        _instance._button1.Object.IsActive = true;
        _instance._button1Text.Value = cancelButton;
        _instance._button2Text.Value = okButton;
        Bind(_instance._button1, onCancel, hideImmediately, dontHide);
        Bind(_instance._button2, onOk, hideImmediately, dontHide);
        _instance.Show();
    }

    /// <summary>Asks for a line of text.</summary>
    /// <param name="text">The initial value.</param>
    /// <param name="limit">Maximum number of characters; 0 for no limit.</param>
    public static void ShowTextPrompt(
        string message,
        string text,
        int limit,
        Action<string>? onOk,
        Action<string>? onCancel,
        string okButton = OkKey,
        string cancelButton = CancelKey
    )
    {
        if (!_instance.Exists())
            return;
        TextInput entry = _instance._entry;
        ShowOkCancelPrompt(message, "", () => onOk?.Invoke(entry.text), () => onCancel?.Invoke(entry.text));
        _instance._button1Text.Value = cancelButton;
        _instance._button2Text.Value = okButton;
        entry.characterLimit = limit;
        entry.text = text;
        entry.Object.IsActive = true;
        entry.ActivateInputField();
    }

    private static object? CurrentScreen => UIManager.Instance.OrNull()?.CurrentState.screen;

    /// <summary>Shows a message with an OK button.</summary>
    /// <param name="owner">Can withdraw it with <see cref="EndPrompt(object, bool)"/>. If null, only the button closes it.</param>
    public static void ShowOkPrompt(
        string header,
        string message,
        string okPrompt = OkKey,
        bool hideImmediately = false,
        Action? onOk = null,
        bool dontHide = false,
        object? owner = null
    )
    {
        if (!_instance.Exists())
            return;
        ShowOkCancelPrompt(header, message, null, onOk, "", hideImmediately, dontHide);
        _instance._promptOwner = owner;
        _instance._button1Text.Value = okPrompt;
        _instance._button2.Object.IsActive = false;
    }

    /// <summary>Reports that an operation failed, or, if so, that the server has rejected this device.</summary>
    public static void ShowErrorDuringPerformOperationMessage(
        string message = "dialog_message_error_during_perform_operation",
        string header = WarningKey
    )
    {
        if (!ClientManager.Instance.ShowKickReason())
            ShowOkPrompt(header, message);
    }

    public static void ShowCantConnectMessage() =>
        ShowErrorDuringPerformOperationMessage("dialog_message_cant_connect_to_game_server");

    /// <summary>Shows a question that closes unanswered after some seconds.</summary>
    public static void ShowTemporaryOkCancelPrompt(
        string header,
        string message,
        Action? onOk,
        Action? onCancel,
        string okButton,
        bool hideImmediately,
        float lifeTime,
        object? owner = null
    )
    {
        if (!_instance.Exists())
            return;
        ShowOkCancelPrompt(header, message, onOk, onCancel, okButton, hideImmediately, owner: owner);
        _instance.SetTimer(true);
        _instance.Run(_instance.EndPromptAfter(lifeTime, hideImmediately));
    }

    /// <summary>Shows the spinner of an operation, behind a prompt if there is one.</summary>
    /// <param name="spinnerLock">Only a call of <see cref="HideDialogMessage"/> with the same lock ends the spinner.</param>
    public static void ShowPerformingOperationMessage(object? spinnerLock = null)
    {
        if (!_instance.Exists() || !_instance.MayUnlock(spinnerLock))
            return;
        _instance._spinnerLock = spinnerLock;
        _instance._isWaiting = true;
        if (!_instance._isPrompting)
            _instance.ShowSpinner();
    }

    private void ShowSpinner()
    {
        HideRoots();
        SetTimer(false);
        _loadingRoot.IsActive = true;
        Show();
    }

    /// <summary>Hides the spinner of a finished operation and the inactivity warning. A prompt stays.</summary>
    public static void HideDialogMessage(bool immediate = false, object? spinnerLock = null)
    {
        if (!_instance.Exists() || !_instance.MayUnlock(spinnerLock))
            return;
        _instance._spinnerLock = null;
        _instance._isWaiting = false;
        _instance._afkButton.Object.IsActive = false;
        if (!_instance._isPrompting)
            _instance.Hide(immediate);
    }

    /// <summary>Hides the spinner without a fade, because another screen opens.</summary>
    public static void HideWait() => HideDialogMessage(true);

    private bool MayUnlock(object? owner) => _spinnerLock == null || _spinnerLock == owner;

    /// <summary>Withdraws a prompt before it is answered. Prompts of other owners are not affected.</summary>
    /// <param name="owner">Null for the messages without an owner, which otherwise only their button closes.</param>
    public static void EndPrompt(object? owner, bool immediate = false)
    {
        if (_instance.Exists() && _instance._isPrompting && _instance._promptOwner == owner)
            _instance.EndPrompt(immediate);
    }

    private void EndPrompt(bool immediate)
    {
        _isPrompting = false;
        _promptOwner = null;
        if (_isWaiting)
            ShowSpinner();
        else
            Hide(immediate);
    }

    private void Hide(bool immediate)
    {
        if (!_screenCanvas.IsEnabled)
            return;
        StopTasks();
        SetTimer(false);
        if (immediate)
            _screenCanvas.IsEnabled = false;
        else
            Run(Transition(false));
    }

    /// <summary>Asks the player to confirm a purchase.</summary>
    /// <param name="name">What the player buys.</param>
    public static void ShowBuyForDialog(
        int amount,
        KitData.Type priceType,
        Action? onOk,
        bool hideImmediately = false,
        string name = ""
    )
    {
        if (!_instance.Exists())
            return;
        _instance.SetPrompt("dialog_message_buy_header", name, CurrentScreen);
        _instance._buyMessage.IsActive = true;
        _instance._buyPart1.Value = "dialog_message_buy_for";
        _instance._buyPart2.Value = "equipscreen_sell_message_2";
        _instance._buyPrice.Value = UIConfig.Delimit(amount);
        _instance._button1Text.Value = CancelKey;
        _instance._button2Text.Value = "dialog_message_buy";
        _instance._buyCurrency.IsEnabled = priceType != KitData.Type.Real;
        _instance._buyCurrency.Color = priceType == KitData.Type.Hard ? UiKit.Gem : UiKit.Coin;
        if (priceType == KitData.Type.Hard)
            _instance._buyCurrency.Sprite = _instance._hard;
        else if (priceType == KitData.Type.Soft)
            _instance._buyCurrency.Sprite = _instance._soft;
        Bind(_instance._button1, null, hideImmediately, false);
        Bind(_instance._button2, onOk, hideImmediately, false);
        _instance.Show();
    }

    /// <summary>Says that the player can't afford something and offers to open the shop.</summary>
    public static void ShowNotEnough(
        int amount,
        KitData.Type priceType,
        Action? onOk,
        bool hideImmediately = false
    )
    {
        if (!_instance.Exists())
            return;
        ShowBuyForDialog(amount, priceType, onOk, hideImmediately);
        _instance._header.Value = "dialog_message_not_enough_header";
        _instance._buyPart1.Value = "dialog_message_not_enough_message";
        _instance._buyPart2.Value = "";
        _instance.SetSubMessage("dialog_message_not_enough_submessage");
        _instance._button2Text.Value = "dialog_message_not_enough_toshop";
    }

    /// <summary>Asks the player to rate the game.</summary>
    public static void ShowRateUs(Action? action)
    {
        if (!_instance.Exists())
            return;
        _instance.HideRoots();
        _instance.BeginPrompt(CurrentScreen);
        _instance._rateUsRoot.IsActive = true;
        if (_instance._rateButton.Exists())
            Bind(
                _instance._rateButton,
                () =>
                {
                    App.OpenAddress(VersionsConfig.Instance.site);
                    action?.Invoke();
                },
                false,
                false
            );
        if (_instance._lateButton.Exists())
            Bind(_instance._lateButton, action, false, false);
        if (_instance._closeButton.Exists())
            Bind(_instance._closeButton, action, false, false);
        _instance.Show();
    }

    /// <summary>Shows the inactivity warning above the current screen.</summary>
    /// <param name="time">Seconds left to answer.</param>
    public static void ShowAfk(int time, Action? action)
    {
        if (!_instance.Exists())
            return;
        // Content that was hidden without a fade, or is still fading out, must not reappear.
        if (!IsModal)
            _instance.HideRoots();
        _instance.Show();
        Button button = _instance._afkButton;
        button.Object.IsActive = true;
        button.Clicked.Clear();
        button.Clicked.Add(() => action?.Invoke());
        _instance.Run(_instance.AfkTimer(time));
    }

    private static void Bind(Button button, Action? action, bool hideImmediately, bool dontHide)
    {
        button.Clicked.Clear();
        button.IsInteractable = true;
        button.Clicked.Add(() =>
        {
            // The prompt was answered already and is fading out.
            if (!_instance!._isPrompting)
                return;
            if (!dontHide)
            {
                button.IsInteractable = false;
                _instance.EndPrompt(hideImmediately);
            }
            action?.Invoke();
        });
    }

    private void BeginPrompt(object? owner)
    {
        Pointers.Interrupt();
        _isPrompting = true;
        _promptOwner = owner;
        // Most prompts are shown by the operation itself, after it failed.
        if (_spinnerLock == null)
            _isWaiting = false;
        SetTimer(false);
    }

    private void SetPrompt(string header, string message, object? owner)
    {
        BeginPrompt(owner);
        _afkButton.Object.IsActive = false;
        _header.Value = header;
        _message.Value = message;
        _message.Object.IsActive = message != "";
        _entry.Object.IsActive = false;
        SetSubMessage("");
        _loadingRoot.IsActive = false;
        _rateUsRoot.IsActive = false;
        _dialogRoot.IsActive = true;
        _button2.Object.IsActive = true;
    }

    private void SetSubMessage(string text)
    {
        _subMessage.Value = text;
        _subMessage.Object.IsActive = text != "";
    }

    private void SetTimer(bool on)
    {
        if (_dialogTimerRool.Exists())
            _dialogTimerRool.IsActive = on;
    }

    private void Show()
    {
        Object.Index = Object.Parent!.Children.Count - 1;
        StopTasks();
        _shownAt = Clock.Frame;
        // The focused control is covered now and must not receive keys.
        Pointers.Focus = null;
        Run(Transition(true));
    }

    private IEnumerator<Wait> Transition(bool show)
    {
        // Unscaled time, so that the dialog also works while the game is paused.
        _screenCanvas.IsEnabled = _graphicRaycaster.IsEnabled = true;
        for (float timer = 0; timer <= _transitionTime && _transitionTime > 0; timer += Clock.RealDelta)
        {
            float part = timer / _transitionTime;
            _canvasGroup.Alpha = show ? part : 1 - part;
            yield return Wait.Frame;
        }
        _canvasGroup.Alpha = show ? 1 : 0;
        _screenCanvas.IsEnabled = _graphicRaycaster.IsEnabled = show;
        if (!show)
            HideRoots();
    }

    private IEnumerator<Wait> EndPromptAfter(float lifeTime, bool immediately)
    {
        yield return Wait.Seconds(lifeTime);
        EndPrompt(immediately);
    }

    private IEnumerator<Wait> AfkTimer(int time)
    {
        for (; time > 0; time--)
        {
            if (BattleManager.Instance.OrNull() is { IsGameFinished: true })
                HideDialogMessage();
            _afkTimer.Value = time.ToString("D2");
            yield return Wait.Seconds(1);
        }
    }
}

namespace Game.UI2;

/// <summary>
/// The one modal dialog above all screens. It shows either a prompt (a message or a question) or the spinner of an
/// operation in progress. A prompt replaces the prompt before it and stays until it is answered or taken back by its
/// owner; operations that begin or end meanwhile don't touch it. Texts are text keys or final texts.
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

    /// <summary>For what the player is asked to write.</summary>
    [Authored]
    private TextInput _entry = null!;

    /// <summary>"Buy for … ?"</summary>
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

    /// <summary>On the left: cancels.</summary>
    [Authored]
    private Button _button1 = null!;

    [Authored]
    private LocalizationText _button1Text = null!;

    /// <summary>On the right: confirms.</summary>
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

    /// <summary>An operation is in progress. Its spinner gives way to a prompt.</summary>
    private bool _isWaiting;

    /// <summary>If set, only this owner ends the spinner, and it comes back after a prompt.</summary>
    private object? _spinnerLock;
    private bool _isPrompting;

    /// <summary>Who may take the prompt back; none if only its buttons end it.</summary>
    private object? _promptOwner;

    /// <summary>It is there and shows something.</summary>
    public static bool IsShown => _instance.Exists() && _instance._screenCanvas.IsEnabled;

    /// <summary>A message or question waits for its answer.</summary>
    public static bool IsPrompting => _instance.Exists() && _instance._isPrompting;

    /// <summary>Screens below get no input. The question whether the player is still there leaves it to them.</summary>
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
    /// The key that steps back refuses, the one that ends a line confirms it. Not the press that made the question
    /// come up.
    /// </summary>
    protected override void OnFrame()
    {
        if (!_isPrompting || !_dialogRoot.IsActive || Clock.Frame <= _shownAt)
            return;
        if (_button1.IsInteractable && Keys.WentDown(Key.Escape))
            _button1.Clicked.Raise();
        else if (_entry.Object.IsActive && _button2.IsInteractable && Keys.WentDown(Key.Return))
            _button2.Clicked.Raise();
    }

    private void HideRoots()
    {
        _dialogRoot.IsActive = false;
        _loadingRoot.IsActive = false;
        _rateUsRoot.IsActive = false;
    }

    /// <summary>A question with two answers.</summary>
    /// <param name="dontHide">The dialog stays when it is answered.</param>
    /// <param name="owner">
    /// Takes the question back by <see cref="EndPrompt"/>. Without one it belongs to the current screen and ends with it.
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
    /// <param name="text">What stands there at first.</param>
    /// <param name="limit">Characters; 0 for any number.</param>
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

    /// <summary>A message to be confirmed.</summary>
    /// <param name="owner">Takes it back by <see cref="EndPrompt"/>. Without one only the button ends it.</param>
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

    /// <summary>An operation has failed. If the server has refused this device, the player is told that instead.</summary>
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

    /// <summary>A question that goes away by itself after some seconds, unanswered.</summary>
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
    /// <param name="spinnerLock">Only who gives the same to <see cref="HideDialogMessage"/> ends the spinner.</param>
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

    /// <summary>
    /// The operation has ended: hides its spinner, and the question whether the player is still there. A prompt stays.
    /// </summary>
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

    /// <summary>Hides the spinner at once, as another screen comes.</summary>
    public static void HideWait() => HideDialogMessage(true);

    private bool MayUnlock(object? owner) => _spinnerLock == null || _spinnerLock == owner;

    /// <summary>Takes a prompt back before it is answered. Does nothing to prompts of others.</summary>
    public static void EndPrompt(object owner, bool immediate = false)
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

    /// <summary>Asks whether to buy something.</summary>
    public static void ShowBuyForDialog(
        int amount,
        KitData.Type priceType,
        Action? onOk,
        bool hideImmediately = false
    )
    {
        if (!_instance.Exists())
            return;
        _instance.SetPrompt("dialog_message_buy_header", "", CurrentScreen);
        _instance._buyMessage.IsActive = true;
        _instance._buyPart1.Value = "dialog_message_buy_for";
        _instance._buyPart2.Value = "equipscreen_sell_message_2";
        _instance._buyPrice.Value = amount.ToString();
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

    /// <summary>Says that the money is short, with a way to the shop.</summary>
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

    /// <summary>Asks for a rating.</summary>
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

    /// <summary>Asks whether the player is still there, over whatever is shown.</summary>
    /// <param name="time">Seconds to answer.</param>
    public static void ShowAfk(int time, Action? action)
    {
        if (!_instance.Exists())
            return;
        // What was hidden at once, or is fading out, must not come back with it.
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
            // Answered already and fading out.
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
        _isPrompting = true;
        _promptOwner = owner;
        // Whoever shows a prompt is mostly the operation itself, which has failed.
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
        // The control that was used last is covered now and must not take keys.
        Pointers.Focus = null;
        Run(Transition(true));
    }

    private IEnumerator<Wait> Transition(bool show)
    {
        // A game that waits can be left, too.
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

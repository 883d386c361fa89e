/*
 * Shows one message at a time in a layout made of optional parts. Each Show overload first calls
 * Prepare, which stores the flags, drops the old callbacks and switches the parts, then sets
 * captions and callbacks, fills the input, checklist or division and starts the animation. The
 * button handlers are attached once on waking and read the callback fields at the time of the
 * click, so a new message only has to replace those fields. Most clicks go through Answer, while
 * the hide button picks a callback by its own rule.
 */
namespace Game.UI;

/// <summary>
/// The legacy dialog: a message with up to three buttons, and optionally a text field, a loading indicator, a checklist
/// or a division selection. Callbacks have to hide it; buttons without a callback do so themselves.
/// </summary>
public sealed partial class DialogMessage : QuestionDialog
{
    private const int CHARS_LIMIT = 13;

    /// <summary>
    /// Combined per message; Prepare shows the matching objects, and the click and Escape handlers
    /// consult the flags later.
    /// </summary>
    [Flags]
    private enum Parts
    {
        Waiting = 1,
        Left = 2,
        Middle = 4,
        Right = 8,
        Text = 16,
        Input = 32,
        Toggles = 64,
        Rating = 128,
    }

    [Authored]
    private Button? _hideButton;

    [Authored]
    private Button _leftButton = null!;

    [Authored]
    private Button _middleButton = null!;

    [Authored]
    private Button _rightButton = null!;

    [Authored]
    private Button _textButton = null!;

    [Authored]
    private Text _leftButtonEnableText = null!;

    [Authored]
    private Text _leftButtonDisableText = null!;

    [Authored]
    private Text _rightButtonText = null!;

    [Authored]
    private Text _middleButtonText = null!;

    [Authored]
    private CustomInputField _inputField = null!;

    [Authored]
    private SceneObject _waitingGroup = null!;

    [Authored]
    private Text _messageLabel = null!;

    [Authored]
    private Text _enterMessageLabel = null!;

    /// <summary>Position above buttons.</summary>
    [Authored]
    private Vector2 _messageLabelDefaultPosition;

    /// <summary>Position above the loading indicator.</summary>
    [Authored]
    private Vector2 _messageLabelOffsetPosition;

    [Authored]
    private CustomCanvasGroup _leftButtonEnableCanvasGroup = null!;

    [Authored]
    private CustomCanvasGroup _leftButtonDisableCanvasGroup = null!;

    [Authored]
    private AudioClipPlayer? _leftButtonAudioPlayer;

    /// <summary>Blurs, desaturates and darkens the background.</summary>
    [Authored]
    private Backdrop _posteffect = null!;

    // Effect strengths. An opaque dialog uses 1 for both.
    [Authored]
    private float _activePostEffectDesaturate = 0.5f;

    [Authored]
    private float _activePostEffectFade = 0.5f;

    /// <summary>
    /// Describes the message shown last and stays set after hiding.
    /// </summary>
    private Parts _parts;
    private bool _showOpaque;
    /// <summary>
    /// Checked by the hide button only; Escape and the answer buttons ignore it.
    /// </summary>
    private bool _canBeHided;
    /// <summary>
    /// A null callback has a meaning of its own: the middle and right buttons then hide the dialog,
    /// and the hide button skips the choice.
    /// </summary>
    private Action? _leftButtonCallback;
    private Action? _middleButtonCallback;
    private Action? _rightButtonCallback;
    private Action? _textButtonCallback;

    protected override void OnWake()
    {
        _leftButton.Clicked.Add(OnLeftButtonClick);
        // Both arguments are evaluated at the click, so they belong to the current message and not
        // to the moment of waking.
        _middleButton.Clicked.Add(() => Answer(_middleButtonCallback, _middleButtonCallback == null));
        _rightButton.Clicked.Add(() => Answer(_rightButtonCallback, _rightButtonCallback == null));
        // Doesn't go through Answer, so it neither takes the answer nor hides the dialog and can
        // be clicked repeatedly.
        _textButton.Clicked.Add(() => _textButtonCallback?.Invoke());
        _hideButton.OrNull()?.Clicked.Add(OnHideButtonClick);
        _minRatingButtonNext.Clicked.Add(() => UpdateRatingLevel(_ratingLevel + 1));
        _minRatingButtonPrevious.Clicked.Add(() => UpdateRatingLevel(_ratingLevel - 1));
        base.OnWake();
    }

    /// <summary>Escape declines.</summary>
    protected override void OnFrame()
    {
        if (!Canvas.IsEnabled || IsBusy || !Keys.WentDown(Key.Escape))
            return;
        // Raises the button's own click, so Escape takes the same path as the pointer. A message
        // with neither button, such as the loading indicator, doesn't react.
        if (_parts.HasFlag(Parts.Right))
            _rightButton.Clicked.Raise();
        else if (_parts.HasFlag(Parts.Middle))
            _middleButton.Clicked.Raise();
    }

    /// <summary>
    /// Text field with confirm and cancel. Both callbacks receive the text, so cancelling passes on
    /// what was typed too.
    /// </summary>
    public void Show(
        string message,
        Action<string>? confirmCallback,
        Action<string>? cancelCallback,
        Action? textCallback,
        string? defaultText = null,
        bool useOnShowAudio = true,
        string confirmButtonLabel = "",
        string cancelButtonLabel = "",
        bool opaque = false,
        bool canBeHided = true,
        int charsLimit = CHARS_LIMIT
    )
    {
        // Has to come first, because it clears the callbacks that are assigned below.
        Prepare(Parts.Left | Parts.Right | Parts.Text | Parts.Input, message, opaque, canBeHided);
        SetCaptions(confirmButtonLabel, "", cancelButtonLabel);
        _leftButtonCallback = WithText(confirmCallback);
        _rightButtonCallback = WithText(cancelCallback);
        _textButtonCallback = textCallback;
        BeginInput(defaultText, charsLimit);
        Show(useOnShowAudio);
    }

    /// <summary>
    /// Text field with a single button in the middle.
    /// </summary>
    public void Show(
        string message,
        Action<string>? okCallback,
        Action? textCallback,
        string? defaultText = null,
        bool useOnShowAudio = true,
        string okButtonLabel = "",
        bool opaque = false,
        bool canBeHided = true,
        int charsLimit = CHARS_LIMIT
    )
    {
        Prepare(Parts.Middle | Parts.Text | Parts.Input, message, opaque, canBeHided);
        SetCaptions("", okButtonLabel, "");
        // Without a callback this stays null, and the button closes the dialog by itself.
        _middleButtonCallback = WithText(okCallback);
        _textButtonCallback = textCallback;
        BeginInput(defaultText, charsLimit);
        Show(useOnShowAudio);
    }

    /// <summary>
    /// Plain message with confirm and cancel.
    /// </summary>
    public void Show(
        string message,
        Action? confirmCallback,
        Action? cancelCallback,
        Action? textCallback,
        bool useOnShowAudio = true,
        string confirmButtonLabel = "",
        string cancelButtonLabel = "",
        bool opaque = false,
        bool canBeHided = true
    )
    {
        Prepare(Parts.Left | Parts.Right | Parts.Text, message, opaque, canBeHided);
        SetCaptions(confirmButtonLabel, "", cancelButtonLabel);
        _leftButtonCallback = confirmCallback;
        _rightButtonCallback = cancelCallback;
        _textButtonCallback = textCallback;
        Show(useOnShowAudio);
    }

    /// <summary>
    /// Plain message with three buttons; the callbacks and the captions follow the order confirm,
    /// OK, cancel.
    /// </summary>
    public void Show(
        string message,
        Action? confirmCallback,
        Action? okCallback,
        Action? cancelCallback,
        Action? textCallback,
        bool useOnShowAudio = true,
        string confirmButtonLabel = "",
        string okButtonLabel = "",
        string cancelButtonLabel = "",
        bool opaque = false,
        bool canBeHided = true
    )
    {
        Prepare(Parts.Left | Parts.Middle | Parts.Right | Parts.Text, message, opaque, canBeHided);
        SetCaptions(confirmButtonLabel, okButtonLabel, cancelButtonLabel);
        _leftButtonCallback = confirmCallback;
        _middleButtonCallback = okCallback;
        _rightButtonCallback = cancelCallback;
        _textButtonCallback = textCallback;
        Show(useOnShowAudio);
    }

    /// <summary>
    /// Plain message with one button. If it may be hidden, the hide button runs the same callback.
    /// </summary>
    public void Show(
        string message,
        Action? okCallback,
        Action? textCallback,
        bool useOnShowAudio = true,
        string okButtonLabel = "",
        bool opaque = false,
        bool canBeHided = true
    )
    {
        Prepare(Parts.Middle | Parts.Text, message, opaque, canBeHided);
        SetCaptions("", okButtonLabel, "");
        _middleButtonCallback = okCallback;
        _textButtonCallback = textCallback;
        Show(useOnShowAudio);
    }

    /// <summary>Shows a loading indicator.</summary>
    public void Show(string message, bool useOnShowAudio = true, bool opaque = false, bool canBeHided = false)
    {
        // No button is active and no callback is set. As hiding is off by default too, such a
        // message normally stays until code hides or replaces it.
        Prepare(Parts.Waiting, message, opaque, canBeHided);
        Show(useOnShowAudio);
    }

    /// <param name="confirmCallback">Receives the states of the checkboxes, in the order of the data.</param>
    public void Show(
        string message,
        Action<bool[]>? confirmCallback,
        Action? cancelCallback,
        DialogToggleElement.ElementData[] dialogToggleElementsData,
        bool useOnShowAudio = true,
        string confirmButtonLabel = "",
        string cancelButtonLabel = "",
        bool opaque = false,
        bool canBeHided = true
    )
    {
        Prepare(Parts.Left | Parts.Right | Parts.Toggles, message, opaque, canBeHided);
        SetCaptions(confirmButtonLabel, "", cancelButtonLabel);
        // Reads the checkboxes at the click: three rows with only the second ticked give false,
        // true, false. The wrapper is never null, even if the caller passed no callback.
        _leftButtonCallback = () =>
            confirmCallback?.Invoke([.. ShownToggles.Select(row => row.CustomToggle.IsOn)]);
        _rightButtonCallback = cancelCallback;
        // Must follow Prepare, which shows the confirm button as enabled; this sets its look by
        // the initial checkboxes.
        InitTogglesPool(dialogToggleElementsData);
        Show(useOnShowAudio);
    }

    /// <param name="confirmCallback">Receives the lowest rating of the selected division.</param>
    /// <param name="ratingLevel">Index of the division that is selected at first.</param>
    public void Show(
        string message,
        Action<int>? confirmCallback,
        Action? cancelCallback,
        int ratingLevel,
        bool useOnShowAudio = true,
        string confirmButtonLabel = "",
        string cancelButtonLabel = "",
        bool opaque = false,
        bool canBeHided = true
    )
    {
        Prepare(Parts.Left | Parts.Right | Parts.Rating, message, opaque, canBeHided);
        SetCaptions(confirmButtonLabel, "", cancelButtonLabel);
        // Looks up the index at the click, so it passes the division chosen last and not the
        // initial one.
        _leftButtonCallback = () => confirmCallback?.Invoke(Divisions[_ratingLevel].lowerRatingLevel);
        _rightButtonCallback = cancelCallback;
        UpdateRatingLevel(ratingLevel);
        Show(useOnShowAudio);
    }

    /// <summary>
    /// Afterwards a click on the middle or right button only hides the dialog.
    /// </summary>
    public void ClearCallbacks() =>
        _leftButtonCallback = _middleButtonCallback = _rightButtonCallback = _textButtonCallback = null;

    protected override void OnScale(float size)
    {
        // The scale curve may exceed 1.
        float strength = Math.Min(size, 1);
        // The effects follow the scale: at size 0.5 and a desaturation setting of 0.5 the result
        // is 0.25, or 0.5 if opaque. A size of 1.1 counts as 1.
        _posteffect.Blur = strength;
        _posteffect.Desaturate = strength * (_showOpaque ? 1 : _activePostEffectDesaturate);
        _posteffect.Fade = strength * (_showOpaque ? 1 : _activePostEffectFade);
    }

    /// <summary>
    /// Resets everything that an earlier message may have changed, so the Show overloads set only
    /// what they use.
    /// </summary>
    private void Prepare(Parts parts, string message, bool opaque, bool canBeHided)
    {
        (_parts, _showOpaque, _canBeHided) = (parts, opaque, canBeHided);
        // Otherwise closing this message would call the callbacks of the previous one.
        ClearCallbacks();
        _leftButton.Object.IsActive = parts.HasFlag(Parts.Left);
        _middleButton.Object.IsActive = parts.HasFlag(Parts.Middle);
        _rightButton.Object.IsActive = parts.HasFlag(Parts.Right);
        _textButton.Object.IsActive = parts.HasFlag(Parts.Text);
        _waitingGroup.IsActive = parts.HasFlag(Parts.Waiting);
        _inputField.Object.IsActive = parts.HasFlag(Parts.Input);
        _toggleGroup.IsActive = parts.HasFlag(Parts.Toggles);
        _minRatingGroup.IsActive = parts.HasFlag(Parts.Rating);
        // A previous checklist may have left the confirm button in its disabled look.
        _leftButtonEnableCanvasGroup.SetActive(true, true);
        _leftButtonDisableCanvasGroup.SetActive(false, true);
        _messageLabel.Rect.AnchoredPosition = parts.HasFlag(Parts.Waiting)
            ? _messageLabelOffsetPosition
            : _messageLabelDefaultPosition;
        _enterMessageLabel.IsEnabled = parts.HasFlag(Parts.Input);
        // The plain label is used only if no other mode is on. A checklist has the flags 2 + 8 +
        // 64 = 74, which share 64 with the mask of 224, so the label is off.
        _messageLabel.IsEnabled = (parts & (Parts.Input | Parts.Toggles | Parts.Rating)) == 0;
        _enterMessageLabel.Value = _toggleLabel.Value = _messageLabel.Value = message;
    }

    private void SetCaptions(string confirm, string ok, string cancel)
    {
        // The left button has a separate label for each of its two looks, and both need the same
        // caption.
        _leftButtonEnableText.Value = _leftButtonDisableText.Value = Or(confirm, "game_confirm");
        _middleButtonText.Value = Or(ok, "game_ok");
        _rightButtonText.Value = Or(cancel, "game_cancel");
    }

    /// <summary>
    /// An empty caption selects the translated default; any other is shown as it is, without a
    /// lookup, so callers must translate it.
    /// </summary>
    private static string Or(string caption, string key) =>
        caption == "" ? TextsManager.GetText(key) : caption;

    private void BeginInput(string? text, int limit)
    {
        _inputField.characterLimit = limit;
        // Null becomes empty, so that the text of an earlier message doesn't remain.
        _inputField.text = text ?? "";
        Pointers.Focus = _inputField.Object;
    }

    /// <summary>
    /// Null has to stay null, because the click handlers test for it. Otherwise the text is read
    /// when the callback runs, not when the dialog is shown.
    /// </summary>
    private Action? WithText(Action<string>? callback) =>
        callback == null ? null : () => callback(_inputField.text);

    /// <summary>
    /// Unlike the other two buttons, this one doesn't hide the dialog even if it has no callback.
    /// </summary>
    private void OnLeftButtonClick()
    {
        // The disabled look alone doesn't stop the click, so a checklist without a tick is
        // rejected here.
        if (_parts.HasFlag(Parts.Toggles) && !IsAnyToggleOn)
            return;
        // Choosing a division confirms without this sound.
        if (!_parts.HasFlag(Parts.Rating))
            _leftButtonAudioPlayer.OrNull()?.Play();
        // The caller hides the dialog, because it may have to wait for a response.
        Answer(_leftButtonCallback, false);
    }

    /// <summary>
    /// The callers ask for hiding only if the callback is null, so a click either hides the dialog
    /// or runs the callback, not both.
    /// </summary>
    private void Answer(Action? callback, bool hides)
    {
        // If the answer can't be taken, the click has no effect at all.
        if (!TakeAnswer())
            return;
        if (hides)
            Hide();
        callback?.Invoke();
    }

    /// <summary>Closing declines; if there is only one button, it counts as clicked.</summary>
    private void OnHideButtonClick()
    {
        if (IsBusy || !_canBeHided)
            return;
        // Hides before the callback runs; the other way round, a message shown by the callback
        // would be closed at once.
        Hide();
        // A text field is closed without calling back, so the typed text is dropped.
        if (_parts.HasFlag(Parts.Input))
            return;
        bool isLeft = _leftButtonCallback != null,
            isMiddle = _middleButtonCallback != null,
            isRight = _rightButtonCallback != null;
        // Confirm with cancel, all three, or cancel alone run the right callback; a lone middle
        // one runs itself. Other mixes, such as middle and right without left, only close. What
        // counts is which callbacks are set, not which buttons are visible.
        if (isRight && (!isMiddle || isLeft))
            _rightButtonCallback!();
        else if (isMiddle && !isLeft && !isRight)
            _middleButtonCallback!();
    }
}

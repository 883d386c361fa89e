using System.Numerics;

namespace Engine;

/// <summary>
/// A text field with one or several lines, displayed by a text component. While it is edited it receives all keys
/// exclusively. Subclasses can override <see cref="Clean"/>, <see cref="Shown"/> and <see cref="IsRightToLeft"/>.
/// </summary>
public partial class TextInput : Control
{
    /// <summary>No more characters can be typed into a text of this length.</summary>
    public const int MaxTextLength = 16382;

    public const string EmailSpecialCharacters = "!#$%&'*+-/=?^_`{|}~";

    private Text? _textComponent;
    private ContentType _contentType;
    private InputType _inputType;
    private LineType _lineType;
    private CharacterValidation _characterValidation;
    private int _keyboardType;
    private int _characterLimit;
    private char _asteriskChar = '*';
    private string _text = "";
    private bool _isRefreshing;

    /// <summary>A preset for the number of lines, password mode and the accepted characters.</summary>
    public enum ContentType
    {
        Standard,
        Autocorrected,
        IntegerNumber,
        DecimalNumber,
        Alphanumeric,
        Name,
        EmailAddress,
        Password,
        Pin,
        Custom,
    }

    public enum InputType
    {
        Standard,
        AutoCorrect,
        Password,
    }

    public enum CharacterValidation
    {
        None,
        Integer,
        Decimal,
        Alphanumeric,
        Name,
        EmailAddress,
    }

    /// <summary>Single line, or several, where Return either submits the text or starts a new line.</summary>
    public enum LineType
    {
        SingleLine,
        MultiLineSubmit,
        MultiLineNewline,
    }

    /// <summary>
    /// Receives the text, the index and the new character; returns the character to insert, or zero for none.
    /// </summary>
    public delegate char OnValidateInput(string text, int charIndex, char addedChar);

    public sealed class SubmitEvent : Signal<string>;

    public sealed class OnChangeEvent : Signal<string>;

    [Authored]
    public ContentType contentType
    {
        get => _contentType;
        set
        {
            if (_contentType == value)
                return;
            _contentType = value;
            ApplyPreset();
            ApplyOverflow();
        }
    }

    [Authored]
    public LineType lineType
    {
        get => _lineType;
        set
        {
            if (_lineType == value)
                return;
            _lineType = value;
            if (_contentType is not (ContentType.Standard or ContentType.Autocorrected))
                _contentType = ContentType.Custom;
            ApplyOverflow();
        }
    }

    [Authored]
    public InputType inputType
    {
        get => _inputType;
        set => SetCustom(ref _inputType, value);
    }

    [Authored]
    public CharacterValidation characterValidation
    {
        get => _characterValidation;
        set => SetCustom(ref _characterValidation, value);
    }

    /// <summary>The type of on-screen keyboard, if the device has one.</summary>
    public int keyboardType
    {
        get => _keyboardType;
        set
        {
            if (value == 8)
                Log.Warning(
                    "This keyboard exists on one console only; elsewhere the default one is used",
                    this
                );
            SetCustom(ref _keyboardType, value);
        }
    }

    /// <summary>0 for no limit. A text that is already longer is not shortened.</summary>
    [Authored]
    public int characterLimit
    {
        get => _characterLimit;
        set
        {
            value = Math.Max(value, 0);
            if (_characterLimit == value)
                return;
            _characterLimit = value;
            UpdateLabel();
        }
    }

    [Authored]
    public char asteriskChar
    {
        get => _asteriskChar;
        set
        {
            if (_asteriskChar == value)
                return;
            _asteriskChar = value;
            UpdateLabel();
        }
    }

    [Authored]
    public bool readOnly { get; set; }

    /// <summary>Displays the text.</summary>
    [Authored]
    public Text? textComponent
    {
        get => _textComponent;
        set
        {
            if (_textComponent == value)
                return;
            _textComponent = value;
            ApplyOverflow();
            UpdateLabel();
        }
    }

    /// <summary>Visible while the text is empty.</summary>
    [Authored]
    public Graphic? placeholder { get; set; }

    [Authored]
    public string text
    {
        get => _text;
        set => SetText(value ?? "");
    }

    /// <summary>Raised whenever editing ends, for whatever reason.</summary>
    [Authored]
    public SubmitEvent onEndEdit { get; } = new();

    [Authored]
    public OnChangeEvent onValueChanged { get; } = new();

    public OnChangeEvent onValueChange => onValueChanged;

    /// <summary>Validates each character instead of the built-in filter.</summary>
    public OnValidateInput? onValidateInput { get; set; }

    public bool multiLine => _lineType != LineType.SingleLine;

    private bool IsValidated => onValidateInput != null || _characterValidation != CharacterValidation.None;

    public static string clipboard
    {
        get => Keys.Clipboard;
        set => Keys.Clipboard = value;
    }

    public void ForceLabelUpdate() => UpdateLabel();

    /// <summary>Removes unwanted characters from any text that is set or typed.</summary>
    protected virtual string Clean(string text) => text;

    /// <summary>Converts the text for display, for example for right-to-left languages.</summary>
    protected virtual string Shown(string text) => text;

    /// <summary>
    /// A right-to-left text ends on the left, where the caret goes if the on-screen keyboard doesn't report its
    /// position.
    /// </summary>
    protected virtual bool IsRightToLeft => false;

    protected void SendOnValueChanged()
    {
        if (IsLive)
            onValueChanged.Raise(_text);
    }

    protected void SendOnValueChangedAndUpdateLabel()
    {
        SendOnValueChanged();
        UpdateLabel();
    }

    protected void SendOnSubmit() => onEndEdit.Raise(_text);

    protected char Validate(string text, int pos, char ch)
    {
        if (_characterValidation == CharacterValidation.None || !IsEnabled)
            return ch;
        bool isPlain = char.IsAsciiLetterOrDigit(ch);
        char before = pos > 0 && pos <= text.Length ? text[pos - 1] : '\0';
        char after = pos < text.Length ? text[pos] : '\0';
        bool isApart = before is not (' ' or '\'') && after is not (' ' or '\'');
        switch (_characterValidation)
        {
            case CharacterValidation.Integer or CharacterValidation.Decimal:
                bool hasDash = text.StartsWith('-');
                (int low, int high) = (Math.Min(_anchor, _focus), Math.Max(_anchor, _focus));
                if (pos == 0 && hasDash && !(low == 0 && high > 0))
                    return '\0';
                bool isNumber =
                    char.IsAsciiDigit(ch)
                    || (ch == '-' && (pos == 0 || low == 0))
                    || (
                        ch == '.'
                        && _characterValidation == CharacterValidation.Decimal
                        && !text.Contains('.')
                    );
                return isNumber ? ch : '\0';
            case CharacterValidation.Alphanumeric:
                return isPlain ? ch : '\0';
            case CharacterValidation.Name:
                if (char.IsLetter(ch))
                {
                    if (pos == 0 || before == ' ')
                        return char.ToUpperInvariant(ch);
                    return before == '\'' ? ch : char.ToLowerInvariant(ch);
                }
                return isApart && (ch == ' ' || (ch == '\'' && !text.Contains('\''))) ? ch : '\0';
            case CharacterValidation.EmailAddress:
                if (isPlain || EmailSpecialCharacters.Contains(ch) || (ch == '@' && !text.Contains('@')))
                    return ch;
                if (ch != '.')
                    return '\0';
                int last = text.Length - 1;
                bool isFree =
                    last < 0
                    || (text[Math.Clamp(pos, 0, last)] != '.' && text[Math.Clamp(pos + 1, 0, last)] != '.');
                return isFree ? ch : '\0';
            default:
                return '\0';
        }
    }

    /// <summary>Displays the part of the text that contains the caret.</summary>
    protected void UpdateLabel()
    {
        if (_isRefreshing || !_textComponent.Exists() || !IsLive)
            return;
        _isRefreshing = true;
        string shown = Processed();
        if (placeholder.Exists())
            placeholder.IsEnabled = _text.Length == 0;
        if (!isFocused)
            (_drawStart, _drawEnd) = (0, _text.Length);
        if (shown.Length > 0)
        {
            LayOut(shown, multiLine ? _textComponent.Rect.Rect.Width : float.PositiveInfinity);
            ShowCaretPlace(_focus);
            shown = shown[_drawStart..Math.Min(_drawEnd, shown.Length)];
            if (isFocused)
                SetCaretVisible();
        }
        _textComponent.Value = Shown(shown);
        (Object.PoseSource as UiRect)?.ContentChanged();
        MarkCaret();
        _isRefreshing = false;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        (_drawStart, _drawEnd) = (0, _text.Length);
        ApplyOverflow();
        UpdateLabel();
    }

    protected override void OnDisabled()
    {
        DeactivateInputField();
        base.OnDisabled();
    }

    /// <summary>Width of the text in one line, for a layout that sizes the field by its content.</summary>
    internal float ContentWidth() => _textComponent.Exists() ? MeasureText(float.PositiveInfinity).X : 0;

    /// <summary>Height of the text at its current width.</summary>
    internal float ContentHeight() =>
        _textComponent.Exists()
            ? MeasureText(multiLine ? _textComponent.Rect.Rect.Width : float.PositiveInfinity).Y
            : 0;

    private Vector2 MeasureText(float width)
    {
        // A separate layout, because this may be called for another width than that of the caret's layout.
        TextLayout layout = new();
        layout.Shape(Processed(), _textComponent!.Format with { HasTags = false });
        Vector2 size = layout.Break(width, 1);
        return new(MathF.Ceiling(size.X), MathF.Ceiling(size.Y));
    }

    private string Processed() =>
        _inputType == InputType.Password ? new string(_asteriskChar, _text.Length) : _text;

    private void SetText(string value)
    {
        if (value == _text)
            return;
        value = Clean(value.Replace("\0", ""));
        if (!multiLine)
            value = value.Replace("\n", "").Replace("\r", "").Replace("\t", "");
        if (_characterLimit > 0)
            value = Cut(value, _characterLimit);
        if (IsValidated)
        {
            _anchor = _focus = value.Length;
            string built = "";
            foreach (char ch in value)
            {
                if (Accept(built, built.Length, ch) is not '\0' and var taken)
                    built += taken;
            }
            value = built;
        }
        _text = value;
        _keyboard?.Text = value;
        if (_anchor > _text.Length)
            _anchor = _focus = _text.Length;
        else if (_focus > _text.Length)
            _focus = _text.Length;
        SendOnValueChangedAndUpdateLabel();
    }

    private char Accept(string text, int pos, char ch) =>
        onValidateInput != null ? onValidateInput(text, pos, ch) : Validate(text, pos, ch);

    /// <summary>The first characters of a text, without splitting a surrogate pair.</summary>
    private static string Cut(string text, int length)
    {
        if (text.Length <= length)
            return text;
        return text[..(length > 0 && char.IsHighSurrogate(text[length - 1]) ? length - 1 : length)];
    }

    private void SetCustom<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        _contentType = ContentType.Custom;
        UpdateLabel();
    }

    private void ApplyPreset()
    {
        if (_contentType == ContentType.Custom)
            return;
        if (_contentType > ContentType.Autocorrected)
            _lineType = LineType.SingleLine;
        (_inputType, _keyboardType, _characterValidation) = _contentType switch
        {
            ContentType.Autocorrected => (InputType.AutoCorrect, 0, CharacterValidation.None),
            ContentType.IntegerNumber => (InputType.Standard, 4, CharacterValidation.Integer),
            ContentType.DecimalNumber => (InputType.Standard, 2, CharacterValidation.Decimal),
            ContentType.Alphanumeric => (InputType.Standard, 1, CharacterValidation.Alphanumeric),
            ContentType.Name => (InputType.Standard, 6, CharacterValidation.Name),
            ContentType.EmailAddress => (InputType.Standard, 7, CharacterValidation.EmailAddress),
            ContentType.Password => (InputType.Password, 0, CharacterValidation.None),
            ContentType.Pin => (InputType.Password, 4, CharacterValidation.Integer),
            _ => (InputType.Standard, 0, CharacterValidation.None),
        };
        UpdateLabel();
    }

    /// <summary>A single line doesn't wrap, several do. Tags that the player types are plain text.</summary>
    private void ApplyOverflow()
    {
        if (!_textComponent.Exists())
            return;
        _textComponent.Wraps = multiLine;
        _textComponent.HasTags = false;
    }
}

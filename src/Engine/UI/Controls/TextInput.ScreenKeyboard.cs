using System.Text;

namespace Engine;

// On a device with an on-screen keyboard, that keyboard edits the text and the field copies it each frame.
public partial class TextInput
{
    private const char EndOfText = '\u0003';

    /// <summary>Set while the on-screen keyboard is open for this field.</summary>
    private IScreenKeyboard? _keyboard;

    /// <summary>
    /// The field shows text and caret instead of an input line of the on-screen keyboard. Always true with a physical
    /// keyboard.
    /// </summary>
    [Authored]
    public bool shouldHideMobileInput
    {
        get => field || InPlaceEditing;
        set;
    }

    public static bool InPlaceEditing => App.ScreenKeyboard == null;

    private void OpenKeyboard(IScreenKeyboard keyboard)
    {
        _keyboard = keyboard;
        keyboard.Open(
            new(
                _text,
                _keyboardType,
                Corrects: _inputType == InputType.AutoCorrect,
                multiLine,
                IsSecure: _inputType == InputType.Password,
                shouldHideMobileInput
            )
        );
    }

    private void CloseKeyboard()
    {
        _keyboard?.Close();
        _keyboard = null;
    }

    private void FollowKeyboard(IScreenKeyboard keyboard)
    {
        if (keyboard.State is IScreenKeyboard.Status.Done or IScreenKeyboard.Status.Canceled)
        {
            wasCanceled = keyboard.State == IScreenKeyboard.Status.Canceled;
            if (!readOnly)
                text = keyboard.Text;
            Finish();
        }
        else if (keyboard.Text == _text)
            UpdateCaretFromKeyboard(keyboard);
        else if (readOnly)
            keyboard.Text = _text;
        else
            TakeText(keyboard);
    }

    private void TakeText(IScreenKeyboard keyboard)
    {
        (string typed, bool isSubmitted) = Filter(keyboard.Text);
        _text = Clean(Cut(typed, _characterLimit > 0 ? _characterLimit : MaxTextLength));
        _anchor = _focus = IsRightToLeft ? 0 : _text.Length;
        UpdateCaretFromKeyboard(keyboard);
        if (keyboard.Text != _text)
            keyboard.Text = _text;
        SendOnValueChangedAndUpdateLabel();
        if (isSubmitted)
            Finish();
    }

    /// <summary>The characters that this field accepts, up to a line break that submits the text.</summary>
    private (string Text, bool IsSubmitted) Filter(string typed)
    {
        StringBuilder taken = new();
        foreach (char key in Cut(typed, MaxTextLength))
        {
            char ch = key is '\r' or EndOfText ? '\n' : key;
            if (IsValidated)
                ch = Accept(taken.ToString(), taken.Length, ch);
            if (ch == '\n' && _lineType == LineType.MultiLineSubmit)
                return (taken.ToString(), true);
            if (ch != '\0' && (multiLine || ch is not ('\n' or '\t')))
                taken.Append(ch);
        }
        return (taken.ToString(), false);
    }

    private void UpdateCaretFromKeyboard(IScreenKeyboard keyboard)
    {
        if (keyboard.Selection is not var (start, length))
            return;
        (int, int) places = (Math.Clamp(start, 0, _text.Length), Math.Clamp(start + length, 0, _text.Length));
        if (places == (_anchor, _focus))
            return;
        (_anchor, _focus) = places;
        UpdateLabel();
    }
}

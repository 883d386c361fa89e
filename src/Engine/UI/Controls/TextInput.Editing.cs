/*
 * Turns pointer events, key presses and calls from code into changes of _text and of the selection
 * between _anchor and _focus. ActivateInputField usually just sets a flag, which a later step of
 * the frame answers with Activate; that takes the keys and remembers the text. OnKeys hands each
 * event to KeyPressed, and characters pass through Append, Accept, Insert and Clean. Return,
 * Escape or deselection end in DeactivateInputField, which restores the text if cancelled and then
 * reports the result. Both positions are indexes into _text and must stay within 0 and its length.
 */
using System.Globalization;

namespace Engine;

public partial class TextInput
{
    private const string WordSeparators = " .,\t\r\n";

    // The selection reaches from the anchor to the focus, where the caret is.
    private int _anchor;
    private int _focus;
    /// <summary>
    /// The first half of a surrogate pair, waiting for the second; '\0' if there is none.
    /// </summary>
    private char _firstHalf;
    private bool _shouldActivate;
    /// <summary>
    /// Set by the first pressed look and cleared by DeactivateInputField.
    /// </summary>
    private bool _looksFocused;
    /// <summary>
    /// The text when editing began, which cancelling brings back.
    /// </summary>
    private string _originalText = "";

    protected enum EditState
    {
        /// <summary>
        /// Finish makes OnKeys end the edit and drop the remaining events of its list.
        /// </summary>
        Continue,
        Finish,
    }

    public bool isFocused { get; private set; }

    /// <summary>The last edit was cancelled, which restored the previous text.</summary>
    public bool wasCanceled { get; private set; }

    /// <summary>The last edit was ended by Return, not by losing the focus.</summary>
    public bool wasSubmitted { get; private set; }

    public int caretPosition
    {
        get => _focus;
        // Setting both ends to the same value removes the selection.
        set => selectionAnchorPosition = selectionFocusPosition = value;
    }

    public int selectionAnchorPosition
    {
        get => _anchor;
        set
        {
            // Out-of-range values are clamped, so -1 becomes 0. Unlike MoveTo, this marks the
            // caret but doesn't update the label.
            _anchor = Math.Clamp(value, 0, _text.Length);
            MarkCaret();
        }
    }

    public int selectionFocusPosition
    {
        get => _focus;
        set
        {
            _focus = Math.Clamp(value, 0, _text.Length);
            MarkCaret();
        }
    }

    public bool hasSelection => _anchor != _focus;

    public override PointerPhase Phases =>
        base.Phases
        | PointerPhase.Click
        | PointerPhase.Submit
        | PointerPhase.BeginDrag
        | PointerPhase.Drag
        | PointerPhase.EndDrag;

    /// <summary>Starts editing at the end of this frame.</summary>
    public void ActivateInputField()
    {
        // A request that can't be met now is dropped, not kept for later.
        if (!_textComponent.Exists() || !Object.IsActiveInTree || !IsEnabled || !IsInteractable)
            return;
        // A hidden keyboard is opened again directly. Activate doesn't run on this path, so the
        // original text and the selection stay.
        if (_keyboard is { State: IScreenKeyboard.Status.Hidden })
            OpenKeyboard(_keyboard);
        else
            _shouldActivate = true;
    }

    public void DeactivateInputField()
    {
        // Also withdraws an activation still waiting for the end of the frame, even if the field
        // isn't focused yet.
        _shouldActivate = false;
        if (!isFocused)
            return;
        // Cleared before the events below, so that a handler that deactivates the field again
        // returns early.
        isFocused = _looksFocused = false;
        // Another field may have taken over the keys already, and must keep them.
        if (Keys.Typist == this)
            Keys.Typist = null;
        CloseKeyboard();
        if (placeholder.Exists())
            placeholder.IsEnabled = _text.Length == 0;
        if (_textComponent.Exists() && IsInteractable)
        {
            // The old text must be back before SendOnSubmit, which is called for a cancelled edit
            // too. Handlers can tell the cases apart by wasCanceled and wasSubmitted.
            if (wasCanceled)
                text = _originalText;
            _anchor = _focus = 0;
            SendOnSubmit();
        }
        UpdateLabel();
        MarkCaret();
        Refresh(always: true);
    }

    public void SelectAll()
    {
        // The caret is at the start, so Shift+Right shrinks the selection from the left: in "abc"
        // it then reaches from 1 to 3.
        _anchor = _text.Length;
        _focus = 0;
        MarkCaret();
    }

    public void MoveTextStart(bool shift) => MoveTo(0, shift);

    public void MoveTextEnd(bool shift) => MoveTo(_text.Length, shift);

    /// <summary>Inserts a text at the caret, as if typed.</summary>
    public void Append(string input)
    {
        // Without this, a line break of two characters would become two, since a single '\r' is
        // turned into '\n' below.
        foreach (char ch in input.Replace("\r\n", "\n"))
        {
            if (ch is >= ' ' or '\t' or '\r' or '\n')
                Append(ch);
        }
    }

    /// <summary>A single-line field rejects tabs and line breaks, even when pasted.</summary>
    public void Append(char input)
    {
        if (!multiLine && (input is '\t' or '\r' or '\n'))
            return;
        if (input == '\r')
            input = '\n';
        if (readOnly || !InPlaceEditing || _text.Length >= MaxTextLength)
            return;
        // Accept can replace the character, or reject it with '\0'. It gets the start of the
        // selection, because that is where the character will be inserted.
        if (Accept(_text, Math.Min(_anchor, _focus), input) is not '\0' and var ch)
            Insert(ch);
    }

    public override void Pointer(PointerEvent e, PointerPhase phase)
    {
        // The first press focuses the field, which starts editing with everything selected.
        base.Pointer(e, phase);
        if (phase == PointerPhase.Submit && !isFocused)
            ActivateInputField();
        if (e.Button != 0 || !IsInteractable || !_textComponent.Exists())
            return;
        switch (phase)
        {
            case PointerPhase.Click:
                // In a field that is already focused this has no effect, as OnLateFrame then just
                // clears the flag.
                ActivateInputField();
                break;
            // Applies only once the field is focused. The press before that leaves the caret
            // alone, and Activate chooses the selection.
            case PointerPhase.Down when isFocused && InPlaceEditing:
                _anchor = _focus = CharacterAt(e.Position);
                UpdateLabel();
                e.Used = true;
                break;
            case PointerPhase.BeginDrag when InPlaceEditing:
                _dragged = e;
                break;
            case PointerPhase.Drag when _dragged != null && isFocused:
                // The anchor stays where the press put it, so the selection spans from there to
                // the pointer.
                _focus = CharacterAt(e.Position);
                MarkCaret();
                e.Used = true;
                break;
            case PointerPhase.EndDrag:
                _dragged = null;
                break;
        }
    }

    protected internal override void OnSelected() => ActivateInputField();

    protected internal override void OnDeselected() => DeactivateInputField();

    /// <summary>While it is edited the field is highlighted as if the pointer were over it.</summary>
    protected override void OnLook(ControlLook look, bool immediately)
    {
        // Once pressed, the field keeps the highlighted look whatever look is requested, until
        // editing ends. The first pressed look itself is still passed on.
        if (_looksFocused)
            look = ControlLook.Highlighted;
        else if (look == ControlLook.Pressed)
            _looksFocused = true;
        base.OnLook(look, immediately);
    }

    internal void OnKeys(List<KeyEvent> events)
    {
        if (!isFocused || events.Count == 0)
            return;
        for (int i = 0; i < events.Count; i++)
        {
            if (KeyPressed(events[i]) != EditState.Finish)
                continue;
            // Events after the one that finished the edit are not handled.
            Finish();
            break;
        }
        // One update after the whole list covers changes that don't update the label themselves,
        // such as an inserted character or a collapsed selection.
        UpdateLabel();
    }

    /// <summary>Handles a key press.</summary>
    protected virtual EditState KeyPressed(KeyEvent e)
    {
        KeyModifiers command = OperatingSystem.IsMacOS() ? KeyModifiers.Command : KeyModifiers.Control;
        bool ctrl = (e.Modifiers & command) != 0;
        bool shift = (e.Modifiers & KeyModifiers.Shift) != 0;
        // Shortcuts need the command key alone. On Windows, AltGr arrives as Control plus Alt, so
        // a character typed with it isn't taken for a shortcut.
        bool isAlone = ctrl && !shift && (e.Modifiers & KeyModifiers.Alt) == 0;
        switch (isAlone ? Keys.ForShortcut(e.Key) : e.Key)
        {
            case Key.Backspace:
                Backspace();
                return EditState.Continue;
            case Key.Delete:
                ForwardSpace();
                return EditState.Continue;
            case Key.Home:
                MoveTextStart(shift);
                return EditState.Continue;
            case Key.End:
                MoveTextEnd(shift);
                return EditState.Continue;
            case Key.A when isAlone:
                SelectAll();
                return EditState.Continue;
            case Key.C when isAlone:
                Copy();
                return EditState.Continue;
            case Key.V when isAlone:
                Append(clipboard);
                return EditState.Continue;
            case Key.X when isAlone:
                // Copying must come first, as deleting collapses the selection.
                Copy();
                Delete();
                SendOnValueChangedAndUpdateLabel();
                return EditState.Continue;
            case Key.Left:
                MoveLeft(shift, ctrl);
                return EditState.Continue;
            case Key.Right:
                MoveRight(shift, ctrl);
                return EditState.Continue;
            case Key.Up:
                MoveUp(shift);
                return EditState.Continue;
            case Key.Down:
                MoveDown(shift);
                return EditState.Continue;
            case Key.Return or Key.KeypadEnter:
                // Only this line type takes Return as a line break. The others finish the edit,
                // even if they allow several lines.
                if (_lineType != LineType.MultiLineNewline)
                    return EditState.Finish;
                Append('\n');
                return EditState.Continue;
            case Key.Escape:
                // Must be set before Finish runs, which derives wasSubmitted from it.
                wasCanceled = true;
                return EditState.Finish;
            case Key.Tab when multiLine:
                Append('\t');
                return EditState.Continue;
        }
        // Leaves out control characters, including 127, which is Delete.
        if (e.Character >= ' ' && e.Character != 127 && IsInFont(e.Character))
            Append(e.Character);
        return EditState.Continue;
    }

    /// <summary>
    /// A character without a glyph would be displayed as an empty box. Surrogate pairs are tested as a whole.
    /// </summary>
    private bool IsInFont(char ch)
    {
        // A first half can't be judged alone, so it passes here and the pair is tested when the
        // second half arrives.
        if (!_textComponent.Exists() || char.IsHighSurrogate(ch))
            return true;
        if (!char.IsLowSurrogate(ch))
            return _textComponent.Font.Has(ch);
        // Insert has stored the first half by now. A second half without one is refused.
        return _firstHalf != '\0' && _textComponent.Font.Has(char.ConvertToUtf32(_firstHalf, ch));
    }

    /// <summary>
    /// Works in both directions: an anchor of 5 and a focus of 2 give the characters 2 to 4.
    /// </summary>
    public string GetSelectedString() => _text[Math.Min(_anchor, _focus)..Math.Max(_anchor, _focus)];

    protected void MoveLeft(bool shift, bool ctrl)
    {
        // Without shift, a selection collapses to its left edge and the caret goes no further.
        // MoveRight does the same with the right edge.
        if (hasSelection && !shift)
            _anchor = _focus = Math.Min(_anchor, _focus);
        else
            MoveTo(ctrl ? FindPreviousWordStart() : Step(_focus, -1), shift);
    }

    protected void MoveRight(bool shift, bool ctrl)
    {
        if (hasSelection && !shift)
            _anchor = _focus = Math.Max(_anchor, _focus);
        else
            MoveTo(ctrl ? FindNextWordStart() : Step(_focus, 1), shift);
    }

    protected void MoveUp(bool shift, bool goToFirstChar = true)
    {
        // The selection collapses to its start first, so the move counts from the line of its
        // start, not from that of the focus.
        if (hasSelection && !shift)
            _anchor = _focus = Math.Min(_anchor, _focus);
        MoveTo(multiLine ? LineUp(goToFirstChar) : 0, shift);
    }

    protected void MoveDown(bool shift, bool goToLastChar = true)
    {
        if (hasSelection && !shift)
            _anchor = _focus = Math.Max(_anchor, _focus);
        // A single line has no line below, so the caret goes to the end of the text, just as
        // MoveUp takes it to the start.
        MoveTo(multiLine ? LineDown(goToLastChar) : _text.Length, shift);
    }

    private void Activate()
    {
        Pointers.Focus = Object;
        // With a screen keyboard the caret goes to the end and nothing is selected, otherwise
        // typing replaces the whole text.
        if (App.ScreenKeyboard is { } keyboard)
        {
            OpenKeyboard(keyboard);
            MoveTextEnd(false);
        }
        else
            SelectAll();
        // Must be set before SetCaretVisible, because MarkCaret creates no caret for a field
        // without focus.
        isFocused = true;
        Keys.Typist = this;
        _originalText = _text;
        wasCanceled = wasSubmitted = false;
        _firstHalf = '\0';
        SetCaretVisible();
        UpdateLabel();
    }

    /// <summary>The player has submitted or cancelled.</summary>
    private void Finish()
    {
        // Set before deactivating, so that submit handlers see it. If the field just loses the
        // focus, this method isn't called and both flags stay false as set by Activate.
        wasSubmitted = !wasCanceled;
        DeactivateInputField();
    }

    private void MoveTo(int place, bool shift)
    {
        _focus = Math.Clamp(place, 0, _text.Length);
        // With shift the anchor stays behind, which creates or changes the selection.
        if (!shift)
            _anchor = _focus;
        UpdateLabel();
    }

    /// <summary>
    /// The text of a password field is kept off the clipboard.
    /// </summary>
    private void Copy() => clipboard = _inputType == InputType.Password ? "" : GetSelectedString();

    private void Insert(char ch)
    {
        // The halves of a surrogate pair are inserted together or not at all.
        if (char.IsHighSurrogate(ch))
        {
            // Nothing changes in the text until the second half arrives.
            _firstHalf = ch;
            return;
        }
        string typed = ch.ToString();
        if (char.IsLowSurrogate(ch))
        {
            if (_firstHalf == '\0')
                return;
            typed = $"{_firstHalf}{ch}";
        }
        _firstHalf = '\0';
        // The selection goes first, so that its room counts towards the limit. A surrogate pair
        // counts as two: with a limit of 10 and 9 characters left, it is refused.
        Delete();
        if (_characterLimit > 0 && _text.Length + typed.Length > _characterLimit)
            return;
        _text = _text.Insert(_anchor, typed);
        _focus = _anchor += typed.Length;
        string clean = Clean(_text);
        if (clean != _text)
        {
            // Cleaning may shorten the text before the caret, so that part is cleaned on its own
            // to find the new place. If it shrinks from 5 characters to 4, the caret goes to 4.
            _anchor = _focus = Math.Min(Clean(_text[.._anchor]).Length, clean.Length);
            _text = clean;
        }
        SendOnValueChanged();
    }

    private void Delete()
    {
        // Raises no event; callers report the change, so that replacing a selection by a character
        // is reported once.
        if (readOnly || !hasSelection)
            return;
        (int low, int high) = (Math.Min(_anchor, _focus), Math.Max(_anchor, _focus));
        _text = _text.Remove(low, high - low);
        _anchor = _focus = low;
    }

    private void Backspace() => DeleteTowards(-1);

    private void ForwardSpace() => DeleteTowards(1);

    private void DeleteTowards(int side)
    {
        if (readOnly)
            return;
        if (!hasSelection)
        {
            // Selects the neighbouring character, so that Delete handles both cases. With an emoji
            // at 3 and 4 and the caret at 5, Backspace selects from 3 to 5.
            _focus = Step(_anchor, side);
            // The accents of a letter are removed one by one, as they were typed.
            if (_focus < _anchor && char.IsLetter(_text[_focus]))
                _focus = _anchor - 1;
        }
        // Still empty at the start or end of the text, where there is nothing to delete in that
        // direction.
        if (!hasSelection)
            return;
        Delete();
        SendOnValueChangedAndUpdateLabel();
    }

    /// <summary>
    /// The next or previous position, or this one for a side of 0. Never inside an emoji or an accented letter that
    /// consists of several characters.
    /// </summary>
    private int Step(int from, int side)
    {
        int to = Math.Clamp(from + side, 0, _text.Length);
        (int start, int end) = (0, 0);
        // Boundaries can only be found by walking from the start. If an emoji fills 1 and 2 in a
        // text of 4 characters, they are 0, 1, 3 and 4.
        while (end < to)
        {
            start = end;
            end += StringInfo.GetNextTextElementLength(_text.AsSpan(end));
        }
        // A target inside a character goes to its start when moving back, else to its end. With
        // those boundaries, 3 with a side of -1 gives 1, while 1 with a side of 1, or 2 with a
        // side of 0, gives 3.
        return end > to && side < 0 ? start : end;
    }

    /// <summary>
    /// The character just before the caret is left out of the search, so that a separator there
    /// doesn't stop the move. In "one two", 7 leads to 4 and 4 leads to 0.
    /// </summary>
    private int FindPreviousWordStart() =>
        _focus < 2 ? 0 : _text.AsSpan(0, _focus - 1).LastIndexOfAny(WordSeparators) + 1;

    private int FindNextWordStart()
    {
        if (_focus + 1 >= _text.Length)
            return _text.Length;
        // Finds the next separator after the current character and goes behind it. In "one two", 0
        // leads to 0 + 1 + 2 + 1 = 4, and 4 leads to the end, as no separator follows.
        int next = _text.AsSpan(_focus + 1).IndexOfAny(WordSeparators);
        return next < 0 ? _text.Length : _focus + 1 + next + 1;
    }
}

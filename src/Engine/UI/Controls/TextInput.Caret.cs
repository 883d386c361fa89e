/*
 * Keeps the caret, the selection highlight and the visible part of an edited text in step with
 * each other. _layout measures the whole text, while the layout of the text component covers a
 * window that starts at _drawStart, so a text position minus _drawStart is a position in the shown
 * layout. OnLateFrame does the work of a frame: delayed activation, a changed size, scrolling
 * during a drag and blinking. MarkCaret requests a redraw, and DrawCaret adds the quads. LineUp,
 * LineDown and ShowCaretPlace read _layout, so LayOut must have run for the current text before
 * them.
 */
using System.Numerics;

namespace Engine;

public partial class TextInput
{
    private const float HorizontalScrollSeconds = 0.05f;
    private const float VerticalScrollSeconds = 0.1f;

    /// <summary>Tolerance for characters that are next to each other.</summary>
    private const float Touching = 0.1f;

    // The layout of the whole text as if the rectangle had no limits; the text component shows a part of it.
    private readonly TextLayout _layout = new();
    /// <summary>
    /// The shown window as indexes into _text: _drawStart is its first character, _drawEnd the
    /// position after its last.
    /// </summary>
    private int _drawStart;
    private int _drawEnd;
    private InputCaret? _caret;
    private bool _isCaretVisible;
    private double _blinkStart;
    /// <summary>
    /// Kept from BeginDrag to EndDrag, so that OnLateFrame can go on scrolling while the pointer
    /// rests outside the rectangle.
    /// </summary>
    private PointerEvent? _dragged;
    private double _nextScroll;
    private Vector2 _room;

    /// <summary>Blinks per second; 0 disables blinking.</summary>
    [Authored]
    public float caretBlinkRate { get; set; } = 0.85f;

    [Authored]
    public int caretWidth
    {
        get;
        set
        {
            field = value;
            MarkCaret();
        }
    } = 1;

    /// <summary>That of the text, unless <see cref="customCaretColor"/> is set.</summary>
    [Authored]
    public Color caretColor
    {
        // A color that was set stays stored while that of the text is in use, and applies again
        // once customCaretColor is true.
        get => customCaretColor || !_textComponent.Exists() ? field : _textComponent.Color;
        set
        {
            field = value;
            MarkCaret();
        }
    } = new(50 / 255f, 50 / 255f, 50 / 255f);

    [Authored]
    public bool customCaretColor
    {
        get;
        set
        {
            field = value;
            MarkCaret();
        }
    }

    [Authored]
    public Color selectionColor
    {
        get;
        set
        {
            field = value;
            MarkCaret();
        }
    } = new(168 / 255f, 206 / 255f, 1, 192 / 255f);

    protected override void OnLateFrame()
    {
        if (_shouldActivate)
        {
            // Cleared even if the field is already focused, so that a click into a field being
            // edited doesn't select everything again.
            _shouldActivate = false;
            if (!isFocused)
            {
                Activate();
                return;
            }
        }
        if (_keyboard != null)
            FollowKeyboard(_keyboard);
        if (!isFocused || !_textComponent.Exists())
            return;
        Vector2 room = _textComponent.Rect.Rect.Size;
        // How many characters fit depends on the size, so the label is updated again when the
        // rectangle has changed.
        if (room != _room)
        {
            _room = room;
            UpdateLabel();
        }
        if (_dragged != null && Clock.Real >= _nextScroll)
            ScrollTowards(_dragged.Position);
        // The caret shows during the first half of each period: a rate of 0.85 gives about 1.18
        // seconds, 0.59 of them visible. A rate of 0 or less gives a period of 0, which keeps it
        // visible.
        float period = caretBlinkRate > 0 ? 1 / caretBlinkRate : 0;
        bool isVisible = period <= 0 || (Clock.Real - _blinkStart) % period < period / 2;
        if (isVisible == _isCaretVisible)
            return;
        _isCaretVisible = isVisible;
        MarkCaret();
    }

    /// <summary>Draws the caret or selection in the visible part of the text.</summary>
    internal void DrawCaret(ShapeMesh m)
    {
        if (!isFocused || !shouldHideMobileInput || !_textComponent.Exists())
            return;
        TextLayout shown = _textComponent.Layout;
        if (shown.Lines.Count == 0)
            return;
        Rect rect = _textComponent.Rect.Rect;
        if (!hasSelection)
        {
            if (!_isCaretVisible)
                return;
            // Without a selection the anchor equals the focus, so either gives the caret's place.
            int at = Math.Max(0, _anchor - _drawStart);
            TextLine line = shown.Lines[shown.LineOf(at)];
            // Keeps the whole caret inside the rectangle: with a width of 100 and a caret of 1, x
            // is at most 99.
            float x = Math.Clamp(shown.X(at), 0, MathF.Max(0, rect.Width - caretWidth));
            Fill(m, rect, x, x + caretWidth, line, caretColor);
            return;
        }
        // Cuts the selection to the window and makes it relative to it. With a selection from 3 to
        // 12 and a window from 5 to 10, from is 0 and to is 5.
        int from = Math.Max(0, Math.Min(_anchor, _focus) - _drawStart);
        int to = Math.Min(Math.Max(_anchor, _focus), _drawEnd) - _drawStart;
        foreach (TextLine line in shown.Lines)
        {
            // With both directions in a line, the selected characters may not be next to each other.
            (float left, float right) = (0f, 0f);
            for (int i = Math.Max(from, line.Start); i < Math.Min(to, line.End); i++)
            {
                (float Left, float Right) one = shown.Extent(i);
                if (one.Left == one.Right)
                    continue;
                // Extends the current run if the character touches it on either side. The last
                // condition fails for the empty run at the start of a line, so the first character
                // begins its own run instead of joining one at x = 0.
                if (one.Left <= right + Touching && one.Right >= left - Touching && left < right)
                {
                    (left, right) = (MathF.Min(left, one.Left), MathF.Max(right, one.Right));
                    continue;
                }
                FillSelected(m, rect, left, right, line);
                (left, right) = one;
            }
            // The last run of a line has no successor that would draw it, so it is drawn here.
            // FillSelected skips it if it is empty.
            FillSelected(m, rect, left, right, line);
        }
    }

    private void FillSelected(ShapeMesh m, Rect rect, float left, float right, TextLine line)
    {
        (left, right) = (MathF.Max(left, 0), MathF.Min(right, rect.Width));
        if (left < right)
            Fill(m, rect, left, right, line, selectionColor);
    }

    private static void Fill(ShapeMesh m, Rect rect, float left, float right, TextLine line, Color color)
    {
        // Lines are measured downwards from the top of the rectangle, but y grows upwards in the
        // mesh, hence the subtraction.
        float top = rect.Top - line.Top;
        float bottom = top - line.Height;
        (left, right) = (rect.X + left, rect.X + right);
        m.AddQuad(new(left, bottom), new(left, top), new(right, top), new(right, bottom), color);
    }

    private void SetCaretVisible()
    {
        _isCaretVisible = true;
        // Restarts the period, so that the caret stays visible for its first half after this call.
        _blinkStart = Clock.Real;
        MarkCaret();
    }

    private void MarkCaret()
    {
        if (!_caret.Exists())
        {
            // The caret object is created on first need, and not for a field without focus. Once
            // it exists it is notified in either case, which also lets it vanish when the focus is
            // lost.
            if (!isFocused || !_textComponent.Exists())
                return;
            _caret = InputCaret.Beside(_textComponent, this);
        }
        _caret.Changed();
    }

    /// <summary>Creates the layout in the same way as the text component, and returns its size.</summary>
    private Vector2 LayOut(string processed, float width)
    {
        // Tags are off so that typed markup counts as plain characters.
        _layout.Shape(processed, _textComponent!.Format with { HasTags = false });
        Vector2 size = _layout.Break(width, 1);
        _layout.Arrange(new(width, size.Y), Align.UpperLeft);
        return size;
    }

    private int CharacterAt(Vector2 screen)
    {
        UiRect rect = _textComponent!.Rect;
        Vector2 point = rect.FromScreen(screen) - rect.Rect.Min;
        TextLayout shown = _textComponent.Layout;
        // The layout counts y from the top, so the point is flipped. Its result is relative to the
        // window; Step with a side of 0 then moves a position inside an emoji to the end of it.
        int at = shown.CharacterAt(new(point.X, rect.Rect.Height - point.Y));
        return Step(Math.Clamp(_drawStart + at, 0, _text.Length), 0);
    }

    /// <summary>Scrolls while the selection is dragged beyond the rectangle.</summary>
    private void ScrollTowards(Vector2 screen)
    {
        UiRect rect = _textComponent!.Rect;
        if (rect.Contains(screen))
            return;
        (Vector2 point, Rect area) = (rect.FromScreen(screen), rect.Rect);
        // A single line scrolls only sideways and several lines only up or down. Moving with shift
        // pressed takes the focus along and leaves the anchor, so the selection grows with the
        // scrolling.
        if (!multiLine && point.X < area.X)
            MoveLeft(true, false);
        else if (!multiLine && point.X > area.Right)
            MoveRight(true, false);
        else if (multiLine && point.Y > area.Top)
            MoveUp(true);
        else if (multiLine && point.Y < area.Y)
            MoveDown(true);
        // Limits the speed to 20 characters or 10 lines a second, whatever the frame rate.
        _nextScroll = Clock.Real + (multiLine ? VerticalScrollSeconds : HorizontalScrollSeconds);
    }

    private int LineUp(bool goToFirstChar)
    {
        int line = _layout.LineOf(_focus);
        if (line <= 0)
            return goToFirstChar ? 0 : _focus;
        return Below(_layout.Lines[line - 1].Start, LineEnd(line - 1));
    }

    private int LineDown(bool goToLastChar)
    {
        int line = _layout.LineOf(_focus);
        if (line >= _layout.Lines.Count - 1)
            return goToLastChar ? _text.Length : _focus;
        return Below(_layout.Lines[line + 1].Start, LineEnd(line + 1));
    }

    /// <summary>The first position in a line that is at or right of the focus's x coordinate.</summary>
    private int Below(int start, int end)
    {
        float x = _layout.X(_focus);
        // In right-to-left text x doesn't grow with the index, so the scan below can't be used and
        // the layout is asked for the character at that point.
        if (_layout.IsRightToLeft)
            return Step(_layout.CharacterAt(new(x, _layout.Lines[_layout.LineOf(start)].Top)), 0);
        for (int i = start; i < end; i++)
        {
            if (_layout.X(i) >= x)
                return Step(i, 0);
        }
        // The line is shorter than x, so the caret goes to its end.
        return end;
    }

    private int LineEnd(int line) =>
        line + 1 < _layout.Lines.Count ? _layout.Lines[line + 1].Start - 1 : _text.Length;

    /// <summary>Scrolls the visible part so that it contains a position and fills the rectangle.</summary>
    private void ShowCaretPlace(int place)
    {
        Rect room = _textComponent!.Rect.Rect;
        // The text may have become shorter since the window was last set.
        _drawEnd = Math.Min(_drawEnd, _text.Length);
        if (multiLine)
            ShowLines(place, room.Height);
        else
            ShowCharacters(place, room.Width);
        // The visible part must not start in the middle of a surrogate pair.
        _drawStart = Math.Min(Step(_drawStart, 0), _drawEnd);
    }

    private void ShowCharacters(int place, float room)
    {
        float width = 0f;
        // Beyond the right edge, or at it with text hidden on the left, the window is filled
        // backwards from the place. With characters 10 wide, a room of 100 and place 15, it spans
        // 5 to 15.
        if (place > _drawEnd || (place == _drawEnd && _drawStart > 0))
        {
            _drawEnd = _drawStart = place;
            while (_drawStart > 0 && width + _layout.Width(_drawStart - 1) <= room)
                width += _layout.Width(--_drawStart);
        }
        else
        {
            // Otherwise the window keeps its start, or moves it left to the place, and is filled
            // again from there.
            _drawEnd = _drawStart = Math.Min(_drawStart, place);
        }
        while (_drawEnd < _text.Length && width + _layout.Width(_drawEnd) <= room)
            width += _layout.Width(_drawEnd++);
    }

    private void ShowLines(int place, float room)
    {
        IReadOnlyList<TextLine> lines = _layout.Lines;
        float Bottom(int line) => lines[line].Top + lines[line].Height;
        int first,
            last;
        if (place > _drawEnd)
        {
            first = last = _layout.LineOf(place);
        }
        else
        {
            first = last = _layout.LineOf(Math.Min(_drawStart, place));
            while (last + 1 < lines.Count && Bottom(last + 1) - lines[first].Top <= room)
                last++;
        }
        // Also uses up room left below the end of the text, for example after lines were deleted.
        while (first > 0 && Bottom(last) - lines[first - 1].Top <= room)
            first--;
        (_drawStart, _drawEnd) = (lines[first].Start, LineEnd(last));
    }
}

using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Status = Engine.IScreenKeyboard.Status;

namespace Engine.Tests;

public class TextInputTests : AppTest
{
    private readonly TestDesktop _desktop = new() { Size = new(400, 200) };
    private readonly List<string> _told = [];
    private Field _field;
    private Text _text;
    private Image _hint;

    private sealed class Field : TextInput
    {
        public string Forbidden = "";
        public bool IsBackwards;

        protected override bool IsRightToLeft => IsBackwards;

        protected override string Clean(string text) => Forbidden == "" ? text : text.Replace(Forbidden, "");
    }

    private sealed class Keyboard : IScreenKeyboard
    {
        public IScreenKeyboard.Request Asked { get; private set; }
        public Status State { get; set; }
        public string Text { get; set; } = "";
        public (int Start, int Length)? Selection { get; set; }

        public void Open(IScreenKeyboard.Request request) =>
            (Asked, Text, State) = (request, request.Text, Status.Open);

        public void Close() => State = Status.Hidden;

        public void Write(string text)
        {
            Text = text;
            App.Frame(0.015f);
        }
    }

    public TextInputTests() => Begin(null);

    [MemberNotNull(nameof(_field), nameof(_text), nameof(_hint))]
    private void Begin(Keyboard? keyboard)
    {
        Start(new() { Desktop = _desktop, ScreenKeyboard = keyboard });
        SceneObject canvas = new("Canvas");
        canvas.Add<Canvas>();
        SceneObject box = Area(canvas, 20, 100, 200, 30);
        box.Add<Image>().Color = new(0.2f, 0.22f, 0.27f);
        _hint = Area(box, 0, 0, 10, 10).Add<Image>();
        _hint.IsTarget = false;
        _text = Area(box, 5, 0, 190, 30).Add<Text>();
        _text.Align = Align.MiddleLeft;
        _field = box.Add<Field>();
        _field.textComponent = _text;
        _field.placeholder = _hint;
        _field.onValueChanged.Add(t => _told.Add(t));
        _field.onEndEdit.Add(t => _told.Add("end " + t));
    }

    private static SceneObject Area(SceneObject parent, float x, float y, float width, float height)
    {
        SceneObject o = new("Area", parent);
        UiRect rect = o.Add<UiRect>();
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = Vector2.Zero;
        rect.AnchoredPosition = new(x, y);
        rect.Size = new(width, height);
        return o;
    }

    private void Type(string text)
    {
        _desktop.Type(text);
        App.Frame(0.015f);
    }

    private void Chord(Key with, Key key)
    {
        _desktop.Press(with);
        _desktop.Tap(key);
        _desktop.Release(with);
        App.Frame(0.015f);
    }

    [Theory]
    [InlineData(TextInput.ContentType.Standard, "a\r\nb\tc\0", "abc")]
    [InlineData(TextInput.ContentType.IntegerNumber, "-12", "-12")]
    [InlineData(TextInput.ContentType.IntegerNumber, "1-2a", "12")]
    [InlineData(TextInput.ContentType.DecimalNumber, "1.2.3", "1.23")]
    [InlineData(TextInput.ContentType.Name, "jOHN o'neil", "John O'neil")]
    [InlineData(TextInput.ContentType.Name, "a  b", "A B")]
    [InlineData(TextInput.ContentType.EmailAddress, "a..b@@c", "a.b@c")]
    public void Text_is_filtered_by_its_kind(TextInput.ContentType kind, string given, string kept)
    {
        _field.contentType = kind;
        _field.text = given;
        Assert.Equal(kept, _field.text);
    }

    [Fact]
    public void Text_from_right_to_left_is_edited_where_the_pointer_is()
    {
        _field.text = "שלום";
        _desktop.Click(new(100, 115));
        float left = _text.Layout.X(4),
            right = _text.Layout.X(0);
        Assert.True(left < right);
        _desktop.Click(new(25 + right - 1, 115));
        Assert.Equal(0, _field.caretPosition);
        _desktop.Click(new(25 + left + 1, 115));
        Assert.Equal(4, _field.caretPosition);

        Chord(Key.LeftControl, Key.A);
        ShapeMesh selection = new();
        _field.DrawCaret(selection);
        // One rectangle; an empty one is not drawn.
        Assert.Equal(4, selection.VertexCount);
    }

    [Fact]
    public void Typing_edits_in_place_until_return()
    {
        Assert.True(_hint.IsEnabled);
        _desktop.Click(new(100, 115));
        Assert.True(_field.isFocused);
        Type("abc");
        _desktop.Tap(Key.Left);
        _desktop.Tap(Key.Backspace);
        Type("😀");
        Assert.Equal("a😀c", _field.text);
        Assert.Equal(_field.text, _text.Value);
        Assert.False(_hint.IsEnabled);
        _desktop.Tap(Key.Backspace);
        Assert.Equal("ac", _field.text);

        Chord(Key.LeftControl, Key.A);
        Chord(Key.LeftControl, Key.X);
        Assert.Equal("ac", _desktop.Clipboard);
        Assert.Equal("", _field.text);
        _desktop.Clipboard = "one\r\n two.\tthree";
        Chord(Key.LeftControl, Key.V);
        Chord(Key.LeftControl, Key.Left);
        // No font has a glyph for the second character.
        Type("x\u0378");
        Assert.Equal("one two.xthree", _field.text);

        // Other programs press and release all keys of a shortcut at once.
        Chord(Key.LeftControl, Key.A);
        _desktop.Clipboard = "four";
        _desktop.Press(Key.LeftControl);
        _desktop.Press(Key.V);
        _desktop.Release(Key.LeftControl);
        _desktop.Release(Key.V);
        App.Frame(0.015f);
        Assert.Equal("four", _field.text);

        _told.Clear();
        _desktop.Press(Key.Return);
        App.Frame(0.015f);
        Assert.Equal(["end four"], _told);
        Assert.False(_field.isFocused);
        Assert.False(Keys.WentDown(Key.Return));
    }

    [Theory]
    [InlineData("😀", "")]
    [InlineData("👍🏽", "")]
    [InlineData("👨‍👩‍👧", "")]
    [InlineData("🇩🇪", "")]
    [InlineData("e\u0301", "e")]
    public void The_caret_is_never_inside_what_looks_like_one_character(string sign, string rest)
    {
        int end = 1 + sign.Length;
        _field.text = $"a{sign}b";
        _desktop.Click(new(100, 115));
        float left = 25 + _text.Layout.X(1),
            right = 25 + _text.Layout.X(end);
        _desktop.Click(new(right - 1, 115));
        Assert.Equal(end, _field.caretPosition);
        _desktop.Click(new(left + 1, 115));
        Assert.Equal(1, _field.caretPosition);

        Chord(Key.LeftShift, Key.Right);
        Assert.Equal(sign, _field.GetSelectedString());
        _desktop.Tap(Key.Right);
        _desktop.Tap(Key.Left);
        Assert.Equal(1, _field.caretPosition);
        _desktop.Tap(Key.Right);
        _desktop.Tap(Key.Backspace);
        Assert.Equal($"a{rest}b", _field.text);
    }

    [Fact]
    public void Escape_brings_the_old_text_back()
    {
        _field.text = "old";
        _desktop.Click(new(100, 115));
        Type("new");
        _told.Clear();
        _desktop.Press(Key.Escape);
        App.Frame(0.015f);
        Assert.Equal(["old", "end old"], _told);
        Assert.True(_field.wasCanceled);
        // The screen behind must not react to the Escape key that ended the edit.
        Assert.False(Keys.WentDown(Key.Escape));
    }

    [Fact]
    public void Limits_passwords_and_the_games_own_rules_hold_while_typing()
    {
        _field.characterLimit = 5;
        _field.Forbidden = "ab";
        _desktop.Click(new(100, 115));
        Type("1a");
        Type("b2");
        Assert.Equal("12", _field.text);
        Type("345678");
        Assert.Equal("12345", _field.text);
        Type("😀");
        Assert.Equal("12345", _field.text);

        _field.inputType = TextInput.InputType.Password;
        Assert.Equal("*****", _text.Value);
        Chord(Key.LeftControl, Key.A);
        Chord(Key.LeftControl, Key.C);
        Assert.Equal("", _desktop.Clipboard);
    }

    [Fact]
    public void An_on_screen_keyboard_does_the_typing_and_gets_back_what_the_field_kept()
    {
        Keyboard keyboard = new();
        Begin(keyboard);
        (_field.text, _field.Forbidden, _field.characterLimit) = ("ab", "#", 5);
        _field.inputType = TextInput.InputType.Password;
        _desktop.Click(new(100, 115));
        Assert.Equal(new("ab", 0, false, false, IsSecure: true, false), keyboard.Asked);
        Assert.Equal((2, false), (_field.caretPosition, _field.hasSelection));
        Type("x");
        Assert.Equal("ab", _field.text);

        keyboard.Write("ab#\ncdefg");
        Assert.Equal(("abcd", "abcd", 4), (_field.text, keyboard.Text, _field.caretPosition));
        _field.IsBackwards = true;
        keyboard.Write("abc");
        Assert.Equal(0, _field.caretPosition);
        keyboard.Selection = (1, 99);
        App.Frame(0.015f);
        Assert.Equal("bc", _field.GetSelectedString());

        _field.readOnly = true;
        keyboard.Write("no");
        Assert.Equal("abc", keyboard.Text);
        _field.text = "set";
        keyboard.Close();
        _desktop.Click(new(100, 115));
        Assert.Equal((Status.Open, "set"), (keyboard.State, keyboard.Text));
    }

    [Theory]
    [InlineData(Status.Done, "new", "new", true)]
    [InlineData(Status.Canceled, "new", "old", false)]
    [InlineData(Status.Open, "ne#w\rrest", "new", true)]
    public void An_on_screen_keyboard_ends_the_edit(Status state, string typed, string kept, bool isSubmitted)
    {
        Keyboard keyboard = new();
        Begin(keyboard);
        (_field.text, _field.Forbidden, _field.lineType) = ("old", "#", TextInput.LineType.MultiLineSubmit);
        _desktop.Click(new(100, 115));
        keyboard.State = state;
        keyboard.Write(typed);
        Assert.Equal("end " + kept, _told[^1]);
        Assert.Equal(
            (false, isSubmitted, Status.Hidden),
            (_field.isFocused, _field.wasSubmitted, keyboard.State)
        );
    }

    [Fact]
    public void A_long_line_follows_its_caret_and_a_pointer_selects()
    {
        _desktop.Click(new(100, 115));
        Type("The quick brown fox jumps over the lazy dog");
        Assert.EndsWith("lazy dog", _text.Value);
        Assert.DoesNotContain("quick", _text.Value);
        _desktop.Tap(Key.Home);
        Assert.StartsWith("The quick", _text.Value);
        Assert.DoesNotContain("lazy", _text.Value);

        _desktop.Move(new(26, 115));
        App.Frame(0.015f);
        _desktop.Press();
        App.Frame(0.015f);
        _desktop.Move(new(60, 115));
        App.Frame(0.015f);
        Assert.Equal("The", _field.GetSelectedString());

        // While the pointer is held beyond the end, the selection grows by itself.
        int before = _field.GetSelectedString().Length;
        _desktop.Move(new(300, 115));
        for (int i = 0; i < 70; i++)
            App.Frame(0.015f);
        Assert.InRange(_field.GetSelectedString().Length, before + 15, 43);
        _desktop.Release();
        App.Frame(0.015f);
        _desktop.Tap(Key.End);
    }

    [Fact]
    public void Several_lines_wrap_and_return_starts_one()
    {
        _text.Rect.Size = new(190, 90);
        _text.Align = Align.UpperLeft;
        _field.lineType = TextInput.LineType.MultiLineNewline;
        _desktop.Click(new(100, 115));
        Type("ab");
        _desktop.Tap(Key.Return);
        Type("cdef");
        Assert.Equal("ab\ncdef", _field.text);
        _desktop.Tap(Key.Up);
        Type("|");
        Assert.Equal("ab|\ncdef", _field.text);
        _desktop.Tap(Key.Down);
        _desktop.Tap(Key.Home);
        Assert.Equal(0, _field.caretPosition);

        // If there are more lines than fit, those around the caret are visible.
        for (int i = 0; i < 5; i++)
            _desktop.Tap(Key.Return);
        Assert.Contains("ab|", _text.Value);
        Assert.DoesNotContain("cdef", _text.Value);
        Chord(Key.LeftControl, Key.A);
        _desktop.Clipboard = "one\r\ntwo\rthree";
        Chord(Key.LeftControl, Key.V);
        Assert.Equal("one\ntwo\nthree", _field.text);
    }

    [Fact]
    public void A_layout_makes_the_field_as_large_as_its_text()
    {
        SceneObject box = _field.Object;
        box.Add<FitToContent>();
        _field.text = "Some words";
        App.Frame(0.015f);
        Vector2 size = UiRect.Of(box).Extent;
        Assert.Equal(MathF.Ceiling(_text.PreferredWidth), size.X);

        _field.lineType = TextInput.LineType.MultiLineNewline;
        _field.text = "Some\nwords";
        App.Frame(0.015f);
        Assert.InRange(UiRect.Of(box).Extent.Y, 1.9f * size.Y, 2.1f * size.Y);
    }
}

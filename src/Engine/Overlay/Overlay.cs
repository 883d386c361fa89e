using System.Numerics;

namespace Engine;

/// <summary>
/// An immediate-mode GUI for developers: components draw boxes, texts and buttons in each frame in <c>OnOverlay</c>,
/// above everything else, in window pixels from the top left. Colours, scale and style apply until the component's
/// call ends.
/// </summary>
public static partial class Overlay
{
    internal enum Kind
    {
        Box,
        Label,
        Button,
        Field,
        Slider,
    }

    internal record struct Element(Kind Kind, Rect Area, string Text)
    {
        public Color Color;
        public Color TextColor;
        public float Size;
        public Align Align;
        public int Caret;
        public float Part;
        public bool IsHot;
        public bool IsDown;
    }

    private static readonly object Typist = new();
    private static List<Element> _now = [];
    private static List<Element> _before = [];

    // The element under the pointer: the topmost one at its position in the last frame.
    private static Element? _hot;
    private static int _hotTwin;
    private static Element? _held;
    private static int _heldTwin;
    private static bool _isClick;
    private static bool _isDown;
    private static Vector2 _pointer;

    private static Component? _component;
    private static int _fields;
    private static (Component? Component, int Place) _edited;
    private static bool _isEditedShown;
    private static int _caret;

    /// <summary>Multiplied by the colours of everything drawn.</summary>
    public static Color Color { get; set; } = Color.White;

    /// <summary>The colour of labels and captions.</summary>
    public static Color TextColor { get; set; } = Color.White;

    /// <summary>Scales all following elements, including their positions and clickable areas.</summary>
    public static float Scale { get; set; } = 1;

    public static LabelStyle LabelStyle { get; set; } = LabelStyle.Default;

    /// <summary>
    /// Set while drawing a panel that needs all clicks: the UI below receives no pointer events until the panel is no longer
    /// drawn.
    /// </summary>
    public static bool IsModal { get; set; }

    /// <summary>A dark box with an optional caption at its top. Overlapping boxes get darker.</summary>
    public static void Box(Rect area, string text = "") => Add(Kind.Box, area, text);

    /// <summary>A text, centred on its position if the area has no size.</summary>
    public static void Label(Rect area, string text) => Add(Kind.Label, area, text);

    /// <summary>Returns true in the frame in which it was clicked.</summary>
    public static bool Button(Rect area, string text)
    {
        Element element = Add(Kind.Button, area, text);
        return _isClick && IsHeld(element);
    }

    /// <summary>Returns the edited text. Fields are identified by their order within their component.</summary>
    public static string TextField(Rect area, string text) => TextField(area, text, out _);

    /// <param name="isSubmitted">Whether Return was pressed in this frame, which also ends editing.</param>
    public static string TextField(Rect area, string text, out bool isSubmitted)
    {
        isSubmitted = false;
        (Component? _component, int) field = (_component, _fields++);
        ref Element element = ref Add(Kind.Field, area, text);
        if (_isClick && IsHeld(element))
        {
            _edited = field;
            _caret = text.Length;
            Pointers.Focus = null;
            Keys.Typist = Typist;
        }
        if (_edited != field || Keys.Typist != Typist)
            return text;
        _isEditedShown = true;
        foreach (KeyEvent e in Keys.Typed)
        {
            text = Edit(text, e);
            if (Keys.Typist == Typist)
                continue;
            isSubmitted = e.Key is Key.Return or Key.KeypadEnter;
            break;
        }
        element.Text = text;
        element.Caret = _caret = Math.Clamp(_caret, 0, text.Length);
        return text;
    }

    public static float Slider(Rect area, float value, float min, float max)
    {
        ref Element element = ref Add(Kind.Slider, area, "");
        if (IsHeld(element) && area.Width > 0)
            value = min + (max - min) * Math.Clamp((_pointer.X - element.Area.X) / element.Area.Width, 0, 1);
        element.Part = max > min ? Math.Clamp((value - min) / (max - min), 0, 1) : 0;
        return value;
    }

    /// <summary>
    /// Handles the mouse, in pixels from the lower left. Returns true while it is over an element of the overlay.
    /// </summary>
    internal static bool Takes(Vector2 position, int buttons, bool isTaken)
    {
        _isClick = false;
        _pointer = new(position.X, App.ScreenSize.Y - position.Y);
        bool wasDown = _isDown;
        _isDown = (buttons & 1) != 0;
        _hot = null;
        if (isTaken)
            return false;
        for (int i = _now.Count - 1; i >= 0 && _hot == null; i--)
        {
            if (_now[i].Kind < Kind.Button || !_now[i].Area.Contains(_pointer))
                continue;
            _hot = _now[i];
            _hotTwin = Twins(_now, _now[i], i);
        }
        if (_isDown && !wasDown)
        {
            (_held, _heldTwin) = (_hot, _hotTwin);
            if (Keys.Typist == Typist)
                Keys.Typist = null;
        }
        else if (!_isDown && wasDown)
        {
            _isClick = _held != null && _hot is { } hot && IsSame(hot, _held.Value) && _hotTwin == _heldTwin;
            if (!_isClick)
                _held = null;
        }
        else if (!_isDown)
        {
            _held = null;
        }
        return _hot != null || _held != null;
    }

    /// <summary>The elements of the last frame, from back to front.</summary>
    internal static IReadOnlyList<Element> Elements => _now;

    internal static void Reset()
    {
        _now.Clear();
        _before.Clear();
        _hot = _held = null;
        _isClick = _isDown = IsModal = false;
        _component = null;
        _edited = default;
    }

    internal static void Begin()
    {
        (_now, _before) = (_before, _now);
        _now.Clear();
        _isEditedShown = IsModal = false;
    }

    internal static void BeginPass(Component? component)
    {
        _component = component;
        _fields = 0;
        Color = TextColor = Color.White;
        Scale = 1;
        LabelStyle = LabelStyle.Default;
    }

    internal static void End()
    {
        BeginPass(null);
        _isClick = false;
        if (Keys.Typist == Typist && !_isEditedShown)
            Keys.Typist = null;
    }

    private static ref Element Add(Kind kind, Rect area, string text)
    {
        bool isLabel = kind == Kind.Label;
        Element element = new(
            kind,
            new Rect(area.X * Scale, area.Y * Scale, area.Width * Scale, area.Height * Scale),
            text
        )
        {
            Color = Color,
            TextColor = isLabel ? TextColor * LabelStyle.Color : TextColor,
            Size = (isLabel ? LabelStyle.Size : 13) * Scale,
            Align = isLabel ? LabelStyle.Align : Align.MiddleCenter,
            Caret = -1,
        };
        _now.Add(element);
        ref Element added = ref System.Runtime.InteropServices.CollectionsMarshal.AsSpan(_now)[^1];
        if (kind >= Kind.Button)
        {
            int twin = Twins(_now, element, _now.Count - 1);
            added.IsHot = _hot is { } hot && IsSame(hot, element) && _hotTwin == twin;
            added.IsDown = _held is { } held && IsSame(held, element) && _heldTwin == twin;
        }
        return ref added;
    }

    private static bool IsHeld(in Element element) => element.IsDown;

    private static bool IsSame(in Element a, in Element b) => a.Kind == b.Kind && a.Area == b.Area;

    /// <summary>The number of earlier elements with exactly the same area.</summary>
    private static int Twins(List<Element> elements, in Element element, int before)
    {
        int count = 0;
        for (int i = 0; i < before; i++)
        {
            if (IsSame(elements[i], element))
                count++;
        }
        return count;
    }

    private static string Edit(string text, KeyEvent e)
    {
        bool isCommand = (e.Modifiers & (KeyModifiers.Control | KeyModifiers.Command)) != 0;
        _caret = Math.Clamp(_caret, 0, text.Length);
        switch (isCommand ? Keys.ForShortcut(e.Key) : e.Key)
        {
            case Key.Return or Key.KeypadEnter or Key.Escape:
                Keys.Typist = null;
                return text;
            case Key.Left:
                _caret--;
                return text;
            case Key.Right:
                _caret++;
                return text;
            case Key.Home:
                _caret = 0;
                return text;
            case Key.End:
                _caret = text.Length;
                return text;
            case Key.Backspace when _caret > 0:
                return text.Remove(--_caret, 1);
            case Key.Delete when _caret < text.Length:
                return text.Remove(_caret, 1);
            case Key.C when isCommand:
                Keys.Clipboard = text;
                return text;
            case Key.V when isCommand:
                string pasted = Keys.Clipboard.ReplaceLineEndings(" ");
                text = text.Insert(_caret, pasted);
                _caret += pasted.Length;
                return text;
        }
        return e.Character < ' ' || e.Character == 127 ? text : text.Insert(_caret++, e.Character.ToString());
    }
}

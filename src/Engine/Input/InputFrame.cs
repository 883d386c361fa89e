using System.Numerics;

namespace Engine;

/// <summary>The position of a pointer and its pressed buttons (bit 0 left, 1 right, 2 middle).</summary>
public readonly record struct PointerSample(int Id, Vector2 Position, int Buttons = 0);

/// <summary>
/// The input since the last frame. The window reuses one instance for each poll: <see cref="Clear"/>, then the
/// pointers, the held keys and the pressed keys in order.
/// </summary>
public sealed class InputFrame
{
    private readonly bool[] _held = new bool[Enum.GetValues<Key>().Length];
    private readonly List<KeyEvent> _events = [];

    /// <summary>
    /// The modifiers for the next event. One that was pressed since the last frame counts even if it was released again,
    /// because some programs paste a text by a Ctrl+V that takes no time, as the clipboard history of Windows does.
    /// </summary>
    private KeyModifiers _modifiers;

    /// <summary>
    /// The mouse has the id 0, touches start at 1. Positions are in window pixels from the lower left.
    /// </summary>
    public List<PointerSample> Pointers { get; } = [];

    /// <summary>Relative mouse movement since the last poll, y up, also while the pointer is locked.</summary>
    public Vector2 Movement { get; set; }

    /// <summary>Movement of the mouse wheel, y up.</summary>
    public Vector2 Wheel { get; set; }

    /// <summary>
    /// The window has lost the focus since the last poll. The mouse buttons then count as released, but that is no click.
    /// </summary>
    public bool HasLostFocus { get; set; }

    /// <summary>
    /// The window doesn't have the focus or has only just got it, perhaps by a click that wasn't meant for the game.
    /// </summary>
    public bool LacksFocus { get; set; }

    public IReadOnlyList<KeyEvent> Events => _events;

    public void Clear()
    {
        Pointers.Clear();
        _events.Clear();
        Array.Clear(_held);
        _modifiers = KeyModifiers.None;
        Movement = Wheel = Vector2.Zero;
        HasLostFocus = LacksFocus = false;
    }

    public bool IsHeld(Key key) => (uint)key < (uint)_held.Length && _held[(int)key];

    public void Hold(Key key)
    {
        if ((uint)key < (uint)_held.Length)
            _held[(int)key] = true;
        _modifiers |= ToModifier(key);
    }

    /// <summary>
    /// A key was pressed or repeats. Held keys must be added first, because they include the modifiers.
    /// </summary>
    public void Press(Key key, bool isRepeat = false)
    {
        _modifiers |= ToModifier(key);
        _events.Add(new KeyEvent(key, '\0', _modifiers, isRepeat));
    }

    /// <summary>
    /// A character was typed. Window systems report keys and characters in two queues; the character is assigned to
    /// the first pressed key that can produce one and has none yet, which keeps "a, backspace" within one frame in
    /// order.
    /// </summary>
    public void Type(int codePoint)
    {
        if (codePoint is <= 0 or > 0x10FFFF or (>= 0xD800 and < 0xE000))
            return;
        if (codePoint >= 0x10000)
        {
            string pair = char.ConvertFromUtf32(codePoint);
            _events.Add(new KeyEvent(Key.None, pair[0], _modifiers));
            _events.Add(new KeyEvent(Key.None, pair[1], _modifiers));
            return;
        }
        for (int i = 0; i < _events.Count; i++)
        {
            if (_events[i].Character != '\0' || _events[i].Key is <= Key.None or > Key.KeypadAdd)
                continue;
            _events[i] = _events[i] with { Character = (char)codePoint };
            return;
        }
        _events.Add(new KeyEvent(Key.None, (char)codePoint, _modifiers));
    }

    private static KeyModifiers ToModifier(Key key) =>
        key switch
        {
            Key.LeftShift or Key.RightShift => KeyModifiers.Shift,
            Key.LeftControl or Key.RightControl => KeyModifiers.Control,
            Key.LeftAlt or Key.RightAlt => KeyModifiers.Alt,
            Key.LeftCommand or Key.RightCommand => KeyModifiers.Command,
            _ => KeyModifiers.None,
        };
}

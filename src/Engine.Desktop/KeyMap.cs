using Raylib_cs;
using static Raylib_cs.Raylib;

namespace Engine.Desktop;

/// <summary>Converts the keys of the window library.</summary>
internal static class KeyMap
{
    private static readonly Key[] Keys = Make();

    /// <summary>
    /// Adds the held keys, then the pressed ones in order. A key pressed and released between two polls appears only
    /// in the queue, and repeats must be queried key by key.
    /// </summary>
    public static void Read(InputFrame input, bool[] held)
    {
        for (int code = 32; code < Keys.Length; code++)
        {
            held[code] = Keys[code] != Key.None && IsKeyDown((KeyboardKey)code);
            if (held[code])
                input.Hold(Keys[code]);
        }
        for (int code; (code = GetKeyPressed()) != 0; )
            if (code < Keys.Length && Keys[code] != Key.None)
                input.Press(Keys[code]);
        for (int code = 32; code < Keys.Length; code++)
            if (held[code] && IsKeyPressedRepeat((KeyboardKey)code))
                input.Press(Keys[code], isRepeat: true);
        for (int typed; (typed = GetCharPressed()) != 0; )
            input.Type(typed);
    }

    /// <summary>The key with this character on an American keyboard.</summary>
    public static Key Convert(char character) => Keys[character];

    private static Key[] Make()
    {
        Key[] keys = new Key[349];
        for (int i = 0; i < 26; i++)
            keys[(int)KeyboardKey.A + i] = Key.A + i;
        for (int i = 0; i < 10; i++)
        {
            keys[(int)KeyboardKey.Zero + i] = Key.Digit0 + i;
            keys[(int)KeyboardKey.Kp0 + i] = Key.Keypad0 + i;
        }
        for (int i = 0; i < 12; i++)
            keys[(int)KeyboardKey.F1 + i] = Key.F1 + i;
        foreach (
            (KeyboardKey code, Key key) in new[]
            {
                (KeyboardKey.Space, Key.Space),
                (KeyboardKey.Apostrophe, Key.Apostrophe),
                (KeyboardKey.Comma, Key.Comma),
                (KeyboardKey.Minus, Key.Minus),
                (KeyboardKey.Period, Key.Period),
                (KeyboardKey.Slash, Key.Slash),
                (KeyboardKey.Semicolon, Key.Semicolon),
                (KeyboardKey.Equal, Key.Equal),
                (KeyboardKey.LeftBracket, Key.LeftBracket),
                (KeyboardKey.Backslash, Key.Backslash),
                (KeyboardKey.RightBracket, Key.RightBracket),
                (KeyboardKey.Grave, Key.Grave),
                (KeyboardKey.KpDecimal, Key.KeypadDecimal),
                (KeyboardKey.KpDivide, Key.KeypadDivide),
                (KeyboardKey.KpMultiply, Key.KeypadMultiply),
                (KeyboardKey.KpSubtract, Key.KeypadSubtract),
                (KeyboardKey.KpAdd, Key.KeypadAdd),
                (KeyboardKey.KpEnter, Key.KeypadEnter),
                (KeyboardKey.Enter, Key.Return),
                (KeyboardKey.Escape, Key.Escape),
                (KeyboardKey.Backspace, Key.Backspace),
                (KeyboardKey.Tab, Key.Tab),
                (KeyboardKey.Insert, Key.Insert),
                (KeyboardKey.Delete, Key.Delete),
                (KeyboardKey.Left, Key.Left),
                (KeyboardKey.Right, Key.Right),
                (KeyboardKey.Up, Key.Up),
                (KeyboardKey.Down, Key.Down),
                (KeyboardKey.PageUp, Key.PageUp),
                (KeyboardKey.PageDown, Key.PageDown),
                (KeyboardKey.Home, Key.Home),
                (KeyboardKey.End, Key.End),
                (KeyboardKey.LeftShift, Key.LeftShift),
                (KeyboardKey.RightShift, Key.RightShift),
                (KeyboardKey.LeftControl, Key.LeftControl),
                (KeyboardKey.RightControl, Key.RightControl),
                (KeyboardKey.LeftAlt, Key.LeftAlt),
                (KeyboardKey.RightAlt, Key.RightAlt),
                (KeyboardKey.LeftSuper, Key.LeftCommand),
                (KeyboardKey.RightSuper, Key.RightCommand),
                (KeyboardKey.CapsLock, Key.CapsLock),
                (KeyboardKey.PrintScreen, Key.PrintScreen),
                (KeyboardKey.Pause, Key.Pause),
                (KeyboardKey.KeyboardMenu, Key.Menu),
            }
        )
            keys[(int)code] = key;
        return keys;
    }
}

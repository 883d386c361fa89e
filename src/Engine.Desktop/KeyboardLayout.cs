using System.Text;

namespace Engine.Desktop;

/// <summary>Tells what the player's keyboard layout has on the keys, which the game names after an American one.</summary>
internal static unsafe class KeyboardLayout
{
    private const uint CoreKeyboard = 0x100;
    private const int MostGroups = 4;

    /// <summary>The X11 code of the key with scan code 0.</summary>
    private const int FirstCode = 8;
    private const int FirstUnicodeSymbol = 0x1000000;

    /// <summary>The last character of the Unicode blocks with Latin letters.</summary>
    private const char LastLatin = '\u024F';

    /// <summary>The rows of an American keyboard, with the scan code of their first key.</summary>
    private static readonly (int Code, string Keys)[] Rows =
    [
        (16, "QWERTYUIOP[]"),
        (30, "ASDFGHJKL;'"),
        (44, "ZXCVBNM,./"),
    ];

    /// <summary>
    /// The character on a key, a capital if it is a letter. Null if the layout has only letters of another script there:
    /// such keyboards also show the American ones.
    /// </summary>
    public static char? Find(Key key)
    {
        foreach ((int first, string keys) in Rows)
            for (int i = 0; i < keys.Length; i++)
                if (KeyMap.Convert(keys[i]) == key)
                    return DesktopSystem.Current.FindCharacter(first + i);
        return null;
    }

    /// <summary>The character as it is printed on a key. Null if it isn't Latin.</summary>
    public static char? Print(char character) =>
        character is > ' ' and <= LastLatin ? char.ToUpperInvariant(character) : null;

    /// <param name="scanCode">Tells the place of the key.</param>
    public static char? FindInX11(int scanCode)
    {
        if (X11.Display == 0)
            return null;
        byte code = (byte)(scanCode + FirstCode);
        byte* state = stackalloc byte[18];
        X11.XkbGetState(X11.Display, CoreKeyboard, state);
        // Players with two layouts may have a Latin one beside the active one.
        for (int i = 0; i < MostGroups; i++)
        {
            int symbol = (int)X11.XkbKeycodeToKeysym(X11.Display, code, (state[0] + i) % MostGroups, 0);
            if (Print(ToCharacter(symbol)) is { } character)
                return character;
        }
        return null;
    }

    /// <summary>
    /// The first 1024 symbols are the sets 1 to 4 of ISO 8859; of the others only those above 0x1000000 are characters.
    /// </summary>
    private static char ToCharacter(int symbol) =>
        symbol switch
        {
            >= FirstUnicodeSymbol and <= FirstUnicodeSymbol + char.MaxValue => (char)symbol,
            > 0 and < 0x100 => (char)symbol,
            >= 0x100 and < 0x400 => CodePagesEncodingProvider
                .Instance.GetEncoding(28591 + (symbol >> 8))!
                .GetString([(byte)symbol])[0],
            _ => '\0',
        };
}

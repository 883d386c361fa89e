using System.Text;

namespace Engine.Desktop;

/// <summary>Tells what the player's keyboard layout has on the keys, which the game names after an American one.</summary>
internal static unsafe class KeyboardLayout
{
    private const uint CoreKeyboard = 0x100;
    private const int MostGroups = 4;
    private const int FirstUnicodeSymbol = 0x1000000;

    /// <summary>The last character of the Unicode blocks with Latin letters.</summary>
    private const char LastLatin = '\u024F';

    /// <summary>The rows of an American keyboard, with the code of their first key.</summary>
    private static readonly (int Code, string Keys)[] Rows =
    [
        (24, "QWERTYUIOP[]"),
        (38, "ASDFGHJKL;'"),
        (52, "ZXCVBNM,./"),
    ];

    /// <summary>
    /// The character on a key, a capital if it is a letter. Null if the layout has only letters of another script there:
    /// such keyboards also show the American ones.
    /// </summary>
    public static char? Find(Key key)
    {
        if (X11.Display == 0)
            return null;
        foreach ((int first, string keys) in Rows)
            for (int i = 0; i < keys.Length; i++)
                if (KeyMap.Convert(keys[i]) == key)
                    return Find((byte)(first + i));
        return null;
    }

    private static char? Find(byte code)
    {
        byte* state = stackalloc byte[18];
        X11.XkbGetState(X11.Display, CoreKeyboard, state);
        // Players with two layouts may have a Latin one beside the active one.
        for (int i = 0; i < MostGroups; i++)
        {
            int symbol = (int)X11.XkbKeycodeToKeysym(X11.Display, code, (state[0] + i) % MostGroups, 0);
            if (ToCharacter(symbol) is > ' ' and <= LastLatin and var character)
                return char.ToUpperInvariant(character);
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

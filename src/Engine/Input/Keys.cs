namespace Engine;

/// <summary>The keyboard state. While a text field is edited it receives all keys exclusively.</summary>
public static class Keys
{
    /// <summary>More presses of a key aren't kept, because they would take effect noticeably late.</summary>
    private const int MostPresses = 3;

    private static readonly bool[] Now = new bool[Enum.GetValues<Key>().Length];
    private static readonly bool[] Before = new bool[Now.Length];

    /// <summary>
    /// Presses by key. Several may come during a long frame; then each of the next frames takes one.
    /// </summary>
    private static readonly int[] Presses = new int[Now.Length];
    private static readonly List<KeyEvent> Queue = [];
    private static bool _wasTyping;

    public static string Clipboard
    {
        get => App.Desktop?.Clipboard ?? _clipboard;
        set
        {
            _clipboard = value;
            if (App.Desktop is { } desktop)
                desktop.Clipboard = value;
        }
    }

    private static string _clipboard = "";

    /// <summary>The text field that is being edited; it reads <see cref="Typed"/>.</summary>
    internal static object? Typist { get; set; }

    internal static List<KeyEvent> Typed => Queue;

    // The key that ends an edit must not trigger something else in the same frame.
    private static bool IsTyping => _wasTyping || Typist != null;

    public static bool Held(Key key) => !IsTyping && Now[(int)key];

    /// <summary>Whether a key was pressed since the last frame, even if it was released again.</summary>
    public static bool WentDown(Key key) =>
        !IsTyping && (Presses[(int)key] > 0 || (Now[(int)key] && !Before[(int)key]));

    public static bool WentUp(Key key) =>
        !IsTyping && !Now[(int)key] && (Before[(int)key] || Presses[(int)key] > 0);

    /// <summary>
    /// Whether one of the Enter keys was pressed since the last frame and hasn't pressed a control yet.
    /// </summary>
    public static bool IsEntered => !IsEnterUsed && (WentDown(Key.Return) || WentDown(Key.KeypadEnter));

    /// <summary>The Enter key has pressed a control in this frame.</summary>
    internal static bool IsEnterUsed { get; set; }

    /// <summary>
    /// What is printed on a letter key. Keys are named after an American keyboard but recognized by their place, so
    /// that W A S D lie together on every one.
    /// </summary>
    public static char LetterOn(Key key) => App.Desktop?.FindCharacter(key) ?? (char)('A' + (key - Key.A));

    /// <summary>The key that counts for a shortcut such as Ctrl+A: these go by letter, not by place.</summary>
    internal static Key ForShortcut(Key key) =>
        App.Desktop?.FindCharacter(key) is >= 'A' and <= 'Z' and var letter ? Key.A + (letter - 'A') : key;

    internal static void Reset()
    {
        Array.Clear(Now);
        Array.Clear(Before);
        Array.Clear(Presses);
        Queue.Clear();
        Typist = null;
        _wasTyping = false;
        IsEnterUsed = false;
        _clipboard = "";
    }

    /// <param name="buttons">The mouse buttons that are held and count as keys.</param>
    internal static void Advance(InputFrame? frame, int buttons)
    {
        _wasTyping = Typist != null;
        IsEnterUsed = false;
        Array.Copy(Now, Before, Now.Length);
        for (int i = 0; i < Presses.Length; i++)
            Presses[i] = _wasTyping ? 0 : Math.Max(Presses[i] - 1, 0);
        Array.Clear(Now);
        Queue.Clear();
        if (frame == null)
            return;
        for (Key key = Key.None + 1; key < Key.MouseLeft; key++)
            Now[(int)key] = frame.IsHeld(key);
        for (int i = 0; i < 3; i++)
            Now[(int)Key.MouseLeft + i] = (buttons & (1 << i)) != 0;
        foreach (KeyEvent e in frame.Events)
        {
            Queue.Add(e);
            if (e.Key != Key.None && !e.IsRepeat)
                Presses[(int)e.Key] = Math.Min(Presses[(int)e.Key] + 1, MostPresses);
        }
    }
}

namespace Engine;

[Flags]
public enum KeyModifiers
{
    None = 0,
    Shift = 1,
    Control = 2,
    Alt = 4,
    Command = 8,
}

/// <summary>
/// A key press or repeat with the character that it typed. Either can be missing: arrow keys type nothing, and the
/// accent of a dead key arrives without a key. Surrogate pairs take two events.
/// </summary>
public readonly record struct KeyEvent(
    Key Key,
    char Character,
    KeyModifiers Modifiers,
    bool IsRepeat = false
);

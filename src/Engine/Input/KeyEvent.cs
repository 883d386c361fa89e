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
/// One press or repeat of a key with what it typed. Either may be missing: the arrow keys type nothing, and a
/// dead key's accent arrives without a key. Characters beyond the basic plane take two events.
/// </summary>
public readonly record struct KeyEvent(Key Key, char Character, KeyModifiers Modifiers);

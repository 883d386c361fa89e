namespace Engine;

/// <summary>
/// The lifecycle methods that a component can override, as flags. Those that a type doesn't override are never
/// called.
/// </summary>
[Flags]
internal enum Hook
{
    None = 0,
    Wake = 1 << 0,
    Enabled = 1 << 1,
    Start = 1 << 2,
    Step = 1 << 3,
    Frame = 1 << 4,
    LateFrame = 1 << 5,
    Disabled = 1 << 6,
    Destroyed = 1 << 7,
    Overlay = 1 << 8,
    Quit = 1 << 9,
    Paused = 1 << 10,
    ContactBegin = 1 << 11,
    ContactStay = 1 << 12,
    TriggerEnter = 1 << 13,
    TriggerStay = 1 << 14,
    TriggerExit = 1 << 15,
    RootMotion = 1 << 16,
    Hands = 1 << 17,
}

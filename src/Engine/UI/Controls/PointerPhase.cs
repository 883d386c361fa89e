namespace Engine;

/// <summary>The kinds of pointer events, as flags for the set that an element handles.</summary>
[Flags]
public enum PointerPhase
{
    None = 0,
    Enter = 1,
    Exit = 2,
    Down = 4,
    Up = 8,
    Click = 16,
    BeginDrag = 32,
    Drag = 64,
    EndDrag = 128,

    /// <summary>Return was pressed while the element had the focus.</summary>
    Submit = 256,

    /// <summary>The mouse wheel was turned over the element.</summary>
    Scroll = 512,
}

namespace Engine;

/// <summary>What a pointer can do to an element. As a set: what an element handles.</summary>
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

    /// <summary>The wheel turned over the element.</summary>
    Scroll = 512,
}

using System.Numerics;

namespace Engine;

/// <summary>
/// What one pointer does now. There is one live record a pointer: receivers keep it, read it in later frames and
/// may write it. The mouse is pointer 0, nothing is −1.
/// </summary>
public sealed class PointerEvent
{
    public int Id { get; set; }

    /// <summary>The button of the press: 0 left, 1 right, 2 middle.</summary>
    public int Button { get; set; }

    /// <summary>In window pixels from the lower left.</summary>
    public Vector2 Position { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>The way since the last frame.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>Turns of the wheel.</summary>
    public Vector2 Wheel { get; set; }

    /// <summary>The camera that saw the press.</summary>
    public Camera? PressCamera { get; set; }

    /// <summary>A receiver has dealt with the event for good.</summary>
    public bool Used { get; set; }

    /// <summary>The element under the pointer.</summary>
    public SceneObject? Over { get; internal set; }

    /// <summary>The object that took the press, until it is let go or a drag takes over.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The object that takes the drag; known from the press on.</summary>
    public SceneObject? Dragged { get; internal set; }

    public bool IsDragging { get; internal set; }

    internal SceneObject? Hovered;
    internal SceneObject? Clickable;
    internal bool IsDown;
    internal int Buttons;
    internal bool Seen;
}

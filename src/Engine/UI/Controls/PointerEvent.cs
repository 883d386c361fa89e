using System.Numerics;

namespace Engine;

/// <summary>
/// The state of a pointer. There is one instance per pointer, which handlers may keep, read in later frames and
/// modify. The mouse has the id 0; −1 means none.
/// </summary>
public sealed class PointerEvent
{
    public int Id { get; set; }

    /// <summary>The pressed button: 0 left, 1 right, 2 middle.</summary>
    public int Button { get; set; }

    /// <summary>In window pixels from the lower left.</summary>
    public Vector2 Position { get; set; }

    public Vector2 PressPosition { get; set; }

    /// <summary>Movement since the last frame.</summary>
    public Vector2 Delta { get; set; }

    /// <summary>Movement of the mouse wheel.</summary>
    public Vector2 Wheel { get; set; }

    /// <summary>The camera that was used for the press.</summary>
    public Camera? PressCamera { get; set; }

    /// <summary>Set by a handler that has consumed the event.</summary>
    public bool Used { get; set; }

    /// <summary>The element under the pointer.</summary>
    public SceneObject? Over { get; internal set; }

    /// <summary>The object that handles the press, until it is released or a drag starts.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The object that handles the drag; known from the press on.</summary>
    public SceneObject? Dragged { get; internal set; }

    public bool IsDragging { get; internal set; }

    internal SceneObject? Hovered;
    internal SceneObject? Clickable;
    internal bool IsDown;
    internal int Buttons;
    internal bool Seen;
}

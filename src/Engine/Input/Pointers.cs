using System.Numerics;

namespace Engine;

/// <summary>The mouse and the fingers: where they are, and what they do to the user interface.</summary>
public static class Pointers
{
    private static readonly InputFrame Input = new();

    /// <summary>Off: the interface gets no pointer events. The developer overlay still does.</summary>
    public static bool IsEnabled { get; set; } = true;

    /// <summary>Hides the mouse and holds it in place, as for turning a camera; its buttons count as keys.</summary>
    public static bool IsCaptured { get; set; }

    /// <summary>The mouse's way since the last frame, y up, also while it is captured.</summary>
    public static Vector2 Movement => Input.Movement;

    /// <summary>The mouse's live record.</summary>
    public static PointerEvent Mouse { get; private set; } = new();

    /// <summary>The element that gets keys: the control pressed last, or one set by code.</summary>
    [Pending("tells the old and the new element")]
    public static SceneObject? Focus { get; set; }

    /// <summary>Gives an event to all components of an object that handle its phase.</summary>
    [Pending("hands over the event")]
    public static void Send(SceneObject to, PointerEvent e, PointerPhase phase) { }

    internal static void Reset()
    {
        Input.Clear();
        Keys.Reset();
        Mouse = new PointerEvent();
        IsEnabled = true;
        IsCaptured = false;
        Focus = null;
    }

    internal static void Poll()
    {
        Input.Clear();
        if (App.Desktop is { } desktop)
        {
            desktop.CapturesPointer = IsCaptured;
            desktop.Poll(Input);
        }
        Keys.Advance(Input, IsCaptured);
    }

    [Pending("hands the pointers to the interface")]
    internal static void Advance() { }
}

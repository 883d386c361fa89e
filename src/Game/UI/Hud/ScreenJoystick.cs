namespace Game.UI.GameScreenComponents;

/// <summary>A stick on the screen, moved by mouse, finger or keys.</summary>
public sealed class ScreenJoystick : FastBehaviour
{
    /// <summary>Pressed beyond the dead radius.</summary>
    [Pending("whether somebody moves it")]
    public bool IsPressed => false;

    /// <summary>How far it was dragged, in canvas units.</summary>
    [Pending("how far it is dragged")]
    public Vector2 Delta => default;
}

namespace Game.UI.GameScreenComponents;

/// <summary>A stick on the screen, moved by mouse or finger.</summary>
public sealed partial class ScreenJoystick : FastBehaviour
{
    public bool Enabled { get; set; }

    [Pending("whether it turns the camera")]
    public bool IsCameraStick => false;

    /// <summary>Pressed beyond the dead radius.</summary>
    [Pending("whether somebody moves it")]
    public bool IsPressed => false;

    /// <summary>How far it was dragged, in canvas units.</summary>
    [Pending("how far it is dragged")]
    public Vector2 Delta => default;

    [Pending("whether it has anything to do now")]
    public bool CheckConditions() => false;

    [Pending("adds what it says to the record")]
    public void GetPlayerInput(ref PlayerInput input) { }
}

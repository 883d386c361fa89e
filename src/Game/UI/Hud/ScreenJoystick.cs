namespace Game.UI.GameScreenComponents;

/// <summary>A stick on the screen, moved by mouse or finger.</summary>
public sealed partial class ScreenJoystick : FastBehaviour
{
    private bool _followsMouse;

    [Authored]
    private bool _isCameraStick;

    public bool Enabled { get; set; }
    public bool IsCameraStick => _isCameraStick;

    /// <summary>Pressed beyond the dead radius.</summary>
    [Pending("also when a finger moves it")]
    public bool IsPressed => _followsMouse;

    /// <summary>How far it was dragged, in canvas units.</summary>
    public Vector2 Delta { get; private set; }

    /// <summary>The captured mouse drags it without ever coming to an edge.</summary>
    /// <param name="way">Canvas units; none when the mouse is free again.</param>
    public void FollowMouse(Vector2? way)
    {
        if (way is { } by)
            Delta = _followsMouse ? Delta + by : by;
        else if (_followsMouse)
            Delta = default;
        _followsMouse = way != null;
    }

    [Pending("whether it has anything to do now")]
    public bool CheckConditions() => false;

    [Pending("adds what it says to the record")]
    public void GetPlayerInput(ref PlayerInput input) { }
}

using Game.UI;
using Game.UI.GameScreenComponents;

namespace Game;

// What the player does in a battle, once a frame, from keys, mouse and the controls on the screen.
public sealed partial class UIManager
{
    private ScreenJoystick[] _screenJoysticks = [];
    private ScreenJoystick? _cameraStick;

    public void ToggleScreenJoysticks(bool value)
    {
        foreach (ScreenJoystick stick in _screenJoysticks)
            stick.Enabled = value;
    }

    [Pending("movement, facing and camera")]
    public PlayerInput GetPlayerInput() => default;

    [Pending("the buttons pressed; each press is told once")]
    public PlayerActionInput GetPlayerActionInput() => default;
}

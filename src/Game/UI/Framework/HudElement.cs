namespace Game;

/// <summary>Parts of the HUD that a tutorial can show, hide or highlight.</summary>
[Flags]
public enum HudElement
{
    None = 0,
    SingleAbility = 1,
    FirstAbility = 2,
    SecondAbility = 4,
    ControllableEnter = 8,
    ControllableAbility = 16,
    CameraStickHints = 32,
    SwitchSeats = 64,
    Crouch = 128,
    Dash = 256,
    Reload = 512,
    SwitchWeapon = 1024,
    WeaponAbility = 2048,
    BottomHud = 4096,
    MovementJoystick = 8192,
    TutorialCameraHints = 16384,
    ControllableExit = 32768,
    ControllableEnterAlt = 65536,
    FingerHintLeft = 131072,
    FingerHintRight = 262144,
}

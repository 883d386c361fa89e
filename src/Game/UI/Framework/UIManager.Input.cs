using Game.UI;
using Game.UI.GameScreenComponents;
using Game.UI2;

namespace Game;

// Reads the input for a battle from keyboard, mouse and on-screen controls.
public partial class UIManager
{
    /// <summary>Shorter vectors count as zero, for example when opposite keys are held.</summary>
    private const float DeadZone = 0.01f;

    /// <summary>Canvas units that the camera joystick moves per pixel of mouse movement.</summary>
    [Authored]
    private float _mouseSpeed = 1;

    /// <summary>While held, releases the mouse so that it can click the on-screen controls.</summary>
    [Authored]
    private Key _freePointerKey = Key.LeftControl;

    [Authored]
    private Key _leaveKey = Key.Escape;

    [Authored]
    private Key[] _forwardKeys = [Key.W, Key.Up];

    [Authored]
    private Key[] _backKeys = [Key.S, Key.Down];

    [Authored]
    private Key[] _leftKeys = [Key.A, Key.J, Key.Left];

    [Authored]
    private Key[] _rightKeys = [Key.D, Key.K, Key.Right];

    private ScreenJoystick[] _screenJoysticks = [];
    private ScreenJoystick? _cameraStick;

    /// <summary>The player holds the key that releases the mouse.</summary>
    public bool IsPointerFreed => Keys.Held(_freePointerKey);

    public void ToggleScreenJoysticks(bool value)
    {
        foreach (ScreenJoystick stick in _screenJoysticks)
            stick.Enabled = value;
    }

    /// <summary>Movement, facing and camera input of the current frame.</summary>
    public PlayerInput GetPlayerInput()
    {
        PlayerInput input = new()
        {
            hAxisNormalized = 1,
            vAxisNormalized = 1,
            cameraAngle = GameCamera.OrNull()?.CameraRotation.Y ?? 0,
        };
        foreach (ScreenJoystick stick in _screenJoysticks)
        {
            if (stick.CheckConditions())
                stick.Enabled = true;
            else if (stick.Enabled)
                stick.Enabled = false;
            stick.GetPlayerInput(ref input);
        }
        Character? character = null;
        LocalSettings.VehicleMode mode = LocalSettings.VehicleMode.Default;
        if (LocalSettings.Instance.IsSpectator)
            character = SpectatorTarget;
        else if (BattleManager.Instance is { IsLocalPlayerAlive: true } battle)
        {
            character = battle.LocalCharacter;
            mode = character.OrNull()?.controllable.OrNull()?.CurrentControlMode ?? mode;
        }
        if (!DialogMessageScreen.IsModal)
            ReadKeys(ref input, mode);
        if (character.Exists() && !character.IsDead)
            character.input.ModifyInput(ref input, _cameraStick);
        return input;
    }

    /// <summary>
    /// Keys replace the input of the joysticks, or add to it if the vehicle is driven with two of them.
    /// </summary>
    private void ReadKeys(ref PlayerInput input, LocalSettings.VehicleMode mode)
    {
        bool forward = IsAnyHeld(_forwardKeys),
            back = IsAnyHeld(_backKeys),
            left = IsAnyHeld(_leftKeys),
            right = IsAnyHeld(_rightKeys);
        if (!forward && !back && !left && !right)
            return;
        if (mode != LocalSettings.VehicleMode.TwoStick)
            input.speed = input.strafe = 0;
        input.speed += (forward ? 1 : 0) - (back ? 1 : 0);
        input.strafe += (right ? 1 : 0) - (left ? 1 : 0);
        float length = MathF.Sqrt(input.speed * input.speed + input.strafe * input.strafe);
        if (length <= DeadZone)
            return;
        input.speed /= length;
        input.strafe /= length;
    }

    private static bool IsAnyHeld(Key[] keys)
    {
        foreach (Key key in keys)
            if (Keys.Held(key))
                return true;
        return false;
    }

    /// <summary>
    /// The player controls a character, or a spectator the camera: the mouse is captured and turns the camera.
    /// </summary>
    private bool IsTurningCamera =>
        _currentState.screen is HUDScreen
        && ClientManager.Instance.State == ClientState.Playing
        && (
            LocalSettings.Instance.IsSpectator
                ? GameCamera.OrNull()?.SpectatorController is { IsCameraFixed: false }
                : BattleManager.Instance is { IsLocalPlayerAlive: true }
        )
        && !DialogMessageScreen.IsShown;

    /// <summary>
    /// Handles the key for leaving, and captures the mouse while it turns the camera. Call this each frame before <see
    /// cref="GetPlayerInput"/>, which reads the camera's joystick, and before dialogs, which handle the same key.
    /// </summary>
    public void UpdateControls()
    {
        if (Keys.WentDown(_leaveKey) && !DialogMessageScreen.IsShown)
            Leave();
        bool isSteering = IsTurningCamera && !IsPointerFreed;
        Pointers.IsCaptured = isSteering;
        _cameraStick.OrNull()?.FollowMouse(isSteering ? Pointers.Movement * _mouseSpeed : null);
    }

    /// <summary>Leaves the match during a battle and goes back everywhere else.</summary>
    private void Leave()
    {
        switch (ClientManager.Instance.State)
        {
            case ClientState.Playing:
                HomeButtonClick();
                break;
            case ClientState.PlayingFinishedGame or ClientState.WaitingGameResult:
                break;
            default:
                if (
                    _screens.Find(screen => screen is DialogMessageTutorial { IsExplaining: true })
                    is DialogMessageTutorial guide
                )
                    guide.ClosePopup();
                else
                    _currentState.screen.OrNull()?.OnBackButtonClicked();
                break;
        }
    }

    /// <summary>Reads the action buttons. Reading a press consumes it, so the order matters.</summary>
    public PlayerActionInput GetPlayerActionInput()
    {
        if (_hud.OrNull()?.ActionButtons.OrNull() is not { } buttons)
            return default;
        return new()
        {
            firstAbilityButton =
                IsPressed(buttons.SingleAbilityButton)
                || IsPressed(buttons.FirstAbilityButton)
                || IsPressed(buttons.ControllableAbilityButton)
                || IsWeaponFirstAbilityButtonPressed(),
            secondAbilityButton =
                IsPressed(buttons.SecondAbilityButton) || IsWeaponSecondAbilityButtonPressed(),
            contextButton = IsPressed(buttons.ContextButton) || IsPressed(buttons.ControllableExitButton),
            extraContextButton = IsPressed(buttons.ExtraContextButton),
            actionButton = IsPressed(buttons.SwitchSeatsButton),
            crouchButton = IsPressed(buttons.CrouchButton),
            dashButton = IsPressed(buttons.DashButton),
            switchWeapon = IsPressed(buttons.SwitchWeaponButton),
            reloadWeapon = IsPressed(buttons.ReloadButton),
            abilitySuperShotButton = IsPressed(buttons.AbilitySuperShotButton),
        };
    }

    public static bool IsPressed(ActionButton? button) => button.Exists() && button.IsPressed();

    public bool IsWeaponFirstAbilityButtonPressed() =>
        _hud.OrNull()?.ActionButtons?.WeaponAbilityButton is { CallsFirstAbility: true } button
        && IsPressed(button);

    public bool IsWeaponSecondAbilityButtonPressed() =>
        _hud.OrNull()?.ActionButtons?.WeaponAbilityButton is { CallsSecondAbility: true } button
        && IsPressed(button);

    public bool SteerButtonLeftIsPressed() =>
        IsPressed(_hud.OrNull()?.ActionButtons?.ControllableSteerButtonLeft);

    public bool SteerButtonRightIsPressed() =>
        IsPressed(_hud.OrNull()?.ActionButtons?.ControllableSteerButtonRight);
}

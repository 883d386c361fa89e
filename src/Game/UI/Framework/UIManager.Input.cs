using Game.UI;
using Game.UI.GameScreenComponents;
using Game.UI2;

namespace Game;

// What the player does in a battle, once a frame, from keys, mouse and the controls on the screen.
public partial class UIManager
{
    /// <summary>Shorter ways are none: keys pressed against each other.</summary>
    private const float DeadZone = 0.01f;

    /// <summary>Canvas units that the camera's stick moves for a pixel of the mouse.</summary>
    [Authored]
    private float _mouseSpeed = 1;

    /// <summary>Frees the mouse for the controls on the screen while it is held.</summary>
    [Authored]
    private Key _freePointerKey = Key.LeftAlt;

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

    /// <summary>The player holds the key that lets the mouse work the controls on the screen.</summary>
    public bool IsPointerFreed => Keys.Held(_freePointerKey);

    public void ToggleScreenJoysticks(bool value)
    {
        foreach (ScreenJoystick stick in _screenJoysticks)
            stick.Enabled = value;
    }

    /// <summary>The frame's movement, facing and camera.</summary>
    public PlayerInput GetPlayerInput()
    {
        PlayerInput input = new()
        {
            hAxisNormalized = 1,
            vAxisNormalized = 1,
            cameraAngle = GameCamera.OrNull()?.CameraRotation.Y ?? 0,
        };
        if (IsFighting)
        {
            if (Keys.WentDown(_leaveKey))
                HomeButtonClick();
            SteerByMouse(!IsPointerFreed);
        }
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

    /// <summary>Keys take the place of the sticks; with two sticks they add to them.</summary>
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

    private bool _wasAsking;

    /// <summary>The key that leaves a fight steps back everywhere else.</summary>
    private void StepBackByKey()
    {
        // It answers questions, too: one press does one thing.
        bool isAsking = DialogMessageScreen.IsShown;
        if (Keys.WentDown(_leaveKey) && !isAsking && !_wasAsking)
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
        _wasAsking = isAsking;
    }

    /// <summary>The player is in the middle of it: the mouse is his camera's stick and no pointer.</summary>
    private bool IsFighting =>
        _currentState.screen is HUDScreen
        && ClientManager.Instance.State == ClientState.Playing
        && BattleManager.Instance is { IsLocalPlayerAlive: true }
        && !DialogMessageScreen.IsShown;

    private void SteerByMouse(bool isSteering)
    {
        Pointers.IsCaptured = isSteering;
        _cameraStick.OrNull()?.FollowMouse(isSteering ? Pointers.Movement * _mouseSpeed : null);
    }

    /// <summary>The buttons pressed. A press is told once, so the order matters.</summary>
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

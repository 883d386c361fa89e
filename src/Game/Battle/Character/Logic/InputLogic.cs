using Game.UI.GameScreenComponents;
using KNet;

namespace Game.CharacterLogic;

/// <summary>Applies the player's movement input, and turns the character.</summary>
public sealed partial class InputLogic : AbstractLogic
{
    /// <summary>The camera stick doesn't turn the character if time runs slower than this.</summary>
    private const float SlowestTurningTime = 0.95f;

    /// <summary>How long after a revival a client still takes the direction from the server, in milliseconds.</summary>
    private const int ReviveTolerance = 100;

    /// <summary>Degrees per second at a turn speed of 1.</summary>
    [Authored]
    private float _directionSpeed = 10;

    // How fast the animation of turning on the spot starts and ends.
    [Authored]
    private float _turnIntensity = 0.1f;

    [Authored]
    private float _turnDamp = 0.95f;

    /// <summary>The last movement input that was applied.</summary>
    public PlayerInput input;

    private float _directionDelta;
    private Vector2 _prevCameraStickDelta;

    /// <summary>The direction in which the player wants to look, in degrees.</summary>
    public float Direction { get; set; }

    /// <summary>The direction of a mounted gun relative to its vehicle, in degrees.</summary>
    public float DirectionInControllable { get; set; }
    public float DirectionSpeed => _directionSpeed;

    /// <summary>
    /// Whether a client has received the character's direction from the server. Before that, it must not send input,
    /// which would turn the character.
    /// </summary>
    public bool HasReceivedDirection { get; private set; }

    private CharacterInputSequence? Sequence => _c.battleLogic.spawnData.inputSequence.OrNull();

    /// <summary>
    /// Whether the character is controlled by a recorded sequence. Otherwise an existing sequence is recorded again.
    /// </summary>
    private bool IsPlayingSequence => Sequence != null && !_c.battleLogic.spawnData.overrideInputSequence;

    private bool IsReplayed => _c.NetworkIdentity.recordStatus == RecordStatus.Play;

    public override void OnBegin(ref int freeNetworkId) => ResetDirection();

    public override void OnRevive() => ResetDirection();

    public override void SetActive(bool enabled) => ResetDirection();

    private void ResetDirection() => Direction = AngleUtils.Normalize360(_c.Object.Angles.Y);

    /// <summary>
    /// Adjusts movement input before it is applied: adds turning by the camera stick, and limits the direction of
    /// mounted guns.
    /// </summary>
    public void ModifyInput(ref PlayerInput record, ScreenJoystick? cameraStick = null)
    {
        if (IsReplayed)
            return;
        Controllable? controllable = _c.CurrentControllable;
        if (controllable != null)
        {
            record.speed *= record.vAxisNormalized;
            record.strafe *= record.hAxisNormalized;
        }
        if (IsPlayingSequence)
            record = Sequence!.GetInput();

        float turn = ReadCameraStick(cameraStick);
        if (!IsPlayingSequence)
        {
            if (controllable != null && _c.controllable.sync.isInside && TurnsWith(controllable))
            {
                float aim = AngleUtils.Normalize360(turn + DirectionInControllable);
                if (IsWithin(aim, controllable.WeaponAimRangeStart, controllable.WeaponAimRangeFinish))
                    DirectionInControllable = aim;
                record.direction = AngleUtils.Normalize360(
                    controllable.Object.Angles.Y + DirectionInControllable
                );
            }
            else
                record.direction = AngleUtils.Normalize360(turn + Direction);
        }
        if (NetworkEnviroment.IsClient)
            Direction = record.direction;
    }

    /// <summary>A range can include 0 degrees: then its start is greater than its end.</summary>
    private static bool IsWithin(float angle, float start, float finish) =>
        start <= finish ? angle >= start && angle <= finish : angle >= start || angle <= finish;

    /// <summary>
    /// Whether the requested direction turns together with the vehicle. It does for those who aim from a seat that limits
    /// their aim, and for drivers who steer to the left and right. A turret turns to where its gunner points instead.
    /// </summary>
    private bool TurnsWith(Controllable controllable) =>
        controllable.LimitsAim && IsAimingFrom(controllable)
        || controllable is DriverSeat { DefaultCarControls: false };

    private bool IsAimingFrom(Controllable controllable) =>
        controllable.CanUseWeapon(_c.weapon.CurrentFireWeapon)
        && _c.weapon.sync.currentMainWeapon.OrNull() is not { IgnoreAim: true };

    /// <summary>The turn since the last call, in degrees. Only moving the stick turns, not holding it.</summary>
    private float ReadCameraStick(ScreenJoystick? stick)
    {
        Vector2 delta = stick is { IsPressed: true } ? stick.Delta : default;
        Vector2 way = delta - _prevCameraStickDelta;
        _prevCameraStickDelta = delta;
        if (
            stick is not { IsPressed: true }
            || Clock.Scale < SlowestTurningTime
            || BlocksTurning(_c.firstAbility)
            || BlocksTurning(_c.secondAbility)
        )
            return 0;
        float length = MathF.Sqrt(way.X * way.X + MathF.Min(way.X * way.X, way.Y * way.Y));
        return _directionSpeed
            * _c.movement.sync.turnSpeed
            * MathF.Sign(way.X)
            * length
            * GameplayConfig.Instance.CameraStickSensitivity;

        static bool BlocksTurning(AbilityLogic? slot) =>
            slot.Exists() && slot is { IsActive: true, Ability.CanTurnWhileActive: false };
    }

    /// <summary>Applies movement input.</summary>
    public void ApplyInput(PlayerInput record)
    {
        if (IsReplayed || _c.IsDead)
            return;
        input = record;
        Direction = record.direction;
        if (_c.CurrentControllable is { } controllable)
        {
            if (_c.controllable.sync.isInside)
                controllable.ApplyInput(record);
            if (
                controllable.CanUseWeapon(_c.weapon.CurrentFireWeapon)
                && controllable.PointOfView is { } view
                && view.Exists()
            )
                view.Angles = view.Angles with { Y = Direction };
        }
        if (!IsPlayingSequence)
            Sequence?.Add(record);
    }

    /// <summary>Turns the character towards the requested direction.</summary>
    public override void AnimatorMoveEvent(float dt)
    {
        if (_c.CurrentControllable != null)
            return;
        float yaw = _c.Object.Angles.Y;
        float most = _directionSpeed * _c.movement.sync.turnSpeed * dt;
        _directionDelta =
            _c.dash.Exists() && _c.dash.IsActive
                ? 0
                : Math.Clamp(Ease.AngleBetween(yaw, Direction), -most, most);
        _c.Object.Rotation = Ease.FromAngles(0, AngleUtils.Normalize360(yaw + _directionDelta), 0);
        int turnParam = _c.animatorLogic.turnParam.Id;
        float side = MathF.Abs(_directionDelta) <= 0.01f ? 0 : MathF.Sign(_directionDelta);
        float turn = _c.Animator.GetFloat(turnParam) * _turnDamp + side * _turnIntensity * dt;
        _c.Animator.Set(turnParam, Math.Clamp(turn, -1, 1));
    }

    /// <summary>
    /// Resets the requested direction while the player doesn't control it: before the start, while entering or leaving
    /// a vehicle, and on clients until the server has sent it.
    /// </summary>
    public override void ClientUpdate()
    {
        if (!_c.battleLogic.isLocal && Sequence == null)
            return;
        bool isLed = _c.CurrentControllable != null && !_c.controllable.sync.isInside;
        int shown = _c.SyncTransformComponent.LastInterpolatedMessageTime;
        bool isBehind =
            NetworkEnviroment.IsClient
            && (!HasReceivedDirection || _c.Health.ReviveTime + ReviveTolerance >= shown);
        HasReceivedDirection = shown != int.MinValue;
        if (!BattleManager.Instance.IsGameStarted || isLed || isBehind)
            ResetDirection();
    }
}

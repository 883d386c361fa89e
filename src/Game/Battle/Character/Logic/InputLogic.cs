using Game.UI.GameScreenComponents;
using KNet;

namespace Game.CharacterLogic;

/// <summary>Turns movement and action records into facing and actions, in one fixed order.</summary>
public sealed partial class InputLogic : AbstractLogic
{
    /// <summary>In slower motion the camera stick does not turn.</summary>
    private const float SlowestTurningTime = 0.95f;

    /// <summary>Battle milliseconds after a return in which a client's facing still follows the server's.</summary>
    private const int ReviveTolerance = 100;

    /// <summary>Degrees a second for a turn speed of 1.</summary>
    [Authored]
    private float _directionSpeed = 10;

    // How fast the feet take up a turn and come to rest.
    [Authored]
    private float _turnIntensity = 0.1f;

    [Authored]
    private float _turnDamp = 0.95f;

    /// <summary>The last applied movement record.</summary>
    public PlayerInput input;

    private float _directionDelta;
    private Vector2 _prevCameraStickDelta;

    /// <summary>The facing asked for, in degrees.</summary>
    public float Direction { get; set; }

    /// <summary>Where a mounted gun aims, seen from what it is mounted on.</summary>
    public float DirectionInControllable { get; set; }
    public float DirectionSpeed => _directionSpeed;

    /// <summary>A client has been told where the character looks. Input sent before that would turn it elsewhere.</summary>
    public bool IsPlaced { get; private set; }

    private CharacterInputSequence? Sequence => _c.battleLogic.spawnData.inputSequence.OrNull();

    /// <summary>The sequence drives the character; else, if there is one, it is recorded anew.</summary>
    private bool IsPlayingSequence => Sequence != null && !_c.battleLogic.spawnData.overrideInputSequence;

    private bool IsReplayed => _c.NetworkIdentity.recordStatus == RecordStatus.Play;

    public override void OnBegin(ref int freeNetworkId) => ResetDirection();

    public override void OnRevive() => ResetDirection();

    public override void SetActive(bool enabled) => ResetDirection();

    private void ResetDirection() => Direction = AngleUtils.Normalize360(_c.Object.Angles.Y);

    /// <summary>Shapes a record before it is applied: turns by the camera stick, drives, aims a mounted gun.</summary>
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

    /// <summary>A range can lead across straight ahead.</summary>
    private static bool IsWithin(float angle, float start, float finish) =>
        start <= finish ? angle >= start && angle <= finish : angle >= start || angle <= finish;

    /// <summary>Who aims from a seat looks where it turns; so does a driver who steers by left and right.</summary>
    private bool TurnsWith(Controllable controllable) =>
        IsAimingFrom(controllable) || controllable is DriverSeat { DefaultCarControls: false };

    private bool IsAimingFrom(Controllable controllable) =>
        controllable.CanUseWeapon(_c.weapon.CurrentFireWeapon)
        && _c.weapon.sync.currentMainWeapon.OrNull() is not { IgnoreAim: true };

    /// <summary>Degrees of turn. Moving the stick turns, holding it does not.</summary>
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

    /// <summary>Takes a movement record.</summary>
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

    /// <summary>Turns the body to the facing asked for.</summary>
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

    /// <summary>Whoever does not steer yet, or is being led, asks for the facing it has.</summary>
    public override void ClientUpdate()
    {
        if (!_c.battleLogic.isLocal && Sequence == null)
            return;
        bool isLed = _c.CurrentControllable != null && !_c.controllable.sync.isInside;
        int shown = _c.SyncTransformComponent.LastInterpolatedMessageTime;
        bool isBehind =
            NetworkEnviroment.IsClient && (!IsPlaced || _c.Health.ReviveTime + ReviveTolerance >= shown);
        IsPlaced = shown != int.MinValue;
        if (!BattleManager.Instance.IsGameStarted || isLed || isBehind)
            ResetDirection();
    }
}

using KNet;

namespace Utils;

// Converts the driver's input to torque, brake and steering for each wheel, once per physics step.
public sealed partial class VehicleController
{
    // Torque for turning on the spot, which starts and ends smoothly.
    [Authored]
    private float _smoothTurnTorque = 6000;

    [Authored]
    private float _smoothTurnBrakeTorque = 6000;

    [Authored]
    private float _smoothTurnMaxSpeed = 10;

    /// <summary>In seconds.</summary>
    [Authored]
    private float _smoothTurnTimer = 5;

    /// <summary>Speed up to which the vehicle counts as stationary.</summary>
    [Authored]
    private float _stillTurnSpeedThreshold = 0.3f;

    [Authored]
    private KWheelCollider.FrictionSettings _turnFrictionSettings = new();

    [Authored]
    private KWheelCollider.FrictionSettings _stillTurnFrictionSettings = new();

    // Maximum deviations in degrees from straight ahead and from sideways for the stick to count as exactly that.
    [Authored]
    private float _fullForwardVAngle = 25;

    [Authored]
    private float _fullTurnHAngle = 25;

    [Authored]
    private bool _restrictFastTurnOnTheMove;

    private float _smoothTurnCountdown;

    /// <summary>Seconds for which the vehicle has stood without input.</summary>
    private float _parkedTime;

    /// <summary>The driver's input, interpreted for this step.</summary>
    private struct Intent
    {
        public bool isStraight;
        public bool isTurningOnSpot;
        public bool isTurningOnMove;

        /// <summary>No torque for this wheel and the following ones.</summary>
        public bool isBlocked;
    }

    protected internal override void OnFixedUpdateEvent()
    {
        ObeyLock();
        if (Speed < _speedThresholdToChangeGear)
            _prevSpeed = _speed;
        Intent intent = ReadStick();
        if (intent.isBlocked)
            _rigidbody.Velocity = default;
        foreach (ref readonly WheelSetting wheel in _wheels.AsSpan())
            if (wheel.collider.Exists() && wheel.collider.IsEnabled)
                Drive(in wheel, ref intent);
        bool isResting = RestIfParked();
        foreach (ref readonly WheelSetting wheel in _wheels.AsSpan())
            if (wheel.collider.Exists())
                wheel.collider.IsResting = isResting;
    }

    /// <summary>
    /// Lets a parked vehicle sleep. Its suspension would keep it awake for ever, and it would creep, because tyres have no
    /// friction at very low speeds. Returns whether it sleeps.
    /// </summary>
    private bool RestIfParked()
    {
        const float still = 0.02f,
            delay = 1;
        bool hasInput = _speed != 0 || _steer != 0;
        if (!hasInput && !_rigidbody.IsAwake)
            return true;
        bool isStill =
            !hasInput && _rigidbody.Velocity.Length() < still && _rigidbody.AngularVelocity.Length() < still;
        _parkedTime = isStill ? _parkedTime + Clock.Step : 0;
        if (_parkedTime < delay)
            return false;
        _parkedTime = 0;
        _rigidbody.Sleep();
        return true;
    }

    private void ObeyLock()
    {
        if (_disableMovementUntilTime is not { } end)
            return;
        if (end < NetworkEnviroment.TimeManager.CurrentTime)
            _disableMovementUntilTime = null;
        else
            (_speed, _steer, _prevSteer, _brake) = (0, 0, 0, true);
    }

    private Intent ReadStick()
    {
        Intent intent = default;
        if (_smoothTurnCountdown > 0)
        {
            _smoothTurnCountdown = Math.Clamp(_smoothTurnCountdown - Clock.Step, 0, _smoothTurnTimer);
            intent.isBlocked = _smoothTurnCountdown == 0;
        }
        float angle = MathF.Abs(Trig.Atan2(_steer, _speed)) * Ease.Degrees;
        intent.isStraight = angle <= _fullForwardVAngle && _speed != 0 || angle >= 180 - _fullForwardVAngle;
        if (intent.isStraight)
            _smoothTurnCountdown = 0;

        bool isSideways = angle >= 90 - _fullTurnHAngle && angle <= 90 + _fullTurnHAngle;
        if (isSideways && _smoothTurnCountdown > 0)
        {
            // When the direction of the turn changes, the vehicle stops turning first.
            intent.isTurningOnSpot = _steer == 0 || Sign(_prevSteer) == Sign(_steer);
            intent.isBlocked |= !intent.isTurningOnSpot;
        }
        else if (isSideways)
            intent.isTurningOnSpot = Speed <= _stillTurnSpeedThreshold;
        if (intent.isTurningOnSpot)
            _smoothTurnCountdown = _smoothTurnTimer;
        intent.isTurningOnMove =
            _steer != 0 && (_restrictFastTurnOnTheMove ? !intent.isTurningOnSpot : !isSideways);
        if (intent.isTurningOnMove)
            _smoothTurnCountdown = 0;
        return intent;
    }

    private void Drive(in WheelSetting wheel, ref Intent intent)
    {
        KWheelCollider collider = wheel.collider;
        float drive = _speed,
            before = _prevSpeed;
        if (_tankControls)
            (drive, before) = DriveTrack(in wheel, ref intent);
        else
            intent.isBlocked |= _speed == 0;
        intent.isBlocked |= Sign(drive) != Sign(before);

        bool isSmooth = _smoothTurnCountdown > 0;
        if (wheel.canBrake)
            collider.Brake =
                isSmooth
                    ? (_smoothTurnTimer - _smoothTurnCountdown) / _smoothTurnTimer * _smoothTurnBrakeTorque
                : _brake || intent.isBlocked || MathF.Abs(drive) <= 0.01f ? _brakeTorque
                : 0;
        float scale = MathF.Max(1, MathF.Abs(drive * (isSmooth ? _smoothTurnMaxSpeed : _maxSpeed)));
        collider.Torque =
            !wheel.canTorque || intent.isBlocked
                ? 0
                : (isSmooth ? _smoothTurnTorque : _torque)
                    * _torqueSpeedRelation.Evaluate(Speed / scale)
                    * _torqueSlipRelation.Evaluate(MathF.Abs(collider.SidewaySlip))
                    * Sign(drive);
        if (wheel.canSteer)
            Steer(collider.Object);
        Show(in wheel);
    }

    /// <summary>Both tracks run in opposite directions, or the inner one slows down.</summary>
    private (float Drive, float Before) DriveTrack(in WheelSetting wheel, ref Intent intent)
    {
        int side = (int)wheel.wheelSide;
        wheel.collider.CurrentFrictionSettings =
            _smoothTurnCountdown > 0 ? _stillTurnFrictionSettings
            : intent.isTurningOnMove ? _turnFrictionSettings
            : wheel.collider.DefaultFrictionSettings;
        if (intent.isStraight)
            return (Sign(_speed), _prevSpeed);
        if (intent.isTurningOnSpot)
            return (Sign(_steer) * side, Sign(_steer) * side);
        if (!intent.isTurningOnMove)
        {
            intent.isBlocked = true;
            return (_speed, _prevSpeed);
        }
        bool isInner = Sign(_steer) == -side;
        if (_speed < 0 && _controlMode == Game.LocalSettings.VehicleMode.Default && _invertBackwardsSteer)
            isInner = !isInner;
        float drive = isInner ? 0 : Sign(_speed);
        return (drive, drive);
    }

    private void Steer(SceneObject wheel)
    {
        Vector3 angles = wheel.LocalAngles;
        angles.Y = Ease.Toward(
            AngleUtils.Normalize180(angles.Y),
            Math.Clamp(_steer, -1, 1) * _maxSteerAngle,
            _steerIntensivity * Clock.Step
        );
        wheel.LocalAngles = angles;
    }

    private void Show(in WheelSetting wheel)
    {
        if (wheel.visualTransform is not { } visual || !visual.Exists())
            return;
        if (wheel.wheelVisualMode.HasFlag(WheelVisualMode.ApplyPosition))
            visual.LocalPosition = new(0, -wheel.collider.ContactDistance, 0);
        if (wheel.wheelVisualMode.HasFlag(WheelVisualMode.ApplyRotation))
            visual.LocalAngles = _restrictWheelRotationAxes
                ? new(wheel.collider.RotationAngle, 0, 0)
                : visual.LocalAngles with
                {
                    X = wheel.collider.RotationAngle,
                };
    }
}

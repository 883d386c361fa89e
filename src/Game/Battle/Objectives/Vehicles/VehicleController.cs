/*
 * Keeps a vehicle's drive settings, the latest driver input and the readings that other code
 * needs. Input arrives through one of two ApplyInput overloads: the longer one adapts it to the
 * camera for tank controls and forwards it to the shorter one, which stores it. Stored input stays
 * in force until the next call replaces it, so a caller has to send zeros or the brake to end a
 * movement. OnWake places the centre of mass and subscribes to the fixed physics step.
 */
using KNet;

namespace Utils;

/// <summary>Controls a vehicle by its wheels or tracks. Runs where the vehicle's physics is simulated.</summary>
public sealed partial class VehicleController : FastBehaviour
{
    /// <summary>
    /// No member is 0, so a zeroed WheelSetting has neither side.
    /// </summary>
    public enum WheelSide
    {
        Right = -1,
        Left = 1,
    }

    [Flags]
    public enum WheelVisualMode
    {
        None = 0,
        ApplyRotation = 1,
        ApplyPosition = 2,
    }

    /// <summary>
    /// The initialisers run only through new WheelSetting(); default(WheelSetting) skips them and
    /// leaves side 0 and visual mode None.
    /// </summary>
    public struct WheelSetting()
    {
        public KWheelCollider collider = null!;
        public SceneObject? visualTransform = null;
        public bool canSteer;
        public bool canTorque;
        public bool canBrake;
        public WheelSide wheelSide = WheelSide.Left;
        public WheelVisualMode wheelVisualMode =
            WheelVisualMode.ApplyRotation | WheelVisualMode.ApplyPosition;
    }

    /// <summary>
    /// Factor from metres per second: 10 m/s reads as 36 km/h.
    /// </summary>
    private const float ToKilometresAnHour = 3.6f;

    [Authored]
    private Body _rigidbody = null!;

    [Authored]
    private SceneObject? _centerOfMass;

    /// <summary>Has tracks and can turn on the spot.</summary>
    [Authored]
    private bool _tankControls;

    [Authored]
    private WheelSetting[] _wheels = [];

    /// <summary>Wheels rotate only about their axle.</summary>
    [Authored]
    private bool _restrictWheelRotationAxes = true;

    [Authored]
    private bool _invertBackwardsSteer;

    /// <summary>In degrees.</summary>
    [Authored]
    private float _maxSteerAngle = 25;

    /// <summary>In degrees per second.</summary>
    [Authored]
    private float _steerIntensivity = 30;

    [Authored]
    private float _torque = 35000;

    [Authored]
    private float _brakeTorque = 1000000;

    /// <summary>In kilometres per hour.</summary>
    [Authored]
    private float _maxSpeed = 40;

    [Authored]
    private Curve _torqueSpeedRelation = Curve.Linear(0, 1, 1, 0);

    [Authored]
    private Curve _torqueSlipRelation = Curve.Linear(0, 1, 20, 0);

    /// <summary>Speed below which the vehicle can change between forward and reverse.</summary>
    [Authored]
    private float _speedThresholdToChangeGear = 3;

    /// <summary>
    /// True until the first input arrives, so a vehicle without a driver starts with the brake
    /// requested.
    /// </summary>
    private bool _brake = true;
    private float _speed;
    private float _steer;
    private float _prevSpeed;
    private float _prevSteer;
    private Game.LocalSettings.VehicleMode _controlMode;
    /// <summary>
    /// Null until a stop is ordered, then the end of that stop in milliseconds on the network
    /// clock.
    /// </summary>
    private int? _disableMovementUntilTime;

    public Body Rigidbody => _rigidbody;
    public bool TankControls => _tankControls;
    public bool InvertBackwardsSteer => _invertBackwardsSteer;
    public float MaxSpeed => _maxSpeed;

    /// <summary>In kilometres per hour.</summary>
    public float Speed => _rigidbody.Velocity.Length() * ToKilometresAnHour;

    public static WheelSetting AddWheelSettings() => new();

    protected override void OnWake()
    {
        base.OnWake();
        AddEvent(EventType.OnFixedUpdate);
        if (_centerOfMass.Exists())
            _rigidbody.Centre = _rigidbody.Object.ToLocal(_centerOfMass.Position);
    }

    /// <param name="cameraAngle">The driver's view direction in degrees.</param>
    public void ApplyInput(
        float speed,
        float steer,
        bool brake,
        float cameraAngle,
        Game.LocalSettings.VehicleMode controlMode
    )
    {
        _controlMode = controlMode;
        if (controlMode == Game.LocalSettings.VehicleMode.Default && _tankControls)
        {
            // The difference is wrapped to the shortest turn: camera 350 and vehicle 10 give -20,
            // not 340. Beyond _fullTurnHAngle the steer becomes a full 1 or -1 towards the camera;
            // within it the caller's steer stays, and the brake is forced while the countdown
            // runs.
            float turn = AngleUtils.Normalize180(cameraAngle - Object.Angles.Y);
            if (MathF.Abs(turn) > _fullTurnHAngle)
                steer = Sign(turn);
            else if (_smoothTurnCountdown > 0)
                brake = true;
        }
        ApplyInput(speed, steer, brake);
    }

    public void ApplyInput(float speed, float steer, bool brake)
    {
        // Has to run before _steer is overwritten. Releasing the steering leaves _prevSteer alone:
        // inputs 1, 1, 0 end with _prevSteer 1 and _steer 0.
        if (steer != 0)
            _prevSteer = _steer;
        (_speed, _steer, _brake) = (speed, steer, brake);
    }

    /// <summary>Stops the vehicle for the given number of milliseconds.</summary>
    public void DisableMovementForDuration(int duration)
    {
        // The sum is made in long and capped, so a huge duration ends at int.MaxValue instead of
        // wrapping to a negative time. A later call replaces the deadline, even by an earlier one.
        if (NetworkEnviroment.IsServerOrOffline)
            _disableMovementUntilTime = (int)
                Math.Min((long)NetworkEnviroment.TimeManager.CurrentTime + duration, int.MaxValue);
    }

    /// <summary>
    /// Returns 1 for zero, so the result is never 0.
    /// </summary>
    private static float Sign(float x) => x < 0 ? -1 : 1;
}

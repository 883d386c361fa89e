namespace Utils;

/// <summary>
/// A wheel collider: finds the ground by casting along the tyre's profile in the direction of the suspension, and
/// applies spring, damper and friction forces to the body. The vehicle controller sets torque and brake, and rotates
/// the object to steer.
/// </summary>
public sealed class KWheelCollider : FastBehaviour, IChecked
{
    public const float RPM2RADS = 2 * MathF.PI / 60;
    public const float RADS2RPM = 60 / (2 * MathF.PI);
    private const int MAX_CASTS_COUNT = 10;

    [Authored]
    private Body? _rigidBody;

    [Authored]
    public float mass = 15;

    [Authored]
    public float radius = 0.35f;

    /// <summary>Length of the spring in metres.</summary>
    [Authored]
    public float suspensionTravel = 0.2f;

    /// <summary>Spring force in newtons at full compression.</summary>
    [Authored]
    public float springRate = 4000;

    [Authored]
    public float damping = 300;

    [Authored]
    private FrictionSettings _defaultFrictionSettings = new();

    // The arc of the tyre that is tested for ground contact, in degrees.
    [Authored]
    private int _castsCount = 5;

    [Authored]
    private float _tireCastFromAngle;

    [Authored]
    private float _tireCastToAngle = 180;

    [Authored]
    private float _sphereCastRadius = 0.13f;

    [Authored]
    private LayerMask _collisionMask = LayerMask.All;

    [Authored]
    private Vector4 _forwardFrictionCoeffs = new(1.5f, 1.5f, 1, -1);

    [Authored]
    private Vector4 _sidewayFrictionCoeffs = new(0.714f, 1.4f, 1, -0.2f);

    private KWheelFrictionCurve? _forwardFrictionCurve;
    private KWheelFrictionCurve? _sidewayFrictionCurve;
    private readonly (float Z, float Y)[] _casts = new (float, float)[MAX_CASTS_COUNT];
    private float _onGroundPressureForce;
    private float _percentOfSpringCompression;
    private float _rpm;
    private float _forwardVelocity;
    private Vector3 _totalForce;
    private Vector3 _position;
    private Vector3 _forward;
    private Vector3 _right;
    private Vector3 _down;

    public struct FrictionSettings()
    {
        public float forwardFrictionCoef = 1;
        public float forwardSlipCoef = 1;
        public float sidewayFrictionCoef = 1;
        public float sidewaySlipCoef = 1;

        /// <summary>Angle in degrees from the lowest point at which the tyre has no friction left.</summary>
        public float tireMinFrictionAngle = 35;
    }

    public FrictionSettings DefaultFrictionSettings => _defaultFrictionSettings;
    public FrictionSettings CurrentFrictionSettings { get; set; } = new();

    public Vector4 ForwardFrictionCoeffs
    {
        get => _forwardFrictionCoeffs;
        set
        {
            if (value == _forwardFrictionCoeffs)
                return;
            _forwardFrictionCoeffs = value;
            _forwardFrictionCurve = new(value);
        }
    }

    public Vector4 SidewayFrictionCoeffs
    {
        get => _sidewayFrictionCoeffs;
        set
        {
            if (value == _sidewayFrictionCoeffs)
                return;
            _sidewayFrictionCoeffs = value;
            _sidewayFrictionCurve = new(value);
        }
    }

    public KWheelFrictionCurve ForwardFrictionCurve
    {
        get => _forwardFrictionCurve ??= new(_forwardFrictionCoeffs);
        set => _forwardFrictionCurve = value;
    }
    public KWheelFrictionCurve SidewayFrictionCurve
    {
        get => _sidewayFrictionCurve ??= new(_sidewayFrictionCoeffs);
        set => _sidewayFrictionCurve = value;
    }

    public float Torque { get; set; }
    public float Brake { get; set; }

    /// <summary>The vehicle sleeps, so the wheel has nothing to do.</summary>
    public bool IsResting { get; set; }

    /// <summary>In degrees, 0 to 360.</summary>
    public float RotationAngle { get; set; }
    public bool HasContact { get; set; }
    public float ContactDistance { get; set; }
    public Vector3 ContactNormal { get; set; }
    public Collider? ContactCollider { get; set; }
    public Vector3 ContactPoint { get; set; }
    public float SidewaySlip { get; set; }
    public float ForwardSlip { get; set; }
    public float RPM => _rpm;

    protected override void OnWake()
    {
        base.OnWake();
        CurrentFrictionSettings = _defaultFrictionSettings;
        AddEvent(EventType.OnFixedUpdate);
        Init();
    }

    public void Init()
    {
        _castsCount = Math.Min(_castsCount, MAX_CASTS_COUNT);
        float reach = radius - _sphereCastRadius;
        for (int i = 0; i < _castsCount; i++)
        {
            float degrees =
                _castsCount == 1
                    ? -90
                    : _tireCastFromAngle
                        + (_tireCastToAngle - _tireCastFromAngle) * i / (_castsCount - 1) * 0.5f
                        + 180;
            float angle = degrees / Ease.Degrees;
            _casts[i] = (reach * Trig.Cos(angle), -reach * Trig.Sin(angle));
        }
    }

    protected internal override void OnFixedUpdateEvent()
    {
        if (IsResting)
        {
            if (IsGroundUnchanged)
                return;
            _rigidBody.OrNull()?.Wake();
        }
        _totalForce = default;
        _position = Object.Position;
        _forward = Object.Forward;
        _right = Object.Right;
        _down = -Object.Up;
        UpdateSuspension();
        float grip = 0;
        if (HasContact && _rigidBody.Exists())
        {
            UpdateSlip(_rigidBody);
            grip = UpdateFriction();
            _rigidBody.Push(_totalForce, PushKind.Force, _position + _down * ContactDistance);
        }
        UpdateSpin(grip);
    }

    /// <summary>Whether the object below the wheel still exists and doesn't move.</summary>
    private bool IsGroundUnchanged =>
        !HasContact
        || ContactCollider is { IsEnabled: true, Object.IsActiveInTree: true, Body: not { IsAwake: true } };

    private void UpdateSuspension()
    {
        float nearest = float.MaxValue;
        Hit ground = default;
        for (int i = 0; i < _castsCount; i++)
        {
            (float z, float y) = _casts[i];
            Probe probe = Probe.Capsule(
                _position + _forward * z,
                _position - _forward * z,
                _sphereCastRadius
            );
            if (
                !Physics.Sweep(probe, _down, suspensionTravel + y, _collisionMask, false, out Hit hit)
                || hit.Distance - y >= nearest
            )
                continue;
            (nearest, ground) = (hit.Distance - y, hit);
        }
        HasContact = ground.Collider != null;
        ContactCollider = ground.Collider;
        if (!HasContact)
        {
            ContactDistance = suspensionTravel;
            _percentOfSpringCompression = 0;
            return;
        }
        ContactDistance = nearest;
        ContactPoint = ground.Point;
        ContactNormal = Vector3.Normalize(ground.Normal);
        float compression = 1 - ContactDistance / suspensionTravel,
            speed = (compression - _percentOfSpringCompression) / Clock.Step;
        _percentOfSpringCompression = compression;
        _onGroundPressureForce = compression * springRate + speed * damping;
        _totalForce += ContactNormal * _onGroundPressureForce;
    }

    private void UpdateSlip(Body body)
    {
        Vector3 velocity = body.VelocityAt(_position);
        _forwardVelocity = Vector3.Dot(velocity, _forward);
        SidewaySlip = Vector3.Dot(velocity, _right) * CurrentFrictionSettings.sidewaySlipCoef * 2;
        ForwardSlip =
            (_forwardVelocity - _rpm * RPM2RADS * radius) * CurrentFrictionSettings.forwardSlipCoef * 2;
    }

    /// <summary>Returns the longitudinal force.</summary>
    private float UpdateFriction()
    {
        FrictionSettings settings = CurrentFrictionSettings;
        float pressure = _onGroundPressureForce = MathF.Max(0, _onGroundPressureForce);
        Vector3 grip =
            -_forward * (Sign(ForwardSlip) * ForwardFrictionCurve.GetFriction(ForwardSlip) * pressure)
            - _right * (Sign(SidewaySlip) * SidewayFrictionCurve.GetFriction(SidewaySlip) * pressure);
        float length = grip.Length();
        if (length > pressure)
            grip *= pressure / length;
        float tilt = AngleBetween(_down, ContactPoint - _position),
            share = MathF.Max(0, 1 - tilt / settings.tireMinFrictionAngle);
        float along = Vector3.Dot(grip, _forward) * settings.forwardFrictionCoef * share,
            across = Vector3.Dot(grip, _right) * settings.sidewayFrictionCoef * share;
        _totalForce += _forward * along + _right * across;
        return MathF.Abs(along);
    }

    private void UpdateSpin(float grip)
    {
        if (HasContact)
        {
            // Friction pulls the wheel speed towards the ground speed, but not past it.
            float pull = Sign(ForwardSlip) * grip / mass * Clock.Step / radius * RADS2RPM,
                most = _forwardVelocity / radius * RADS2RPM - _rpm;
            _rpm += pull < 0 ? MathF.Min(MathF.Max(pull, most), 0) : MathF.Max(MathF.Min(pull, most), 0);
        }
        _rpm += Torque / radius / mass * Clock.Step;
        _rpm -= Sign(_rpm) * MathF.Min(MathF.Abs(_rpm), Brake / radius / mass * Clock.Step);
        RotationAngle = AngleUtils.Normalize360(RotationAngle + Clock.Step * _rpm * 360 / 60);
    }

    private static float Sign(float x) => x < 0 ? -1 : 1;

    private static float AngleBetween(Vector3 a, Vector3 b)
    {
        float lengths = a.Length() * b.Length();
        return lengths > 0 ? Trig.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)) * Ease.Degrees : 0;
    }

    IEnumerable<string> IChecked.Check()
    {
        if (_castsCount > MAX_CASTS_COUNT)
            yield return $"castsCount is above {MAX_CASTS_COUNT}";
        if (radius <= 0 || mass <= 0 || suspensionTravel <= 0)
            yield return "radius, mass and suspensionTravel must be above 0";
    }
}

using System.Numerics;
using Jitter2;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A hinge joint, as in a door or a turret. Angles are in degrees, relative to the initial pose.</summary>
public sealed class Hinge : Joint
{
    private BallSocket? _ball;
    private HingeAngle? _angle;
    private AngularMotor? _motor;
    private TwistServo? _servo;

    // The initial relative rotation, which is angle 0. It is kept when the joint is disabled and enabled.
    private JQuaternion? _zero;

    /// <summary>A point on the axis, in the object's local space.</summary>
    [Authored]
    public Vector3 Anchor { get; set; }

    [Authored]
    public Vector3 Axis { get; set; } = Vector3.UnitY;

    /// <summary>Equal limits lock the hinge; -180 to 180 disables them.</summary>
    [Authored]
    public float Min
    {
        get;
        set => Set(ref field, value);
    } = -180;

    [Authored]
    public float Max
    {
        get;
        set => Set(ref field, value);
    } = 180;

    [Authored]
    public MotorMode Drive
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Tune();
        }
    }

    /// <summary>Degrees per second or degrees, depending on <see cref="Drive"/>.</summary>
    [Authored]
    public float Target
    {
        get;
        set => Set(ref field, value);
    }

    [Authored]
    public float MaxTorque
    {
        get;
        set => Set(ref field, value);
    }

    public float Angle => _angle == null ? 0 : (float)_angle.Angle * Ease.Degrees;

    private protected override float Strain => _ball!.Impulse.Length() / Clock.Step;

    private protected override void Hold(RigidBody own, RigidBody other)
    {
        World world = Physics.World;
        JVector axis = Vector3.Normalize(Object.DirectionToWorld(Axis));
        _ball = world.CreateConstraint<BallSocket>(other, own);
        _ball.Initialize(Object.ToWorld(Anchor));
        _angle = world.CreateConstraint<HingeAngle>(other, own);
        _angle.Initialize(axis, AngularLimit.FromDegree(Min, Max));
        // By default the motor could exceed the limits by several degrees.
        _angle.LimitSoftness = 0;
        if (_zero is { } zero)
            _angle.Data.Q0 = zero;
        else
            _zero = _angle.Data.Q0;
        _motor = world.CreateConstraint<AngularMotor>(other, own);
        _motor.Initialize(axis);
        _servo = world.CreateConstraint<TwistServo>(other, own);
        _servo.Initialize(axis);
        _servo.Softness = 0;
        Tune();
    }

    private protected override void LetGo()
    {
        Physics.World.Remove(_ball!);
        Physics.World.Remove(_angle!);
        Physics.World.Remove(_motor!);
        Physics.World.Remove(_servo!);
        _ball = null;
        _angle = null;
        _motor = null;
        _servo = null;
    }

    private void Set(ref float field, float value)
    {
        if (field == value)
            return;
        field = value;
        Tune();
    }

    private void Tune()
    {
        if (_angle == null)
            return;
        _angle.Limit = AngularLimit.FromDegree(Min, Max);
        _motor!.TargetVelocity = Drive == MotorMode.Speed ? Target / Ease.Degrees : 0;
        _motor.MaximumTorque = Drive == MotorMode.Speed ? MaxTorque : 0;
        _servo!.TargetAngle = (JAngle)(
            Drive == MotorMode.Angle ? Math.Clamp(Target, -180, 180) / Ease.Degrees : 0
        );
        _servo.MaximumTorque = Drive == MotorMode.Angle ? MaxTorque : 0;
        // The physics library doesn't wake sleeping bodies when these settings change.
        Held?.Wake();
        Other?.Wake();
    }
}

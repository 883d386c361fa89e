using System.Numerics;
using Jitter2;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A ball joint, as in a shoulder, with a swing and a twist limit.</summary>
public sealed class BallJoint : Joint
{
    private BallSocket? _ball;
    private ConeLimit? _cone;
    private TwistAngle? _twist;

    /// <summary>The joint's position, in the object's local space.</summary>
    [Authored]
    public Vector3 Anchor { get; set; }

    /// <summary>The axis of the twist, in the object's local space.</summary>
    [Authored]
    public Vector3 Axis { get; set; } = Vector3.UnitY;

    /// <summary>Maximum swing in every direction, in degrees.</summary>
    [Authored]
    public float Cone { get; set; } = 45;

    /// <summary>Maximum twist in both directions, in degrees.</summary>
    [Authored]
    public float Twist { get; set; } = 20;

    private protected override float Strain => _ball!.Impulse.Length() / Clock.Step;

    private protected override void Hold(RigidBody own, RigidBody other)
    {
        World world = Physics.World;
        JVector axis = Vector3.Normalize(Object.DirectionToWorld(Axis));
        _ball = world.CreateConstraint<BallSocket>(other, own);
        _ball.Initialize(Object.ToWorld(Anchor));
        if (Cone < 180)
        {
            _cone = world.CreateConstraint<ConeLimit>(other, own);
            _cone.Initialize(axis, AngularLimit.FromDegree(0, Cone));
        }
        if (Twist < 180)
        {
            _twist = world.CreateConstraint<TwistAngle>(other, own);
            _twist.Initialize(axis, axis, AngularLimit.FromDegree(-Twist, Twist));
        }
    }

    private protected override void LetGo()
    {
        Physics.World.Remove(_ball!);
        if (_cone != null)
            Physics.World.Remove(_cone);
        if (_twist != null)
            Physics.World.Remove(_twist);
        _ball = null;
        _cone = null;
        _twist = null;
    }
}

using System.Numerics;
using Jitter2.Dynamics;
using Jitter2.Dynamics.Constraints;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>A joint as in a shoulder: it swings within a cone and twists within limits.</summary>
public sealed class BallJoint : Joint
{
    private BallSocket? _ball;
    private ConeLimit? _cone;
    private TwistAngle? _twist;

    /// <summary>The middle of the joint, seen from the object.</summary>
    [Authored]
    public Vector3 Anchor { get; set; }

    /// <summary>The way in which the limb points, seen from the object.</summary>
    [Authored]
    public Vector3 Axis { get; set; } = Vector3.UnitY;

    /// <summary>How far the limb swings to every side, in degrees.</summary>
    [Authored]
    public float Cone { get; set; } = 45;

    /// <summary>How far the limb twists each way, in degrees.</summary>
    [Authored]
    public float Twist { get; set; } = 20;

    private protected override float Strain => _ball!.Impulse.Length() / Clock.Step;

    private protected override void Hold(RigidBody own, RigidBody other)
    {
        var world = Physics.World;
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

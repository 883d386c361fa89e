using System.Numerics;

namespace Engine;

/// <summary>A joint as in a shoulder: it swings within a cone and twists within limits.</summary>
public sealed class BallJoint : Joint
{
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
}

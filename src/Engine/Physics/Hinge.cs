using System.Numerics;

namespace Engine;

/// <summary>Turns about one axis, as a door or a turret. Angles are in degrees and count from the pose at the start.</summary>
public sealed class Hinge : Joint
{
    /// <summary>A point on the axis, seen from the object.</summary>
    [Authored]
    public Vector3 Anchor { get; set; }

    [Authored]
    public Vector3 Axis { get; set; } = Vector3.UnitY;

    /// <summary>Equal limits lock the hinge; -180 to 180 lets it turn freely.</summary>
    [Authored]
    public float Min { get; set; } = -180;

    [Authored]
    public float Max { get; set; } = 180;

    [Authored]
    public Drive Drive { get; set; }

    /// <summary>Degrees a second or degrees, as <see cref="Drive"/> says.</summary>
    [Authored]
    public float Target { get; set; }

    [Authored]
    public float MaxTorque { get; set; }

    [Pending("the angle now")]
    public float Angle => 0;
}

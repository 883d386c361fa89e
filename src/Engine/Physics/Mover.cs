using System.Numerics;

namespace Engine;

/// <summary>
/// Walks an upright capsule through the level: along walls, up steps and ramps. Queries find the capsule; it makes no
/// contacts and stops neither bodies nor other movers.
/// </summary>
public sealed class Mover : Collider
{
    [Authored]
    public Vector3 Centre { get; set; }

    [Authored]
    public float Radius { get; set; } = 0.35f;

    [Authored]
    public float Height { get; set; } = 1.8f;

    [Authored]
    public float StepHeight { get; set; } = 0.3f;

    /// <summary>The steepest ground it climbs, in degrees.</summary>
    [Authored]
    public float MaxSlope { get; set; } = 45;

    /// <summary>The layers that stop it.</summary>
    [Authored]
    public int Mask { get; set; } = -1;

    /// <summary>What the last move really made, in metres a second.</summary>
    public Vector3 Velocity { get; private set; }

    public bool IsGrounded { get; private set; }

    [Pending("walks")]
    public void Move(Vector3 by) { }
}

using System.Numerics;

namespace Engine;

/// <summary>Stands along the object's y; its height includes the round ends.</summary>
public sealed class Capsule : Collider
{
    [Authored]
    public Vector3 Centre { get; set; }

    [Authored]
    public float Radius { get; set; } = 0.5f;

    [Authored]
    public float Height { get; set; } = 2;
}

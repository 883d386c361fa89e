using System.Numerics;

namespace Engine;

public sealed class Sphere : Collider
{
    [Authored]
    public Vector3 Centre { get; set; }

    [Authored]
    public float Radius { get; set; } = 0.5f;
}

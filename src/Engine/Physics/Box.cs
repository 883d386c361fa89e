using System.Numerics;

namespace Engine;

public sealed class Box : Collider
{
    [Authored]
    public Vector3 Centre { get; set; }

    [Authored]
    public Vector3 Size { get; set; } = Vector3.One;
}

using System.Numerics;

namespace Engine;

/// <summary>What a ray or a sweep met. The normal points back at the asker.</summary>
public struct Hit
{
    public Vector3 Point;
    public Vector3 Normal;
    public float Distance;
    public Collider Collider;

    public readonly Body? Body => Collider?.Body;
}

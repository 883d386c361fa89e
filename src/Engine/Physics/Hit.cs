using System.Numerics;

namespace Engine;

/// <summary>The result of a raycast or sweep. The normal points towards its origin.</summary>
public struct Hit
{
    public Vector3 Point;
    public Vector3 Normal;
    public float Distance;
    public Collider Collider;

    public readonly Body? Body => Collider?.Body;
}

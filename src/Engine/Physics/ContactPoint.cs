using System.Numerics;

namespace Engine;

/// <summary>One place where two bodies touch, told from the side of the listener.</summary>
public readonly record struct ContactPoint(Vector3 Place, Vector3 Normal, Collider Own, Collider Other);

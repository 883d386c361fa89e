using System.Numerics;

namespace Engine;

/// <summary>A contact point of two bodies, from the perspective of the component that receives it.</summary>
public readonly record struct ContactPoint(Vector3 Place, Vector3 Normal, Collider Own, Collider Other);

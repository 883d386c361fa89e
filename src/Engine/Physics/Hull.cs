using System.Numerics;

namespace Engine;

/// <summary>The tightest convex form around some points.</summary>
public sealed class Hull : Collider
{
    [Authored]
    public Vector3[] Points { get; set; } = [];
}

using System.Numerics;

namespace Engine;

/// <summary>
/// A form to collide with or, as a trigger, to be noticed by. It belongs to the nearest <see cref="Engine.Body"/> on its
/// object or above; without one it stands still and follows its object.
/// </summary>
public abstract class Collider : Component
{
    [Authored]
    public bool IsTrigger { get; set; }

    public Body? Body => Object.GetAbove<Body>(true);

    /// <summary>This collider as a mover, if it is the capsule of one.</summary>
    public Mover? Mover => this as Mover;

    [Pending("the space it takes in the world")]
    public Bounds Bounds => default;

    /// <summary>The point itself if it is inside.</summary>
    [Pending("the nearest point of the form")]
    public Vector3 ClosestPoint(Vector3 p) => p;
}

using System.Numerics;
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>
/// The shape of a collider, with its offset from the body. The physics library stores these, and they refer to the
/// collider.
/// </summary>
internal sealed class PlacedShape(Collider owner, RigidBodyShape form) : TransformedShape(form, JVector.Zero)
{
    public readonly Collider Owner = owner;

    public Vector3 Offset => Translation;
    public Quaternion Turn { get; private set; } = Quaternion.Identity;

    public void Put(Vector3 offset, Quaternion turn)
    {
        if (turn != Turn)
        {
            Turn = turn;
            Transformation = JMatrix.CreateFromQuaternion(turn);
        }
        // Also updates the bounds and mass after a change of the shape.
        Translation = offset;
    }

    public bool Overlaps<T>(in T form, Vector3 position, Quaternion rotation)
        where T : ISupportMappable
    {
        ref RigidBodyData at = ref RigidBody.Data;
        return NarrowPhase.Overlap(form, this, rotation, at.Orientation, position, at.Position);
    }

    // Boxes and spheres have exact and fast raycasts; that of the base class is approximate.
    public override bool LocalRayCast(
        in JVector origin,
        in JVector direction,
        out JVector normal,
        out float lambda
    )
    {
        JVector from = origin - Translation;
        if (Turn == Quaternion.Identity)
            return OriginalShape.LocalRayCast(from, direction, out normal, out lambda);
        JMatrix turn = Transformation;
        JVector.TransposedTransform(from, turn, out from);
        JVector.TransposedTransform(direction, turn, out JVector way);
        bool isHit = OriginalShape.LocalRayCast(from, way, out normal, out lambda);
        JVector.Transform(normal, turn, out normal);
        return isHit;
    }
}

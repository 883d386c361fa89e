using System.Numerics;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>The shape of a collider at its place on a body. The simulation's tree finds these; they lead back to the collider.</summary>
internal sealed class PlacedShape(Collider owner, RigidBodyShape form) : TransformedShape(form, JVector.Zero)
{
    public readonly Collider Owner = owner;

    private Quaternion _turn = Quaternion.Identity;

    public void Put(Vector3 offset, Quaternion turn)
    {
        if (turn != _turn)
        {
            _turn = turn;
            Transformation = JMatrix.CreateFromQuaternion(turn.ToJitter());
        }
        // Also measures anew, after a change of the form.
        Translation = offset.ToJitter();
    }

    // Boxes and spheres answer rays exactly and fast; the general way goes by approximation.
    public override bool LocalRayCast(
        in JVector origin,
        in JVector direction,
        out JVector normal,
        out float lambda
    )
    {
        var from = origin - Translation;
        if (_turn == Quaternion.Identity)
            return OriginalShape.LocalRayCast(from, direction, out normal, out lambda);
        var turn = Transformation;
        JVector.TransposedTransform(from, turn, out from);
        JVector.TransposedTransform(direction, turn, out var way);
        var isHit = OriginalShape.LocalRayCast(from, way, out normal, out lambda);
        JVector.Transform(normal, turn, out normal);
        return isHit;
    }
}

using Jitter2.Collision;
using Jitter2.Dynamics;

namespace Engine;

/// <summary>Finds the colliders that overlap a trigger. A pair of triggers is found by the older one.</summary>
internal readonly struct TriggerCast(Collider own, List<TriggerPair> into) : ICast
{
    private readonly TreeBox _box = new(own.Shape!.WorldBoundingBox);

    public float Reach => 0;

    public bool Enters(in TreeBox box, out float distance)
    {
        distance = 0;
        return !TreeBox.Disjoint(box, _box);
    }

    public void Meet(PlacedShape shape)
    {
        Collider other = shape.Owner;
        // The physics library can't report overlaps itself: it ignores sleeping bodies, and pairs of triggers or
        // kinematic bodies.
        if (
            own.Home == other.Home
            || (other.IsTrigger ? other.Age <= own.Age : !other.IsSolid)
            || TreeBox.Disjoint(new TreeBox(shape.WorldBoundingBox), _box)
            || !Physics.CanMeet(own, other)
        )
            return;
        ref RigidBodyData at = ref own.Shape!.RigidBody.Data;
        if (!shape.Overlaps(own.Shape, at.Position, at.Orientation))
            return;
        into.Add(own.Age < other.Age ? new TriggerPair(own, other) : new TriggerPair(other, own));
    }
}

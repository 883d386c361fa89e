using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Finds the shapes on a ray, ignoring those that contain its origin.</summary>
internal ref struct RayCast(Vector3 from, Vector3 direction, float length, QueryFilter filter, Span<Hit> hits)
    : ICast
{
    private readonly JVector _from = from;
    private readonly JVector _direction = direction;
    private HitList _list = new(hits, length);

    public readonly int Count => _list.Count;
    public readonly float Reach => _list.Reach;

    public readonly bool Enters(in TreeBox box, out float distance) =>
        box.RayIntersect(_from, _direction, out distance);

    public void Meet(PlacedShape shape)
    {
        if (
            !filter.Passes(shape.Owner)
            || !shape.RayCast(_from, _direction, out JVector normal, out float distance)
            || normal == JVector.Zero
        )
            return;
        _list.Add(
            new Hit
            {
                Point = _from + _direction * distance,
                Normal = normal,
                Distance = distance,
                Collider = shape.Owner,
            }
        );
    }
}

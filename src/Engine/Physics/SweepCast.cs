using System.Numerics;
using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Engine;

/// <summary>Finds the shapes that a moving one hits.</summary>
internal ref struct SweepCast<T>(
    in T form,
    Vector3 centre,
    Vector3 extents,
    Vector3 direction,
    float length,
    bool countsStart,
    QueryFilter filter,
    Span<Hit> hits
) : ICast
    where T : struct, ISupportMappable
{
    private readonly T _form = form;
    private readonly JVector _centre = centre;
    private readonly JVector _extents = extents;
    private readonly JVector _direction = direction;
    private HitList _list = new(hits, length);

    public readonly int Count => _list.Count;
    public readonly float Reach => _list.Reach;

    public readonly bool Enters(in TreeBox box, out float distance) =>
        new JBoundingBox(box.Min - _extents, box.Max + _extents).RayIntersect(
            _centre,
            _direction,
            out distance
        );

    public void Meet(PlacedShape shape)
    {
        if (
            !filter.Passes(shape.Owner)
            || !Enters(new TreeBox(shape.WorldBoundingBox), out float entry)
            || entry > Reach
            || !shape.Sweep(
                _form,
                JQuaternion.Identity,
                _centre,
                _direction,
                out _,
                out JVector point,
                out JVector normal,
                out float distance
            )
        )
            return;
        if (normal == JVector.Zero)
        {
            if (!countsStart)
                return;
            (distance, point, normal) = (0, _centre, _direction);
        }
        _list.Add(
            new Hit
            {
                Point = point,
                Normal = -normal,
                Distance = distance,
                Collider = shape.Owner,
            }
        );
    }
}

using System.Numerics;
using Jitter2.Collision;

namespace Engine;

/// <summary>Finds the shapes that overlap a given one, sorted by age.</summary>
internal ref struct OverlapCast<T>(
    in T form,
    Vector3 centre,
    Vector3 extents,
    QueryFilter filter,
    Span<Collider> found
) : ICast
    where T : struct, ISupportMappable
{
    private readonly T _form = form;
    private readonly TreeBox _box = new(centre - extents, centre + extents);
    private readonly Span<Collider> _found = found;

    public int Count { get; private set; }

    // Without a result buffer the search stops at the first match.
    public readonly float Reach => _found.IsEmpty && Count > 0 ? -1 : 0;

    public readonly bool Enters(in TreeBox box, out float distance)
    {
        distance = 0;
        return !TreeBox.Disjoint(box, _box);
    }

    public void Meet(PlacedShape shape)
    {
        Collider c = shape.Owner;
        if (
            !filter.Passes(c)
            || TreeBox.Disjoint(new TreeBox(shape.WorldBoundingBox), _box)
            || !shape.Overlaps(_form, centre, Quaternion.Identity)
        )
            return;
        if (_found.IsEmpty)
        {
            Count = 1;
            return;
        }
        int at = Count;
        while (at > 0 && _found[at - 1].Age > c.Age)
            at--;
        if (at == _found.Length)
            return;
        if (Count < _found.Length)
            Count++;
        for (int i = Count - 1; i > at; i--)
            _found[i] = _found[i - 1];
        _found[at] = c;
    }
}

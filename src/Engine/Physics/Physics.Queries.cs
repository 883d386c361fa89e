using System.Numerics;
using Jitter2.Collision;

namespace Engine;

// Masks have one bit per layer; -1 is all. Several results are sorted by distance, then age; if the buffer is too
// small, the farthest are dropped.
public static partial class Physics
{
    private static (int Node, float Distance)[] _path = new (int, float)[256];

    /// <summary>The first collider on a ray, ignoring those that contain its origin.</summary>
    public static bool Ray(
        Vector3 from,
        Vector3 direction,
        float length,
        int mask,
        bool triggers,
        out Hit hit
    )
    {
        hit = default;
        return RayAll(from, direction, length, mask, triggers, new Span<Hit>(ref hit)) > 0;
    }

    /// <summary>A raycast from one point to another.</summary>
    public static bool Line(Vector3 a, Vector3 b, int mask, bool triggers, out Hit hit) =>
        Ray(a, b - a, Vector3.Distance(a, b), mask, triggers, out hit);

    public static int RayAll(
        Vector3 from,
        Vector3 direction,
        float length,
        int mask,
        bool triggers,
        Span<Hit> hits
    )
    {
        if (!IsWay(ref direction, length))
            return 0;
        SyncShapes();
        RayCast cast = new(from, direction, length, new QueryFilter(mask, triggers), hits);
        Search(ref cast);
        return cast.Count;
    }

    /// <summary>The first collider that a moving probe hits, ignoring those that it overlaps at its start.</summary>
    public static bool Sweep(
        in Probe probe,
        Vector3 direction,
        float length,
        int mask,
        bool triggers,
        out Hit hit
    )
    {
        hit = default;
        return Sweep(probe, direction, length, mask, triggers, false, new Span<Hit>(ref hit)) > 0;
    }

    /// <summary>
    /// All colliders that a moving probe hits; those that it overlaps at its start have the distance 0.
    /// </summary>
    public static int SweepAll(
        in Probe probe,
        Vector3 direction,
        float length,
        int mask,
        bool triggers,
        Span<Hit> hits
    ) => Sweep(probe, direction, length, mask, triggers, true, hits);

    /// <summary>All colliders that a probe overlaps, oldest first.</summary>
    public static int Overlap(in Probe probe, int mask, bool triggers, Span<Collider> found)
    {
        SyncShapes();
        OverlapCast<ProbeForm> cast = new(
            probe.Form,
            probe.Centre,
            probe.Extents,
            new QueryFilter(mask, triggers),
            found
        );
        Search(ref cast);
        return cast.Count;
    }

    /// <summary>Whether a probe overlaps any collider.</summary>
    public static bool Touches(in Probe probe, int mask, bool triggers) =>
        Overlap(probe, mask, triggers, []) > 0;

    private static int Sweep(
        in Probe probe,
        Vector3 direction,
        float length,
        int mask,
        bool triggers,
        bool countsStart,
        Span<Hit> hits
    )
    {
        if (!IsWay(ref direction, length))
            return 0;
        SyncShapes();
        SweepCast<ProbeForm> cast = new(
            probe.Form,
            probe.Centre,
            probe.Extents,
            direction,
            length,
            countsStart,
            new QueryFilter(mask, triggers),
            hits
        );
        Search(ref cast);
        return cast.Count;
    }

    // The library's own raycasts return equal hits in an undefined order and need delegates.
    internal static void Search<T>(ref T cast)
        where T : struct, ICast, allows ref struct
    {
        DynamicTree tree = World.DynamicTree;
        if (tree.Root == DynamicTree.NullNode)
            return;
        ReadOnlySpan<DynamicTree.Node> nodes = tree.Nodes;
        int depth = 0;
        _path[depth++] = (tree.Root, 0);
        while (depth > 0)
        {
            (int index, float distance) = _path[--depth];
            if (distance > cast.Reach)
                continue;
            ref readonly DynamicTree.Node node = ref nodes[index];
            if (node.Proxy != null)
            {
                cast.Meet((PlacedShape)node.Proxy);
                continue;
            }
            if (depth + 2 > _path.Length)
                Array.Resize(ref _path, _path.Length * 2);
            bool entersLeft = cast.Enters(nodes[node.Left].ExpandedBox, out float left);
            bool entersRight = cast.Enters(nodes[node.Right].ExpandedBox, out float right);
            // The nearer one is processed first.
            if (entersLeft && entersRight && left < right)
            {
                _path[depth++] = (node.Right, right);
                _path[depth++] = (node.Left, left);
                continue;
            }
            if (entersLeft)
                _path[depth++] = (node.Left, left);
            if (entersRight)
                _path[depth++] = (node.Right, right);
        }
    }

    private static bool IsWay(ref Vector3 direction, float length)
    {
        float size = direction.Length();
        if (!(size > 1e-12f) || !float.IsFinite(size) || !(length >= 0))
            return false;
        direction /= size;
        return true;
    }
}

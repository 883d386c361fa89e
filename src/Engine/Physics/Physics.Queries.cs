using System.Numerics;

namespace Engine;

// Masks hold a bit a layer, -1 is all. Several results come by distance, then age; what finds no room is the farthest.
public static partial class Physics
{
    /// <summary>The first collider on a ray that doesn't hold its start.</summary>
    [Pending("a ray")]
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
        return false;
    }

    /// <summary>As a ray from one point to another.</summary>
    public static bool Line(Vector3 a, Vector3 b, int mask, bool triggers, out Hit hit) =>
        Ray(a, b - a, Vector3.Distance(a, b), mask, triggers, out hit);

    [Pending("all on a ray")]
    public static int RayAll(
        Vector3 from,
        Vector3 direction,
        float length,
        int mask,
        bool triggers,
        Span<Hit> hits
    ) => 0;

    /// <summary>The first collider that a moving probe meets and didn't overlap at its start.</summary>
    [Pending("a sweep")]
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
        return false;
    }

    /// <summary>All that a moving probe meets, at distance 0 what it overlapped at its start.</summary>
    [Pending("all that a probe meets")]
    public static int SweepAll(
        in Probe probe,
        Vector3 direction,
        float length,
        int mask,
        bool triggers,
        Span<Hit> hits
    ) => 0;

    /// <summary>All colliders that a probe overlaps, the oldest first.</summary>
    [Pending("all in a probe")]
    public static int Overlap(in Probe probe, int mask, bool triggers, Span<Collider> found) => 0;

    /// <summary>Whether a probe overlaps anything.</summary>
    [Pending("anything in a probe")]
    public static bool Touches(in Probe probe, int mask, bool triggers) => false;
}

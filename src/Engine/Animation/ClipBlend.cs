using System.Numerics;

namespace Engine;

/// <summary>
/// A two-dimensional blend of clips for the directions of a movement, by two parameters from −1 to 1.
/// </summary>
public sealed class ClipBlend
{
    // Reused result buffer, valid until the next call. Used only on the main thread.
    private static readonly ClipWeight[] Answer = new ClipWeight[4];

    /// <summary>Parameter for left (−1) to right (1).</summary>
    public string X { get; set; } = "";

    /// <summary>Parameter for backward (−1) to forward (1).</summary>
    public string Y { get; set; } = "";

    public string Idle { get; set; } = "";

    /// <summary>Ordered from slow to fast. The root motion is that of the last one.</summary>
    public List<ClipBlendRing> Rings { get; set; } = [];

    internal int XSlot { get; private set; }
    internal int YSlot { get; private set; }

    private BoundClip? _idle;

    internal void Prepare(AnimatorGraph graph)
    {
        XSlot = graph.Slot(X);
        YSlot = graph.Slot(Y);
        _idle = graph.Clip(Idle);
        foreach (ClipBlendRing ring in Rings)
            ring.Prepare(graph);
    }

    /// <summary>The clips to blend at two parameter values, and their weights. Valid until the next call.</summary>
    internal ReadOnlySpan<ClipWeight> Share(float x, float y)
    {
        int count = 0;
        float reach = MathF.Sqrt(x * x + y * y);
        if (Rings.Count == 0 || reach < 1e-4f)
        {
            Put(_idle, 1);
            return Answer.AsSpan(0, count);
        }
        int outer = 0;
        while (outer < Rings.Count - 1 && reach > Rings[outer].At)
            outer++;
        float inner = outer == 0 ? 0 : Rings[outer - 1].At;
        float part = Math.Clamp((reach - inner) / Math.Max(Rings[outer].At - inner, 1e-4f), 0, 1);
        if (outer == 0)
            Put(_idle, 1 - part);
        else
            PutRing(Rings[outer - 1], 1 - part);
        PutRing(Rings[outer], part);
        return Answer.AsSpan(0, count);

        void PutRing(ClipBlendRing ring, float share)
        {
            (float along, float across) = (MathF.Abs(y), MathF.Abs(x));
            Put(ring.Along(y), share * along / (along + across));
            Put(ring.Across(x), share * across / (along + across));
        }

        void Put(BoundClip? clip, float share)
        {
            if (clip != null && share > 0)
                Answer[count++] = new ClipWeight(clip, share);
        }
    }

    /// <summary>Root motion in metres per second: each direction's speed times its parameter, not normalised.</summary>
    internal Vector3 Travel(float x, float y)
    {
        if (Rings.Count == 0)
            return default;
        ClipBlendRing ring = Rings[^1];
        return (ring.Along(y)?.Travel ?? default) * MathF.Abs(y)
            + (ring.Across(x)?.Travel ?? default) * MathF.Abs(x);
    }

    /// <summary>Loops per second at speed 1; all clips of a blend are synchronised.</summary>
    internal float Rate(float x, float y)
    {
        float rate = 0,
            sum = 0;
        foreach ((BoundClip clip, float share) in Share(x, y))
        {
            rate += share / clip.Length;
            sum += share;
        }
        return sum > 0 ? rate / sum : 1;
    }

    /// <summary>The clip with the highest weight; only its events are raised.</summary>
    internal BoundClip? Strongest(float x, float y)
    {
        ClipWeight strongest = default;
        foreach (ClipWeight share in Share(x, y))
        {
            if (share.Share > strongest.Share)
                strongest = share;
        }
        return strongest.Clip;
    }
}

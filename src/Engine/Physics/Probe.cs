using System.Numerics;

namespace Engine;

/// <summary>A sphere or capsule for queries.</summary>
public readonly struct Probe
{
    private Probe(Vector3 centre, Vector3 half, float radius)
    {
        Centre = centre;
        Half = half;
        Radius = radius;
    }

    public Vector3 Centre { get; }
    public float Radius { get; }

    internal ProbeForm Form => new(Half, Radius);
    internal Vector3 Extents => Vector3.Abs(Half) + new Vector3(Radius);

    /// <summary>From the centre to the centre of a hemisphere.</summary>
    private Vector3 Half { get; }

    public static Probe Sphere(Vector3 centre, float radius) => new(centre, Vector3.Zero, radius);

    /// <summary>A capsule, by the centres of its hemispheres.</summary>
    public static Probe Capsule(Vector3 a, Vector3 b, float radius) => new((a + b) / 2, (b - a) / 2, radius);
}

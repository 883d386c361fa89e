using System.Numerics;

namespace Engine;

/// <summary>One live particle. Places and speeds are the world's, or the emitter's own where its settings say so.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>Seconds since it was emitted and seconds in all.</summary>
    public float Age;
    public float Life;
    public float Size;

    /// <summary>Degrees, and degrees a second.</summary>
    public float Angle;
    public float Spin;
    public Color Color;
    public uint Seed;
}

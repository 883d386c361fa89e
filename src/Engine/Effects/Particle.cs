using System.Numerics;

namespace Engine;

/// <summary>
/// A living particle. Position and velocity are in world space, or in the emitter's local space if its settings say
/// so.
/// </summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;

    /// <summary>Seconds since it was emitted, and its lifetime.</summary>
    public float Age;
    public float Life;
    public float Size;

    /// <summary>Rotation in degrees, and in degrees per second.</summary>
    public float Angle;
    public float Spin;
    public Color Color;
    public uint Seed;
}

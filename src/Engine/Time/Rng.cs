using System.Numerics;

namespace Engine;

/// <summary>
/// A random number generator (SplitMix64). All peers must draw from <see cref="Shared"/> in the same order.
/// </summary>
public sealed class Rng
{
    private ulong _state;

    public Rng(uint seed = 1) => Seed(seed);

    /// <summary>For everything that must be the same for all peers of a battle.</summary>
    public static Rng Shared { get; } = new();

    /// <summary>For everything that may differ between peers, for example the decisions of bots.</summary>
    public static Rng Free { get; } = new();

    /// <summary>
    /// For sounds and visual effects. No game rule or bot draws from it, so that settings for sound and graphics don't
    /// change how a battle runs.
    /// </summary>
    public static Rng Effects { get; } = new();

    /// <summary>A number from 0 to 1, both included.</summary>
    public float Value => (Next() >> 40) / (float)((1 << 24) - 1);

    public void Seed(uint seed) => _state = seed;

    /// <summary>
    /// An integer from <paramref name="from"/> up to, but not including, <paramref name="below"/>. Returns <paramref
    /// name="from"/> if they are equal.
    /// </summary>
    public int Range(int from, int below)
    {
        if (below == from)
            return from;
        long span = (long)below - from;
        long draw = (long)(Next() % (ulong)Math.Abs(span));
        return (int)(from + (span > 0 ? draw : -draw));
    }

    public float Range(float from, float to) => from + Value * (to - from);

    /// <summary>A random point in the unit circle.</summary>
    public Vector2 InDisc()
    {
        (float sin, float cos) = Trig.SinCos(Value * MathF.Tau);
        float radius = MathF.Sqrt(Value);
        return new Vector2(cos, sin) * radius;
    }

    /// <summary>A random unit vector.</summary>
    public Vector3 Direction()
    {
        (float sin, float cos) = Trig.SinCos(Value * MathF.Tau);
        float y = Value * 2 - 1;
        float flat = MathF.Sqrt(MathF.Max(0, 1 - y * y));
        return new Vector3(cos * flat, y, sin * flat);
    }

    private ulong Next()
    {
        _state += 0x9E3779B97F4A7C15;
        ulong z = _state;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }
}

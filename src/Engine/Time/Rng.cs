using System.Numerics;

namespace Engine;

/// <summary>A generator of chance (SplitMix64). The order of draws from <see cref="Shared"/> is a contract between peers.</summary>
public sealed class Rng
{
    private ulong _state;

    public Rng(uint seed = 1) => Seed(seed);

    /// <summary>What every peer of a battle must draw alike.</summary>
    public static Rng Shared { get; } = new();

    /// <summary>What may differ between peers, bots' whims for one.</summary>
    public static Rng Free { get; } = new();

    /// <summary>From 0 to 1, both included.</summary>
    public float Value => (Next() >> 40) / (float)((1 << 24) - 1);

    public void Seed(uint seed) => _state = seed;

    /// <summary>From <paramref name="from"/> up to, not including, <paramref name="below"/>. Equal limits give <paramref name="from"/>.</summary>
    public int Range(int from, int below)
    {
        if (below == from)
            return from;
        var span = (long)below - from;
        var draw = (long)(Next() % (ulong)Math.Abs(span));
        return (int)(from + (span > 0 ? draw : -draw));
    }

    public float Range(float from, float to) => from + Value * (to - from);

    /// <summary>A point within the circle of radius 1.</summary>
    public Vector2 InDisc()
    {
        var (sin, cos) = MathF.SinCos(Value * MathF.Tau);
        var radius = MathF.Sqrt(Value);
        return new Vector2(cos, sin) * radius;
    }

    /// <summary>A direction of length 1, all equally likely.</summary>
    public Vector3 Direction()
    {
        var (sin, cos) = MathF.SinCos(Value * MathF.Tau);
        var y = Value * 2 - 1;
        var flat = MathF.Sqrt(MathF.Max(0, 1 - y * y));
        return new Vector3(cos * flat, y, sin * flat);
    }

    private ulong Next()
    {
        _state += 0x9E3779B97F4A7C15;
        var z = _state;
        z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9;
        z = (z ^ (z >> 27)) * 0x94D049BB133111EB;
        return z ^ (z >> 31);
    }
}

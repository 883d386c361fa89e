using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Engine;

/// <summary>Particles emitted together, some seconds after the emitter started. In files: <c>0.2 12</c>.</summary>
public readonly record struct Burst(float At, int Count) : IParsable<Burst>
{
    public static Burst Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out Burst burst) ? burst : throw new FormatException($"'{s}' is not a burst");

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, out Burst result)
    {
        string[] parts = (s ?? "").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        result = default;
        if (
            parts.Length != 2
            || !float.TryParse(parts[0], CultureInfo.InvariantCulture, out float at)
            || !int.TryParse(parts[1], CultureInfo.InvariantCulture, out int count)
        )
            return false;
        result = new Burst(at, count);
        return true;
    }
}

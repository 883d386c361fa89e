/*
 * Keeps colour keys in order of position and blends the two neighbours of a requested position.
 * TryParse fills the list from text and enforces rising positions, on which Evaluate relies; the
 * constructor takes keys as given, so its callers must sort them.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Engine;

/// <summary>Colours interpolated from 0 to 1. In files: <c>0 #FFD27A, 1 #FFD27A00</c>.</summary>
public sealed class Gradient : IParsable<Gradient>
{
    public Gradient(params ReadOnlySpan<(float At, Color Color)> keys) => Keys = [.. keys];

    /// <summary>Sorted by position.</summary>
    public List<(float At, Color Color)> Keys { get; }

    /// <summary>White without keys. Positions outside 0 to 1 are clamped.</summary>
    public Color Evaluate(float t)
    {
        if (Keys.Count == 0)
            return Color.White;
        // The first colour holds up to the first key, wherever that lies. The negated test sends
        // NaN here too.
        if (!(t > Keys[0].At))
            return Keys[0].Color;
        for (int i = 1; i < Keys.Count; i++)
        {
            if (t >= Keys[i].At)
                continue;
            ((float At, Color Color) a, (float At, Color Color) b) = (Keys[i - 1], Keys[i]);
            // The previous key is at or below t and this one above it, so the divisor is positive.
            // Keys at 0.2 and 0.6 with t = 0.3 blend by 0.25.
            return Color.Lerp(a.Color, b.Color, (t - a.At) / (b.At - a.At));
        }
        return Keys[^1].Color;
    }

    public static Gradient Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out Gradient? gradient)
            ? gradient
            : throw new FormatException($"'{s}' is not a gradient");

    public static bool TryParse(
        [NotNullWhen(true)] string? s,
        IFormatProvider? provider,
        [MaybeNullWhen(false)] out Gradient result
    )
    {
        // Null or empty text yields a gradient without keys. After a failure the result holds the
        // keys read so far.
        result = new Gradient();
        foreach (string key in (s ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] parts = key.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (
                parts.Length != 2
                || !float.TryParse(parts[0], CultureInfo.InvariantCulture, out float at)
                || !Color.TryParse(parts[1], out Color color)
                || (result.Keys.Count > 0 && at <= result.Keys[^1].At)
            )
                return false;
            result.Keys.Add((at, color));
        }
        return true;
    }
}

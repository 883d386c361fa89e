/*
 * Stores keys in time order and computes values between them. TryParse builds the keys from text
 * and refuses times that don't rise; the constructor and the Keys list check nothing, so code that
 * fills them must keep the order. Evaluate folds or clamps the time, finds the two keys around it
 * and leaves the interpolation to Between.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace Engine;

/// <summary>
/// A value over time, interpolated between keys. In files: <c>0 1, 1 0</c>, each key as time, value and, optionally,
/// the slopes before and after; a leading <c>pingpong</c> mirrors it beyond its ends. Clones share the curve of their
/// template.
/// </summary>
public sealed class Curve : IParsable<Curve>
{
    public Curve(params ReadOnlySpan<CurveKey> keys) => Keys = [.. keys];

    /// <summary>Sorted by time. An empty list means that the caller's default applies.</summary>
    public List<CurveKey> Keys { get; }

    public CurveWrap Wrap { get; set; }

    public static Curve Linear(float fromTime, float fromValue, float toTime, float toValue) =>
        new(new CurveKey(fromTime, fromValue), new CurveKey(toTime, toValue));

    /// <summary>The value at a time; 0 without keys. Results are not clamped.</summary>
    public float Evaluate(float t)
    {
        if (Keys.Count == 0)
            return 0;
        CurveKey first = Keys[0];
        CurveKey last = Keys[^1];
        // A curve whose keys span no time is left out, since the remainder by a zero length would
        // be NaN.
        if (Wrap == CurveWrap.PingPong && last.Time > first.Time)
        {
            float length = last.Time - first.Time;
            float way = (t - first.Time) % (2 * length);
            // The remainder keeps the sign of t. With keys at 0 and 2, t = -1 gives -1, then 3,
            // which is past the length and folds back to 1.
            if (way < 0)
                way += 2 * length;
            t = first.Time + (way > length ? 2 * length - way : way);
        }
        // Negated so that a NaN time also ends here instead of reaching the search.
        if (!(t > first.Time))
            return first.Value;
        if (t >= last.Time)
            return last.Value;
        int i = 1;
        // Stays in range because t is below the last key's time. It also leaves a positive length
        // for Between to divide by.
        while (Keys[i].Time <= t)
            i++;
        return Between(Keys[i - 1], Keys[i], t);
    }

    private static float Between(CurveKey a, CurveKey b, float t)
    {
        float length = b.Time - a.Time;
        float x = (t - a.Time) / length;
        float rise = b.Value - a.Value;
        if (float.IsNaN(a.Out) && float.IsNaN(b.In))
            return a.Value + rise * x;
        // Slopes are per unit of time, so they are scaled to the whole segment; a missing one
        // takes the slope of the straight line.
        float from = float.IsNaN(a.Out) ? rise : a.Out * length;
        float to = float.IsNaN(b.In) ? rise : b.In * length;
        // A cubic that meets both values and both slopes. From 0 to 4 with flat slopes, a quarter
        // of the way gives 0.625, where a line would give 1.
        return a.Value + x * (from + x * (3 * rise - 2 * from - to + x * (from + to - 2 * rise)));
    }

    public static Curve Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out Curve? curve) ? curve : throw new FormatException($"'{s}' is not a curve");

    public static bool TryParse(
        [NotNullWhen(true)] string? s,
        IFormatProvider? provider,
        [MaybeNullWhen(false)] out Curve result
    )
    {
        result = new Curve();
        string text = (s ?? "").Trim();
        if (text.StartsWith("pingpong", StringComparison.OrdinalIgnoreCase))
        {
            result.Wrap = CurveWrap.PingPong;
            text = text["pingpong".Length..];
        }
        foreach (string key in text.Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            Span<float> numbers = [0, 0, float.NaN, float.NaN];
            string[] parts = key.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (parts.Length is < 2 or > 4)
                return false;
            for (int i = 0; i < parts.Length; i++)
            {
                if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                    return false;
            }
            // Equal times are refused too: "0 1, 0 2" fails.
            if (result.Keys.Count > 0 && numbers[0] <= result.Keys[^1].Time)
                return false;
            result.Keys.Add(new CurveKey(numbers[0], numbers[1], numbers[2], numbers[3]));
        }
        return true;
    }
}

using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// A keyframe: the time as a fraction of the clip's length, and up to three numbers, as in <c>0.25 -35 0 5</c>.
/// Missing numbers are 0.
/// </summary>
public readonly record struct ClipKey(float At, float X = 0, float Y = 0, float Z = 0) : IParsable<ClipKey>
{
    public Vector3 Value => new(X, Y, Z);

    public static ClipKey Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out ClipKey key) ? key : throw new FormatException($"'{s}' is not a keyframe");

    public static bool TryParse([NotNullWhen(true)] string? s, IFormatProvider? provider, out ClipKey result)
    {
        result = default;
        string[] parts = (s ?? "").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length is < 1 or > 4)
            return false;
        Span<float> numbers = [0, 0, 0, 0];
        for (int i = 0; i < parts.Length; i++)
        {
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                return false;
        }
        result = new ClipKey(numbers[0], numbers[1], numbers[2], numbers[3]);
        return true;
    }
}

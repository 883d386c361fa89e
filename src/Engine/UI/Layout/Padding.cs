/*
 * Holds the space a layout such as Row keeps free around its children and reads it from text;
 * Parse goes through TryParse and turns its false into a FormatException.
 */
using System.Globalization;

namespace Engine;

/// <summary>Padding on the four sides; in files one number for all or <c>left right top bottom</c>.</summary>
public record struct Padding(float Left, float Right, float Top, float Bottom) : IParsable<Padding>
{
    public Padding(float all)
        : this(all, all, all, all) { }

    public readonly float Width => Left + Right;
    public readonly float Height => Top + Bottom;

    public static Padding Parse(string s, IFormatProvider? provider) =>
        TryParse(s, provider, out Padding padding)
            ? padding
            : throw new FormatException($"'{s}' is not a padding");

    public static bool TryParse(string? s, IFormatProvider? provider, out Padding result)
    {
        result = default;
        string[] parts = (s ?? "").Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        // Null or empty text gives no parts and fails; so does 1,5, because the comma separates
        // and leaves two numbers.
        if (parts.Length is not (1 or 4))
            return false;
        Span<float> numbers = stackalloc float[4];
        for (int i = 0; i < parts.Length; i++)
        {
            // The point is the decimal sign, whatever provider is passed.
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out numbers[i]))
                return false;
        }
        result = parts.Length == 1 ? new(numbers[0]) : new(numbers[0], numbers[1], numbers[2], numbers[3]);
        return true;
    }
}

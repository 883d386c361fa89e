/*
 * Converts text to a value of a type known only at run time. Make picks a parser for the type,
 * Find keeps it for later calls, and Parse runs it and turns its failures into one kind of
 * exception with a readable message. Callers ask Knows first if the type is not certain to have a
 * parser.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>
/// Parses values written as one text: numbers, enum members, vectors as <c>1 2 3</c>, colours as <c>#RRGGBB</c> or
/// <c>#RRGGBBAA</c>, rotations as Euler angles, and all types that implement <see cref="IParsable{T}"/>.
/// </summary>
internal static class TextValues
{
    private delegate object Parser(string text);

    /// <summary>
    /// Null is stored too, so a type without a parser is examined by reflection just once or so.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, Parser?> Parsers = [];

    public static bool Knows(Type type) => Find(type) != null;

    /// <summary>Throws a <see cref="FormatException"/> that describes the expected format.</summary>
    public static object Parse(Type type, string text)
    {
        try
        {
            // The type must have a parser. Without one this fails with a NullReferenceException,
            // which the filter below lets through.
            return Find(type)!(text);
        }
        catch (Exception e) when (e is FormatException or OverflowException or ArgumentException)
        {
            throw new FormatException($"'{text}' is not a valid {type.Name}{Names(type, text)}", e);
        }
    }

    /// <summary>
    /// Only enums have a fixed set of names to suggest from.
    /// </summary>
    private static string Names(Type type, string text) =>
        type.IsEnum ? NameSuggestion.For(text, Enum.GetNames(type)) : "";

    private static Parser? Find(Type type) => Parsers.GetOrAdd(type, Make);

    private static Parser? Make(Type type)
    {
        if (type == typeof(string))
            return text => text;
        if (type == typeof(bool))
            return text => bool.Parse(text);
        // Ignores case, and as usual for Enum.Parse also takes numbers and lists of names
        // separated by commas.
        if (type.IsEnum)
            return text => Enum.Parse(type, text, true);
        // The var pattern always matches and only gives the array a name within the expression;
        // the default is never used.
        if (type == typeof(Vector2))
            return text => Numbers(text, 2) is var n ? new Vector2(n[0], n[1]) : default;
        if (type == typeof(Vector3))
            return text => Vector(text);
        if (type == typeof(Vector4))
            return text => Numbers(text, 4) is var n ? new Vector4(n[0], n[1], n[2], n[3]) : default;
        // Takes three angles, or one that then applies to all three axes.
        if (type == typeof(Quaternion))
            return text => Ease.FromAngles(Vector(text));
        if (type == typeof(Color))
            return text => Hue(text);
        if (type == typeof(Rect))
            return text => Numbers(text, 4) is var n ? new Rect(n[0], n[1], n[2], n[3]) : default;
        // The type argument must be the type itself, because the constraint of Parsable demands it
        // and MakeGenericMethod would throw otherwise.
        bool parsable = type.GetInterfaces()
            .Any(i =>
                i.IsGenericType
                && i.GetGenericTypeDefinition() == typeof(IParsable<>)
                && i.GenericTypeArguments[0] == type
            );
        // Reflection is needed only to bind the delegate; later calls go straight to the parser.
        // Numbers such as int and float take this way.
        return parsable
            ? typeof(TextValues)
                .GetMethod(nameof(Parsable), BindingFlags.NonPublic | BindingFlags.Static)!
                .MakeGenericMethod(type)
                .CreateDelegate<Parser>()
            : null;
    }

    /// <summary>
    /// The invariant culture makes "1.5" mean the same on a system that writes decimals with a
    /// comma.
    /// </summary>
    private static object Parsable<T>(string text)
        where T : IParsable<T> => T.Parse(text, CultureInfo.InvariantCulture);

    private static Vector3 Vector(string text)
    {
        float[] n = Numbers(text, 3);
        return new Vector3(n[0], n[1], n[2]);
    }

    /// <summary>
    /// Needs no message, since Parse wraps the exception in one that names the text and the type.
    /// </summary>
    private static Color Hue(string text) =>
        Color.TryParse(text.Trim(), out Color color) ? color : throw new FormatException();

    /// <summary>The given count of numbers, or a single one that is used for all.</summary>
    private static float[] Numbers(string text, int count)
    {
        // Splits at any whitespace, and repeated spaces do not count as empty numbers.
        float[] numbers = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
            .Select(part => float.Parse(part, CultureInfo.InvariantCulture))
            .ToArray();
        // For three numbers, "2" gives 2, 2, 2, which is handy for a uniform scale. Empty text
        // gives no numbers and fails below, as does "1 2".
        if (numbers.Length == 1)
            return Enumerable.Repeat(numbers[0], count).ToArray();
        return numbers.Length == count ? numbers : throw new FormatException();
    }
}

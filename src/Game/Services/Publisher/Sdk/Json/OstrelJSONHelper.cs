using System.Globalization;
using Ostrel.JSON;

namespace Ostrel;

/// <summary>
/// Reads values from parsed JSON dictionaries. Values of the wrong type are read as 0, not as the default.
/// </summary>
public static class OstrelJSONHelper
{
    public static int safeGetIntFromDictionary(
        IReadOnlyDictionary<string, object?> dict,
        string key,
        int otherwise
    ) => Parse(dict, key, otherwise);

    public static double safeGetDoubleFromDictionary(
        IReadOnlyDictionary<string, object?> dict,
        string key,
        double otherwise
    ) => Parse(dict, key, otherwise);

    public static bool safeGetBoolFromDictionary(
        IReadOnlyDictionary<string, object?> dict,
        string key,
        bool otherwise
    ) => Parse(dict, key, otherwise);

    internal static T Parse<T>(IReadOnlyDictionary<string, object?> dict, string key, T otherwise)
        where T : struct, IParsable<T>
    {
        if (!dict.TryGetValue(key, out object? value))
            return otherwise;
        return T.TryParse(TextOf(value), CultureInfo.InvariantCulture, out T parsed) ? parsed : default;
    }

    internal static string TextOf(object? value) =>
        Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";

    /// <summary>Null if the text is not a JSON object.</summary>
    internal static Dictionary<string, object?>? ReadMap(string? json) =>
        Json.Deserialize(json) as Dictionary<string, object?>;

    /// <summary>Null if the text is not a JSON array.</summary>
    internal static List<object?>? ReadList(string? json) => Json.Deserialize(json) as List<object?>;

    /// <summary>Converts to UTC. Values outside the valid range are clamped.</summary>
    internal static DateTime UnixDate(double seconds) =>
        DateTimeOffset
            .FromUnixTimeMilliseconds(
                Math.Clamp(
                    long.CreateSaturating(seconds * 1000),
                    DateTimeOffset.MinValue.ToUnixTimeMilliseconds(),
                    DateTimeOffset.MaxValue.ToUnixTimeMilliseconds()
                )
            )
            .UtcDateTime;

    /// <summary>Null if the value is not a string.</summary>
    internal static string? Text(this IReadOnlyDictionary<string, object?> dict, string key) =>
        dict.GetValueOrDefault(key) as string;

    internal static Dictionary<string, object?>? Map(
        this IReadOnlyDictionary<string, object?> dict,
        string key
    ) => dict.GetValueOrDefault(key) as Dictionary<string, object?>;

    /// <summary>Null unless all elements are strings.</summary>
    internal static List<string>? Texts(this IReadOnlyDictionary<string, object?> dict, string key) =>
        dict.GetValueOrDefault(key) switch
        {
            List<string> texts => texts,
            List<object?> values when values.TrueForAll(value => value is string) => values.ConvertAll(
                value => (string)value!
            ),
            _ => null,
        };

    internal static T Enum<T>(this IReadOnlyDictionary<string, object?> dict, string key, int otherwise = -1)
        where T : struct, Enum => (T)System.Enum.ToObject(typeof(T), Parse(dict, key, otherwise));
}

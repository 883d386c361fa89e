/*
 * Finds classes of the publisher's Java library by short name and converts values in both
 * directions. Lists from Java are read through Items, while lists and maps for Java are built with
 * one call per entry. Nulls are mostly absorbed here, so that callers get empty collections or
 * texts instead.
 */
namespace Ostrel.Android;

/// <summary>Class names of the publisher's Java library, and conversion of its lists, maps and errors.</summary>
internal static class OstrelHelper
{
    private const string Package = "ru.dunmere.ostrelservice";

    public static string FullName(string name) => $"{Package}.{name}";

    public static JavaObject Class(string name) => Java.Class(FullName(name));

    public static JavaObject New(string name) => Java.New(FullName(name));

    public static JavaObject getCurrentActivity() => Java.Activity;

    /// <summary>Empty for null.</summary>
    public static string androidToStringMethod(object? value) =>
        value is JavaObject java
            ? java.safeCallStringMethod("toString") ?? ""
            : OstrelJSONHelper.TextOf(value);

    /// <summary>
    /// Adds no handling to Call, so a null result reaches the caller, which has to replace it as
    /// androidToStringMethod does.
    /// </summary>
    public static string? safeCallStringMethod(
        this JavaObject target,
        string method,
        params object?[] arguments
    ) => target.Call<string>(method, arguments);

    /// <summary>Empty for null.</summary>
    public static List<T> ReadList<T>(JavaObject? list, Func<JavaObject, T> transform) =>
        [.. Items(list).OfType<JavaObject>().Select(transform)];

    /// <summary>
    /// Null elements become empty texts, so positions match the Java list: "a", null gives "a", "".
    /// ReadList instead drops elements that are not Java objects and can come out shorter.
    /// </summary>
    public static List<string> ReadTexts(JavaObject? list) => [.. Items(list).Select(androidToStringMethod)];

    /// <summary>
    /// The size is read once at the start, but each element is fetched only when enumerated, so the
    /// Java list must not shrink in between. Both readers copy the items at once.
    /// </summary>
    private static IEnumerable<object?> Items(JavaObject? list) =>
        list == null
            ? []
            : Enumerable.Range(0, list.Call<int>("size")).Select(i => list.Call<object>("get", i));

    public static JavaObject WriteList(IEnumerable<string> texts)
    {
        JavaObject list = New("OstrelList");
        foreach (string text in texts)
            list.Call("add", text);
        return list;
    }

    public static JavaObject? jsonStringToOstrelMap(string json) =>
        Class("OstrelJson").Call<JavaObject>("mapWithString", json);

    /// <summary>
    /// A null map gives null, not an empty JSON object.
    /// </summary>
    public static string? JsonOf(JavaObject? map) => map?.safeCallStringMethod("asJsonString");

    /// <summary>
    /// Null gives an empty Java map, so the Java side does not receive null.
    /// </summary>
    public static JavaObject dictionaryToOstrelMap(Dictionary<string, string>? texts)
    {
        JavaObject map = New("OstrelMap");
        foreach ((string key, string value) in texts ?? [])
            map.Call("addObject", key, value);
        return map;
    }

    /// <summary>Ignores values of types that a bundle does not support.</summary>
    public static JavaObject dictionaryToBundle(Dictionary<string, object?> values) =>
        new OstrelAndroidBundle().PutAll(values).getNativeObject();

    /// <summary>
    /// Returns an object even for a null error, with code 0 and no description, so a caller that
    /// needs to recognise success must test the Java error itself.
    /// </summary>
    public static OstrelError ToError(JavaObject? error) =>
        new()
        {
            Code = error?.Call<int>("getErrorCode") ?? 0,
            Description = error?.safeCallStringMethod("getErrorText"),
            Domain = Package,
        };
}

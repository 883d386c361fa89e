using System.Runtime.InteropServices;
using Ostrel.JSON;

namespace Ostrel.iOS;

/// <summary>Memory allocation and JSON conversion for the native library.</summary>
internal static class OstrelHelper
{
    /// <summary>
    /// The runtime frees memory returned by the library, so the library must use the runtime's allocator.
    /// </summary>
    public static void setEngineAllocatorForNativeCode() =>
        OstrelNative.Native.ostrel_set_mem_allocation_function(allocUnmanagedMemory);

    private static nint allocUnmanagedMemory(int cb)
    {
        Logger.Log($"allocUnmanagedMemory: {cb}");
        return cb < 0 ? 0 : Marshal.AllocCoTaskMem(cb);
    }

    public static string? stringDictionaryToJSON(Dictionary<string, string>? data) =>
        data == null
            ? null
            : $"{{{string.Join(',', data.Select(pair => $"{Json.Serialize(pair.Key)}:{Json.Serialize(pair.Value)}"))}}}";

    /// <summary>Converts the objects of an array to records; empty if the text is not an array.</summary>
    public static List<T> iosJsonArrayToList<T>(
        string? jsonString,
        Func<Dictionary<string, object?>, T?> transform
    ) =>
        [
            .. (OstrelJSONHelper.ReadList(jsonString) ?? [])
                .OfType<Dictionary<string, object?>>()
                .Select(transform)
                .OfType<T>(),
        ];

    /// <summary>Null if the text is not an array.</summary>
    public static List<string>? ReadTexts(string? json) =>
        OstrelJSONHelper.ReadList(json)?.ConvertAll(OstrelJSONHelper.TextOf);

    public static string ToJson(OstrelRecord? record) => Json.Serialize(record?.ToDictionary());
}

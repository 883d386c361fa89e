using System.Runtime.InteropServices;
using Ostrel.JSON;

namespace Ostrel.iOS;

/// <summary>Memory and JSON as the native library wants them.</summary>
internal static class OstrelHelper
{
    /// <summary>What the library gives back is freed by the runtime, so it has to come from there.</summary>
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

    /// <summary>The records of an array's objects; empty for what is no array.</summary>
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

    /// <summary>None for what is no array.</summary>
    public static List<string>? ReadTexts(string? json) =>
        OstrelJSONHelper.ReadList(json)?.ConvertAll(OstrelJSONHelper.TextOf);

    public static string ToJson(OstrelRecord? record) => Json.Serialize(record?.ToDictionary());
}

using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>Reads nullable strings from documents of the backend.</summary>
public sealed class NullableStringConverter : JsonConverter<string?>
{
    public override bool HandleNull => true;

    public static string? FromEntry(JsonElement entry) =>
        entry.ValueKind is JsonValueKind.Null or JsonValueKind.String
            ? entry.GetString()
            : throw new ArgumentOutOfRangeException(
                nameof(entry),
                $"Can convert only null or string but got {entry} of type {entry.ValueKind}"
            );

    public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        FromEntry(JsonElement.ParseValue(ref reader));

    public override void Write(Utf8JsonWriter writer, string? value, JsonSerializerOptions options) =>
        throw new NotImplementedException("Documents are only read");
}

using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>Serializes a vector as an object with x and y.</summary>
internal sealed class VectorConverter2 : JsonConverter<Vector2>
{
    public override Vector2 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        using JsonDocument document = JsonDocument.ParseValue(ref reader);
        JsonElement root = document.RootElement;
        return new(Part(root, "x"), Part(root, "y"));
    }

    public override void Write(Utf8JsonWriter writer, Vector2 value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteNumber("x", value.X);
        writer.WriteNumber("y", value.Y);
        writer.WriteEndObject();
    }

    internal static float Part(JsonElement vector, string name) =>
        vector.ValueKind == JsonValueKind.Object
        && vector.TryGetProperty(name, out JsonElement part)
        && part.TryGetSingle(out float value)
            ? value
            : 0;
}

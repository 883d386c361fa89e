using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>Stores a vector as an object with x, y and z.</summary>
internal sealed class VectorConverter3 : JsonConverter<Vector3>
{
    public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        using var document = JsonDocument.ParseValue(ref reader);
        var root = document.RootElement;
        return new(Part(root, "x"), Part(root, "y"), Part(root, "z"));
    }

    public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteNumber("x", value.X);
        writer.WriteNumber("y", value.Y);
        writer.WriteNumber("z", value.Z);
        writer.WriteEndObject();
    }

    private static float Part(JsonElement vector, string name) =>
        vector.ValueKind == JsonValueKind.Object
        && vector.TryGetProperty(name, out var part)
        && part.TryGetSingle(out var value)
            ? value
            : 0;
}

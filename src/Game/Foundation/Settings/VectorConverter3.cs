using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>Serializes a vector as an object with x, y and z.</summary>
internal sealed class VectorConverter3 : JsonConverter<Vector3>
{
    public override Vector3 Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
    {
        using JsonDocument document = JsonDocument.ParseValue(ref reader);
        JsonElement root = document.RootElement;
        return new(
            VectorConverter2.Part(root, "x"),
            VectorConverter2.Part(root, "y"),
            VectorConverter2.Part(root, "z")
        );
    }

    public override void Write(Utf8JsonWriter writer, Vector3 value, JsonSerializerOptions options)
    {
        writer.WriteStartObject();
        writer.WriteNumber("x", value.X);
        writer.WriteNumber("y", value.Y);
        writer.WriteNumber("z", value.Z);
        writer.WriteEndObject();
    }
}

using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>Reads teams from documents of the backend, in which only two occur.</summary>
public sealed class TeamIdConverter : JsonConverter<TeamId>
{
    public override bool HandleNull => true;

    public static TeamId FromEntry(JsonElement entry) =>
        (entry.ValueKind == JsonValueKind.String ? entry.GetString() : null) switch
        {
            "swat" => TeamId.SWAT,
            "gang" => TeamId.GANG,
            _ => throw new ArgumentOutOfRangeException(
                nameof(entry),
                $"Can convert only swat and gang strings but got {entry} of type {entry.ValueKind}"
            ),
        };

    public override TeamId Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
        FromEntry(JsonElement.ParseValue(ref reader));

    public override void Write(Utf8JsonWriter writer, TeamId value, JsonSerializerOptions options) =>
        throw new NotImplementedException("Documents are only read");
}

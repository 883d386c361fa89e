using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>The result of a match as a game server reports it.</summary>
public sealed class MatchResultsData
{
    [JsonPropertyName("player_patches")]
    public List<PlayerPatches>? PlayerPatches { get; set; }

    [JsonPropertyName("battle_history")]
    public List<object>? BattleHistory { get; set; }

    [JsonPropertyName("match_id")]
    public string? MatchId { get; set; }

    [JsonPropertyName("match_maker_config")]
    public string? MatchMakerConfig { get; set; }

    [JsonPropertyName("level_id")]
    public int LevelId { get; set; }

    [JsonPropertyName("secret")]
    public string? Secret { get; set; }

    [JsonPropertyName("winners")]
    public TeamId Winners { get; set; }

    [JsonPropertyName("gang_score")]
    public int GangScore { get; set; }

    [JsonPropertyName("swat_score")]
    public int SwatScore { get; set; }

    [JsonPropertyName("rounds")]
    public List<RoundResultsData>? Rounds { get; set; }

    private static readonly JsonSerializerOptions _json = new()
    {
        Converters = { new LowercaseTeam(), new FloatWithPoint(), new PresetWithKeys() },
        Encoder = System.Text.Encodings.Web.JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    /// <summary>Throws when something is missing that the receiver relies on.</summary>
    public string ToJson()
    {
        using JsonDocument whole = JsonSerializer.SerializeToDocument(this, _json);
        CheckComplete(whole.RootElement, "");
        return JsonSerializer.Serialize(whole.RootElement, _json);
    }

    private static void CheckComplete(JsonElement element, string name)
    {
        switch (element.ValueKind)
        {
            case JsonValueKind.Null when name is not ("secret" or "group_id"):
                throw new JsonException($"{name} has no value");
            case JsonValueKind.Object when name != "battle_history":
                foreach (JsonProperty property in element.EnumerateObject())
                    CheckComplete(property.Value, property.Name);
                break;
            case JsonValueKind.Array when name != "battle_history":
                foreach (JsonElement item in element.EnumerateArray())
                    CheckComplete(item, name);
                break;
        }
    }

    private sealed class LowercaseTeam : JsonConverter<TeamId>
    {
        public override TeamId Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            Enum.TryParse(reader.GetString()?.Replace("_", ""), true, out TeamId team)
                ? team
                : throw new JsonException("No such team");

        public override void Write(Utf8JsonWriter writer, TeamId team, JsonSerializerOptions options) =>
            writer.WriteStringValue(team.ToString().ToLowerInvariant());
    }

    /// <summary>The receiver tells whole numbers and others apart by the point.</summary>
    private sealed class FloatWithPoint : JsonConverter<float>
    {
        public override float Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.GetSingle();

        public override void Write(Utf8JsonWriter writer, float value, JsonSerializerOptions options)
        {
            string text = value.ToString("R", System.Globalization.CultureInfo.InvariantCulture);
            writer.WriteRawValue(text.AsSpan().ContainsAny('.', 'E') ? text : text + ".0");
        }
    }

    /// <summary>Loadouts are called otherwise here than in memory.</summary>
    private sealed class PresetWithKeys : JsonConverter<PlayerData.Preset>
    {
        public override PlayerData.Preset Read(
            ref Utf8JsonReader reader,
            Type type,
            JsonSerializerOptions options
        ) => throw new NotSupportedException("Results are only written");

        public override void Write(
            Utf8JsonWriter writer,
            PlayerData.Preset preset,
            JsonSerializerOptions options
        )
        {
            writer.WriteStartObject();
            WriteItem(
                "primary_weapon",
                preset.PrimaryWeapon?.Id,
                preset.PrimaryWeapon?.Level,
                preset.PrimaryWeapon?.SkinId
            );
            WriteItem(
                "secondary_weapon",
                preset.SecondaryWeapon?.Id,
                preset.SecondaryWeapon?.Level,
                preset.SecondaryWeapon?.SkinId
            );
            WriteAbility("first_ability", preset.FirstAbility);
            WriteAbility("second_ability", preset.SecondAbility);
            WriteItem("hero", preset.Hero?.Id, preset.Hero?.Level, preset.Hero?.SkinId);
            writer.WriteNumber("item_slot_1", preset.ItemSlot1);
            writer.WriteNumber("item_slot_2", preset.ItemSlot2);
            writer.WriteNumber("item_slot_3", preset.ItemSlot3);
            writer.WriteNumber("item_slot_4", preset.ItemSlot4);
            writer.WriteNumber("vanity_item_hat", preset.VanityHat);
            writer.WriteEndObject();

            void WriteItem(string key, int? id, int? level, int? skin)
            {
                if (id == null)
                {
                    writer.WriteNull(key);
                    return;
                }
                writer.WriteStartObject(key);
                writer.WriteNumber("id", id.Value);
                writer.WriteNumber("level", level ?? 0);
                writer.WriteNumber("skin_id", skin ?? 0);
                writer.WriteEndObject();
            }

            void WriteAbility(string key, PlayerData.Ability? ability)
            {
                if (ability == null)
                {
                    writer.WriteNull(key);
                    return;
                }
                writer.WriteStartObject(key);
                writer.WriteNumber("id", ability.Id);
                writer.WriteStartArray("upgrades");
                foreach (PlayerData.Ability.Upgrade upgrade in ability.Upgrades)
                {
                    writer.WriteStartObject();
                    writer.WriteNumber("id", upgrade.Id);
                    writer.WriteNumber("level", upgrade.Level);
                    writer.WriteEndObject();
                }
                writer.WriteEndArray();
                writer.WriteEndObject();
            }
        }
    }
}

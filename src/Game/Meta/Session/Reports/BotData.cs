using System.Text.Json.Serialization;

namespace Game;

/// <summary>Identity of a bot in the backend's database.</summary>
public sealed class BotData
{
    [JsonPropertyName("bot_id")]
    public string BotId { get; set; } = "";

    [JsonPropertyName("team")]
    public TeamId Team { get; set; }

    [JsonPropertyName("name")]
    public string Name { get; set; } = "";

    [JsonPropertyName("country_code")]
    public string CountryCode { get; set; } = "";

    [JsonPropertyName("avatar_id")]
    public int AvatarId { get; set; }

    [JsonPropertyName("rating")]
    public int Rating { get; set; }

    [JsonPropertyName("experience")]
    public int Experience { get; set; }

    [JsonPropertyName("preset_indices")]
    public List<int> PresetIndices { get; set; } = [];
}

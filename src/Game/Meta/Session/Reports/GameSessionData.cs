using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>A match as the backend's document database describes it to a game server.</summary>
public sealed class GameSessionData
{
    /// <summary>Its key is the match id.</summary>
    public const string Table = "game_session_info_2020101900";

    [JsonPropertyName("match_id")]
    public string MatchId { get; set; } = "";

    [JsonPropertyName("match_maker_config")]
    public string MatchMakerConfig { get; set; } = "";

    [JsonPropertyName("level_id")]
    public int LevelId { get; set; }

    /// <summary>The code of a private match.</summary>
    [JsonPropertyName("secret"), ReportJson.Optional]
    public string? Secret { get; set; }

    [JsonPropertyName("players")]
    public List<PlayerData> Players { get; set; } = [];

    [JsonPropertyName("bots")]
    public List<PlayerData> Bots { get; set; } = [];

    /// <param name="document">A document of <see cref="Table"/> as JSON.</param>
    public static GameSessionData Read(string document) =>
        JsonSerializer.Deserialize<GameSessionData>(document, ReportJson.Documents)
        ?? throw new JsonException("The document is null");
}

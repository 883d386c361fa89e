using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>Description of a match in the backend's database, for game servers.</summary>
public sealed class GameSessionData
{
    /// <summary>Name of the database table; its key is the match id.</summary>
    public const string Table = "game_session_info_" + VersionsConfig.gameVersion;

    [JsonPropertyName("match_id")]
    public string MatchId { get; set; } = "";

    [JsonPropertyName("match_maker_config")]
    public string MatchMakerConfig { get; set; } = "";

    [JsonPropertyName("level_id")]
    public int LevelId { get; set; }

    /// <summary>Code of a private match.</summary>
    [JsonPropertyName("secret"), ReportJson.Optional]
    public string? Secret { get; set; }

    [JsonPropertyName("players")]
    public List<PlayerData> Players { get; set; } = [];

    [JsonPropertyName("bots")]
    public List<PlayerData> Bots { get; set; } = [];

    /// <param name="document">JSON document from <see cref="Table"/>.</param>
    public static GameSessionData Read(string document) =>
        JsonSerializer.Deserialize<GameSessionData>(document, ReportJson.Documents)
        ?? throw new JsonException("The document is null");
}

using System.Text.Json;
using System.Text.Json.Serialization;

namespace Game;

/// <summary>Result of a match, as reported by a game server.</summary>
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

    [JsonPropertyName("secret"), ReportJson.Optional]
    public string? Secret { get; set; }

    [JsonPropertyName("winners")]
    public TeamId Winners { get; set; }

    [JsonPropertyName("gang_score")]
    public int GangScore { get; set; }

    [JsonPropertyName("swat_score")]
    public int SwatScore { get; set; }

    [JsonPropertyName("rounds")]
    public List<RoundResultsData>? Rounds { get; set; }

    /// <summary>Throws a <see cref="JsonException"/> when a value that the backend requires is missing.</summary>
    public string ToJson() => JsonSerializer.Serialize(this, ReportJson.Messages);
}

using System.Text.Json.Serialization;

namespace Game;

public sealed class RoundResultsData
{
    [JsonPropertyName("winners")]
    public TeamId Winners { get; set; }

    [JsonPropertyName("players")]
    public List<PlayerResultData>? Players { get; set; }
}

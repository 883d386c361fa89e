using System.Text.Json.Serialization;

namespace Game;

/// <summary>Badges that a player has earned.</summary>
public sealed class PlayerPatches
{
    public sealed class PatchCounter
    {
        [JsonPropertyName("id")]
        public int Id { get; set; }

        [JsonPropertyName("value")]
        public int Value { get; set; }
    }

    public sealed class Patch
    {
        [JsonPropertyName("id")]
        public int Id { get; set; }

        [JsonPropertyName("amount")]
        public int Amount { get; set; }
    }

    [JsonPropertyName("player_id")]
    public string? PlayerId { get; set; }

    [JsonPropertyName("patch_counters")]
    public List<PatchCounter>? PatchesCounters { get; set; }

    [JsonPropertyName("patches")]
    public List<Patch>? Patches { get; set; }
}

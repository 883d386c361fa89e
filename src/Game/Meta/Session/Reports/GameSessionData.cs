namespace Game;

/// <summary>A match as the backend describes it to a game server.</summary>
public sealed class GameSessionData
{
    public string MatchId { get; set; } = "";
    public string MatchMakerConfig { get; set; } = "";
    public int LevelId { get; set; }

    /// <summary>Of a private match.</summary>
    public string? Secret { get; set; }
    public List<PlayerData> Players { get; set; } = [];
    public List<PlayerData> Bots { get; set; } = [];
}

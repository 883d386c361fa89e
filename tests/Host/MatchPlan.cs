namespace Host;

/// <summary>What a host is to play.</summary>
public sealed record MatchPlan
{
    public string Level { get; init; } = "Dockyard";

    /// <summary>0 for any free one; none for a test that hands packets to the peer itself.</summary>
    public int? Port { get; init; } = 0;

    public uint? Seed { get; init; } = 1;

    /// <summary>The network goes by the steps, not by the time of day.</summary>
    public bool IsStepped { get; init; } = true;

    /// <summary>
    /// The players whom matchmaking has sent; their devices build the world by themselves. Without any, the first who
    /// comes plays, with the presets he brings, and is sent the world.
    /// </summary>
    public string[] Roster { get; init; } = [];

    /// <summary>The players of the roster are developers, whose debug commands the server obeys.</summary>
    public bool IsDevelopment { get; init; }

    /// <summary>Everybody takes the next hero of the catalogue from this one on; none leaves the bots to the battle.</summary>
    public int? FirstHero { get; init; }

    /// <summary>The secret that matchmaking has given a player.</summary>
    public static string SessionOf(string playerId) => $"session of {playerId}";
}

namespace Host;

/// <summary>The settings of a game server's match.</summary>
public sealed record MatchPlan
{
    public string Level { get; init; } = "Dockyard";

    /// <summary>0 for any free port; null for a test that passes packets to the network server itself.</summary>
    public int? Port { get; init; } = 0;

    public uint? Seed { get; init; } = 1;

    /// <summary>The network uses simulated time instead of real time.</summary>
    public bool IsStepped { get; init; } = true;

    /// <summary>
    /// The players from matchmaking, whose clients load the level themselves. If empty, the first player to connect joins as
    /// a guest with the presets that the client sends, and receives the world from the server.
    /// </summary>
    public string[] Roster { get; init; } = [];

    /// <summary>The names of the players of the roster, in the same order. By default they are called by their ids.</summary>
    public string[] Names { get; init; } = [];

    /// <summary>The teams of the players of the roster, in the same order. By default they alternate.</summary>
    public TeamId[] Teams { get; init; } = [];

    /// <summary>The players of the roster are developers, who may use debug commands.</summary>
    public bool IsDevelopment { get; init; }

    /// <summary>Assigns heroes in catalogue order from this index on; null lets the battle choose.</summary>
    public int? FirstHero { get; init; }

    /// <summary>The session token that matchmaking gives a player.</summary>
    public static string SessionOf(string playerId) => $"session of {playerId}";
}

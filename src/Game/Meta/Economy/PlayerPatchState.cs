namespace Game;

/// <summary>The badges that a player earns during a match.</summary>
public sealed class PlayerPatchState(
    string playerId,
    TeamId team,
    int[] counters,
    Action<PatchId>? onReceived
)
{
    private readonly string _playerId = playerId;
    private readonly TeamId _team = team;
    private readonly Action<PatchId>? _patchReceiveCallback = onReceived;

    /// <summary>How many counters a new state needs.</summary>
    public const int CountersCount = 51;

    /// <summary>The counter of kills in a row.</summary>
    public const int KillStreak = 1;

    public int[] Counters { get; } = counters;

    [Pending("counts")]
    public void RoundStarted() { }

    [Pending("counts")]
    public void RoundOver(TeamId winner, List<BattleManager.Player> players) { }

    [Pending("counts")]
    public void MadeHostileAction() { }

    [Pending("counts")]
    public void EmitDamage(int amount) { }

    [Pending("counts")]
    public void ReceiveDamage(int amount) { }

    [Pending("counts")]
    public void Die(
        List<BattleManager.Player> players,
        BattleManager.Player? killer,
        DamageType type,
        int time
    ) { }

    [Pending("counts")]
    public void Revive() { }

    [Pending("counts")]
    public void Kill(List<BattleManager.Player> players, string? targetId, DamageType type, int time) { }

    [Pending("counts")]
    public void CTF_FlagReturned() { }

    [Pending("counts")]
    public void ControlPointSideChanged(TeamId team, CapturePointEventContext context) { }

    [Pending("counts")]
    public void AddTimeOnZoneControlPoint(int seconds) { }

    [Pending("counts")]
    public void CTF_FirstScore(List<BattleManager.Player> players) { }

    [Pending("counts")]
    public void CTF_FlagStealerKill() { }

    [Pending("counts")]
    public void CTF_ZoneTrespasserKill() { }

    [Pending("counts")]
    public void VehicleDestroyed(
        Vehicle vehicle,
        List<BattleManager.Player> enemies,
        List<BattleManager.Player> allies,
        DamageType type,
        int time
    ) { }

    [Pending("counts")]
    public void Assist(Character victim, BattleManager.Player? victimPlayer, int time) { }

    /// <summary>An ally killed whom this player had hurt.</summary>
    [Pending("counts those shortly after")]
    public void AllyKillAssist(
        Character victim,
        BattleManager.Player? victimPlayer,
        int sinceDamage,
        int time
    ) { }

    [Pending("counts")]
    public void ChangeLowHealthStatus(bool isLow) { }
}

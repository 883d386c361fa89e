namespace Game;

/// <summary>A character that dies in this zone spawns a zombie.</summary>
public sealed class ScavengingZombieSpawnZone : Component
{
    /// <summary>Raised when a player dies, with the killer.</summary>
    public static event Action<BattleManager.Player?, Character?>? OnPlayerKilled;

    [Authored]
    public float PlayerDeathRadius = 10;

    /// <summary>Zombies of this zone stay within this radius.</summary>
    [Authored]
    public float ZombieWalkRadius = 15;

    [Authored]
    public bool DebugZoneUI;

    internal static void TellKilled(BattleManager.Player? player, Character? killer) =>
        OnPlayerKilled?.Invoke(player, killer);

    protected override void OnWake()
    {
        OnPlayerKilled -= OnDeath;
        OnPlayerKilled += OnDeath;
    }

    protected override void OnDestroyed() => OnPlayerKilled -= OnDeath;

    private void OnDeath(BattleManager.Player? player, Character? killer)
    {
        if (player == null || player.teamId == TeamId.ZOMBIE || player.ActiveAvatar is not { } avatar)
            return;
        if (IsPlayerInsideZone(avatar.Object))
            BattleManager
                .GetGameModeLogic<ScavengingGameLogic>()
                ?.SpawnZombieAt(avatar, avatar.Object.Position, this);
    }

    public bool IsPlayerInsideZone(SceneObject player)
    {
        Vector3 way = player.Position - Object.Position;
        return way.X * way.X + way.Z * way.Z <= PlayerDeathRadius * PlayerDeathRadius;
    }
}

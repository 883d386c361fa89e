using Game.AI;
using Grid = Game.AI.Grid;

namespace Game;

// A death in a zombie zone spawns a zombie.
public sealed partial class ScavengingGameLogic
{
    [Authored]
    public int MaxAliveZombies = 10;

    // In seconds of real time.
    [Authored]
    public float ZombieNotTargetTimeSec = 10;

    [Authored]
    public float ZombieSpawnDelayAfterPlayerKilled = 2.5f;

    [Authored]
    public FxId EffectToPlayOnPlayerDeath;

    [Authored]
    public float PlayerDeathEffectDelay;

    [Authored]
    public FxId EffectToPlayOnZombieSpawn;

    [Authored]
    public float ZombieSpawnEffectDelay;

    private List<CharacterSpawner>? _zombieSpawners;
    private List<CharacterSpawner> _usableZombieSpawners = [];

    public int AliveZombies { get; private set; }

    /// <param name="character">The character that died, if any.</param>
    public void SpawnZombieAt(Character? character, Vector3 location, ScavengingZombieSpawnZone zone)
    {
        if (character.Exists())
            Run(PlayEffect(EffectToPlayOnPlayerDeath, PlayerDeathEffectDelay, character));
        Run(SpawnZombie(location, zone));
    }

    private static IEnumerator<Wait> PlayEffect(FxId effect, float delay, Character at)
    {
        if (effect.value == 0)
            yield break;
        yield return Wait.RealSeconds(delay);
        if (at.Exists())
            Battle.GlobalPlayNetworkFx(effect, at);
    }

    private IEnumerator<Wait> SpawnZombie(Vector3 location, ScavengingZombieSpawnZone zone)
    {
        yield return Wait.RealSeconds(ZombieSpawnDelayAfterPlayerKilled);
        if (FindSpawner() is not { } spawner)
            yield break;
        Grid grid = Grid.Instance;
        Grid.Node? node = grid.FindNode(location, Grid.SearchMode.Precise);
        if (node is not { isCarved: false, isActive: true })
            node = grid.FindNode(location, Grid.SearchMode.Any);
        if (node is not { isCarved: false, isActive: true })
        {
            Logger.LogError("Cannot find point to spawn zombie");
            yield break;
        }
        _usableZombieSpawners.Remove(spawner);
        Character zombie = spawner.SpawnedCharacter!;
        Battle.HandlePlayerRespawn(zombie, null, node.position, Quaternion.Identity);
        CharacterSpawner.UnhideHiddenCharacter(zombie);
        zombie.Health.onDeathExtended -= OnZombieKilled;
        zombie.Health.onDeathExtended += OnZombieKilled;
        if (spawner.AiInstance is ZombieBehaviour behaviour)
            behaviour.SetDontLeaveZone(zone.Object.Position, zone.ZombieWalkRadius);
        Run(PlayEffect(EffectToPlayOnZombieSpawn, ZombieSpawnEffectDelay, zombie));
        AliveZombies++;
        if (zombie.Object.Get<BattleEntity>() is not { } entity)
            yield break;
        entity.isTarget = false;
        yield return Wait.RealSeconds(ZombieNotTargetTimeSec);
        if (entity.Exists())
            entity.isTarget = true;
    }

    /// <summary>A free spawner. At the maximum number of zombies, a living one is replaced.</summary>
    private CharacterSpawner? FindSpawner()
    {
        if (_zombieSpawners == null)
        {
            _zombieSpawners = [];
            Scenes.FindAll(_zombieSpawners);
            _zombieSpawners.RemoveAll(s => s.teamId != TeamId.ZOMBIE || !s.SpawnDisabled);
            _usableZombieSpawners = [.. _zombieSpawners];
        }
        if (_usableZombieSpawners.Count == 0)
            _usableZombieSpawners = _zombieSpawners.FindAll(s =>
                s.SpawnedCharacter.Exists() && !s.SpawnedCharacter.Object.IsActive
            );
        if (
            (_usableZombieSpawners.Count == 0 || AliveZombies >= MaxAliveZombies)
            && _zombieSpawners.Count > 0
        )
        {
            _usableZombieSpawners.Clear();
            List<CharacterSpawner> alive = _zombieSpawners.FindAll(s =>
                s.SpawnedCharacter is { IsDead: false, Object.IsActive: true }
            );
            if (alive.Count > 0)
            {
                CharacterSpawner chosen = RandomUtils.PickRandom(alive);
                chosen.SpawnedCharacter!.Health.SetValue(0, ImpactDealer.Physics, true);
                _usableZombieSpawners.Add(chosen);
            }
        }
        return _usableZombieSpawners.Find(s => s.SpawnedCharacter.Exists());
    }

    private void OnZombieKilled(Health.DeathInfo info, Health health) => AliveZombies--;
}

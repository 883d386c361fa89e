using Game.AI;

namespace Game;

/// <summary>A place of the level that puts characters into the battle.</summary>
public sealed class CharacterSpawner : Component
{
    [Authored]
    public TeamId teamId;

    [Authored]
    private Character _characterTemplate = null!;

    /// <summary>Whoever spawns here takes the spawner's own record and bot.</summary>
    [Authored]
    private bool _ignoreIncomeData;

    [Authored]
    public CharacterSpawnData spawnData = new();

    [Authored]
    private AbstractBehaviour? _ai;
    private AbstractBehaviour? _aiInstance;

    /// <summary>Half the width of the box around the spawner in which characters appear.</summary>
    [Authored]
    private Vector3 _positionRange;

    [Authored]
    private bool _spawnHidden;
    private Character? _spawnedCharacter;

    public Character CharacterTemplate => _characterTemplate;
    public AbstractBehaviour? AiTemplate => _ai;
    public AbstractBehaviour? AiInstance => _aiInstance;
    public bool SpawnDisabled => _spawnHidden;
    public Character? SpawnedCharacter => _spawnedCharacter;

    [Pending("puts a character into the battle")]
    public void Spawn(
        BattleManager.Player.Gear gear,
        bool setHealthFromSkin,
        string playerId,
        bool isLocal,
        out Character character,
        ref AbstractBehaviour? behaviour
    ) => character = null!;

    [Pending("shows a character that was spawned hidden")]
    public static void UnhideHiddenCharacter(Character character) { }
}

using Game.AI;

namespace Game;

/// <summary>A place where one character enters the level.</summary>
public sealed class CharacterSpawner : Component
{
    [Authored]
    public TeamId teamId;

    [Authored]
    private bool _spawnHidden;

    public bool SpawnDisabled => _spawnHidden;
    public Character? SpawnedCharacter { get; private set; }
    public AbstractBehaviour? AiInstance { get; private set; }

    [Pending("makes the character, equips it and gives it its bot")]
    public void Spawn(
        BattleManager.Player.Gear gear,
        bool setHealthFromSkin,
        string playerId,
        bool isLocal,
        out Character character,
        ref AbstractBehaviour? ai
    ) => character = SpawnedCharacter!;
}

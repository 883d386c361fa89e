using Game.AI;
using KNet;

namespace Game;

/// <summary>A place in a level where characters are created.</summary>
public sealed class CharacterSpawner : Component
{
    [Authored]
    public TeamId teamId;

    [Authored]
    private Character _characterTemplate = null!;

    /// <summary>If set, all characters use the data and the bot of this spawner, not those of their player.</summary>
    [Authored]
    private bool _ignoreIncomeData;

    [Authored]
    public CharacterSpawnData spawnData = new();

    [Authored]
    private AbstractBehaviour? _ai;
    private AbstractBehaviour? _aiInstance;

    /// <summary>
    /// Characters appear at a random position at most this far from the spawner, in metres along each axis.
    /// </summary>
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

    /// <summary>Creates a character for the spawner's team.</summary>
    /// <param name="setHealthFromSkin">Whether health is that of the hero to whom the skin belongs. Used for bots.</param>
    /// <param name="behaviour">In: the template of the bot that controls the character. Out: the created bot.</param>
    public void Spawn(
        BattleManager.Player.Gear gear,
        bool setHealthFromSkin,
        string playerId,
        bool isLocal,
        out Character character,
        ref AbstractBehaviour? behaviour
    )
    {
        SceneObject spawned = _characterTemplate.Object.Clone();
        spawned.Position = PickPosition();
        spawned.Rotation = Object.Rotation;
        List<BattleEntity> entities = [];
        spawned.GetAll(entities, Search.Below, true);
        foreach (BattleEntity entity in entities)
        {
            entity.teamId = teamId;
            entity.SetHeroId(gear.hero.id);
            entity.isImmune = _spawnHidden;
            entity.isTarget = !_spawnHidden;
        }

        character = spawned.Get<Character>()!;
        BattleLogic battle = character.battleLogic;
        battle.playerName = gear.name;
        battle.spawnData = spawnData;
        battle.sync.heroId = gear.hero.id;
        if (!_ignoreIncomeData)
        {
            battle.spawnData.primaryWeapon = gear.primaryWeapon;
            battle.spawnData.secondaryWeapon = gear.secondaryWeapon;
            battle.spawnData.hero = gear.hero;
            battle.spawnData.firstAbility = gear.firstAbility;
            battle.spawnData.secondAbility = gear.secondAbility;
        }
        if (_spawnHidden && spawned.Get<SyncEnabledComponent>().Exists())
            spawned.IsActive = false;
        if (!NetworkEnviroment.IsServer)
            battle.isLocal = isLocal;
        if (setHealthFromSkin)
            SetHealthFromSkin(character, gear.hero.skinId);
        if (!NetworkEnviroment.IsClient)
            foreach (PickableItem item in battle.spawnData.items)
                character.picker.Pick(item, true);

        _spawnedCharacter = character;
        NetworkEnviroment.World.SpawnObject(spawned, _characterTemplate.Object, playerId);
        if (NetworkEnviroment.IsClient)
            return;
        if (_ignoreIncomeData)
            _aiInstance = behaviour = _ai;
        if (!behaviour.Exists())
            return;
        behaviour = behaviour.Clone();
        behaviour.Object.Name = $"AI({spawned.Name})";
        behaviour.Character = character;
        _aiInstance = behaviour;
    }

    /// <summary>A random position in the spawner's area, on the ground if there is any.</summary>
    private Vector3 PickPosition()
    {
        const float above = 1,
            reach = 5;
        Vector3 position =
            Object.Position
            + new Vector3(Offset(_positionRange.X), Offset(_positionRange.Y), Offset(_positionRange.Z));
        return Physics.Ray(
            position + new Vector3(0, above, 0),
            -Vector3.UnitY,
            reach,
            GameplayConfig.Instance.characterControllerCastLayer,
            false,
            out Hit ground
        )
            ? ground.Point
            : position;

        static float Offset(float range) => RandomUtils.Next(-range, range);
    }

    private static void SetHealthFromSkin(Character character, HeroSkinId skin)
    {
        if (GameConfig.Instance.FindHeroBySkin(skin) is not { } owner)
        {
            if (NetworkEnviroment.IsServer)
                Logger.LogFormat("Cannot find hero by skin (bot HP override): skin {0}", skin.value);
        }
        else if (GameDataConfig.Instance.GetHero(owner.id) != null)
            character.heroLogic.heroIdToSetHealthFrom = owner.id;
        else if (NetworkEnviroment.IsServer)
            Logger.LogFormat(
                "Cannot find hero for (bot HP override): skin {0}, hero {1}",
                skin.value,
                owner.id.value
            );
    }

    /// <summary>Makes a character visible and vulnerable that was created hidden.</summary>
    public static void UnhideHiddenCharacter(Character character)
    {
        character.Object.IsActive = true;
        List<BattleEntity> entities = [];
        character.Object.GetAll(entities, Search.Here, true);
        foreach (BattleEntity entity in entities)
        {
            entity.isImmune = false;
            entity.isTarget = true;
        }
    }
}

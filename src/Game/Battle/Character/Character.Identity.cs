using KNet;

namespace Game;

// The character's hero and team, and what bots need to know about him.
public sealed partial class Character
{
    private HeroData? _cachedHeroData;

    public bool IsFriend(Character? other) =>
        other.Exists()
        && other.BattleEntity.Exists()
        && BattleEntity.Exists()
        && other.BattleEntity.teamId == BattleEntity.teamId;

    /// <summary>Whether the character carries a flag, a money case or a backpack.</summary>
    public bool IsHoldingPickableObject() => battleLogic.sync.isHoldingPickableObject;

    /// <summary>Whether the character sits in a vehicle or at a mounted gun.</summary>
    public bool IsInsideVehicle() => controllable.Exists() && controllable.sync.isInside;

    /// <summary>The seat or mounted gun that the character is entering, using or leaving; null if none.</summary>
    public Controllable? CurrentControllable =>
        controllable.Exists() ? controllable.sync.controllable.OrNull() : null;

    /// <summary>The type of the seat or gun that the character uses; 0 on foot.</summary>
    public ControllableType ControllableType => controllable.Exists() ? controllable.sync.Type : default;

    /// <summary>Whether one of the character's two abilities is active. The dash doesn't count.</summary>
    public bool IsUsingAbility =>
        firstAbility.Exists() && firstAbility.IsActive || secondAbility.Exists() && secondAbility.IsActive;

    /// <summary>
    /// The hero to whom the skin belongs. If there is none, the hero with whom the character was spawned.
    /// </summary>
    public int GetHeroId()
    {
        if (!battleLogic.Exists())
            return GetHeroData()?.id.value ?? 0;
        CharacterSpawnData.Hero hero = battleLogic.spawnData.hero;
        return GameConfig.Instance.FindHeroBySkin(hero.skinId)?.id.value ?? hero.id.value;
    }

    /// <summary>The catalogue entry of the character's hero.</summary>
    public HeroData? GetHeroData()
    {
        if (!battleLogic.Exists() || battleLogic.sync.heroId.value == 0)
            return _cachedHeroData = null;
        HeroId id = battleLogic.sync.heroId;
        return _cachedHeroData?.id == id
            ? _cachedHeroData
            : _cachedHeroData = GameDataConfig.Instance.GetHero(id);
    }

    /// <summary>For developers: moves the player to the other team. Only works offline.</summary>
    public void LocalOverrideOfflineTeam()
    {
        if (!NetworkEnviroment.IsOffline)
            return;
        BattleEntity.teamId = BattleEntity.teamId switch
        {
            TeamId.GANG => TeamId.SWAT,
            TeamId.SWAT => TeamId.GANG,
            var other => other,
        };
        Player?.teamId = BattleEntity.teamId;
    }

    /// <summary>Characters have only one point for this purpose, whatever the index.</summary>
    public override SceneObject? GetAimTarget(int index) => BattleEntity.GetAimTarget(0);

    public override SceneObject? GetEnemyAimTarget() => aim.EnemyAimTarget;

    public override TeamId GetTeamId() => BattleEntity.teamId;

    public override string GetDebugPlayerName() => battleLogic.playerName;

    public override float GetHealthNormalized() =>
        GetIsValidTarget() ? (float)Health.GetValue() / Health.GetMaxValue() : 0;

    public override bool GetIsValidTarget() => !IsDead && battleLogic.sync.isActiveAvatar;

    public override bool IsDead => Health.IsDead;
}

using KNet;

namespace Game;

// Hero, team and vehicle of the character, and its role as a target for bots.
public sealed partial class Character
{
    private HeroData? _cachedHeroData;

    public bool IsFriend(Character? other) =>
        other.Exists()
        && other.BattleEntity.Exists()
        && BattleEntity.Exists()
        && other.BattleEntity.teamId == BattleEntity.teamId;

    /// <summary>Whether it carries a flag, a money case or a backpack.</summary>
    public bool IsHoldingPickableObject() => battleLogic.sync.isHoldingPickableObject;

    /// <summary>Whether it sits in a vehicle or at a mounted gun.</summary>
    public bool IsInsideVehicle() => controllable.Exists() && controllable.sync.isInside;

    /// <summary>The vehicle or mounted gun that it is entering, using or leaving.</summary>
    public Controllable? CurrentControllable =>
        controllable.Exists() ? controllable.sync.controllable.OrNull() : null;

    /// <summary>Type of the vehicle or mounted gun in use; 0 on foot.</summary>
    public ControllableType ControllableType => controllable.Exists() ? controllable.sync.Type : default;

    /// <summary>Whether an ability of either slot is active. The dash doesn't count.</summary>
    public bool IsUsingAbility =>
        firstAbility.Exists() && firstAbility.IsActive || secondAbility.Exists() && secondAbility.IsActive;

    /// <summary>The hero that the skin belongs to, or else the hero in the spawn data.</summary>
    public int GetHeroId()
    {
        if (!battleLogic.Exists())
            return GetHeroData()?.id.value ?? 0;
        CharacterSpawnData.Hero hero = battleLogic.spawnData.hero;
        return GameConfig.Instance.FindHeroBySkin(hero.skinId)?.id.value ?? hero.id.value;
    }

    /// <summary>The hero's catalogue entry.</summary>
    public HeroData? GetHeroData()
    {
        if (!battleLogic.Exists() || battleLogic.sync.heroId.value == 0)
            return _cachedHeroData = null;
        HeroId id = battleLogic.sync.heroId;
        return _cachedHeroData?.id == id
            ? _cachedHeroData
            : _cachedHeroData = GameDataConfig.Instance.GetHero(id);
    }

    /// <summary>Debug command for offline matches: switches the character to the other team.</summary>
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

    /// <summary>All indices return the same target point.</summary>
    public override SceneObject? GetAimTarget(int index) => BattleEntity.GetAimTarget(0);

    public override SceneObject? GetEnemyAimTarget() => aim.EnemyAimTarget;

    public override TeamId GetTeamId() => BattleEntity.teamId;

    public override string GetDebugPlayerName() => battleLogic.playerName;

    public override float GetHealthNormalized() =>
        GetIsValidTarget() ? (float)Health.GetValue() / Health.GetMaxValue() : 0;

    public override bool GetIsValidTarget() => !IsDead && battleLogic.sync.isActiveAvatar;

    public override bool IsDead => Health.IsDead;
}

using KNet;

namespace Game;

// Who the character is: its hero, its team, and how bots see it.
public sealed partial class Character
{
    private HeroData? _cachedHeroData;

    public bool IsFriend(Character? other) =>
        other.Exists()
        && other.BattleEntity.Exists()
        && BattleEntity.Exists()
        && other.BattleEntity.teamId == BattleEntity.teamId;

    /// <summary>Whether it carries a flag, a case or a backpack.</summary>
    public bool IsHoldingPickableObject() => battleLogic.sync.isHoldingPickableObject;

    /// <summary>Whether it sits in a vehicle or at a gun.</summary>
    public bool IsInsideVehicle() => controllable.Exists() && controllable.sync.isInside;

    /// <summary>What it enters, uses or leaves.</summary>
    public Controllable? CurrentControllable =>
        controllable.Exists() ? controllable.sync.controllable.OrNull() : null;

    /// <summary>What it sits in, as a number; 0 on foot.</summary>
    public ControllableType ControllableType => controllable.Exists() ? controllable.sync.Type : default;

    /// <summary>Whether an ability of either slot runs. The dash has no slot.</summary>
    public bool IsUsingAbility =>
        firstAbility.Exists() && firstAbility.IsActive || secondAbility.Exists() && secondAbility.IsActive;

    /// <summary>The hero who owns the skin, else the one it came as.</summary>
    public int GetHeroId()
    {
        if (!battleLogic.Exists())
            return GetHeroData()?.id.value ?? 0;
        CharacterSpawnData.Hero hero = battleLogic.spawnData.hero;
        return GameConfig.Instance.FindHeroBySkin(hero.skinId)?.id.value ?? hero.id.value;
    }

    /// <summary>The hero's catalogue row.</summary>
    public HeroData? GetHeroData()
    {
        if (!battleLogic.Exists() || battleLogic.sync.heroId.value == 0)
            return _cachedHeroData = null;
        HeroId id = battleLogic.sync.heroId;
        return _cachedHeroData?.id == id
            ? _cachedHeroData
            : _cachedHeroData = GameDataConfig.Instance.GetHero(id);
    }

    /// <summary>Offline, for developers: changes sides.</summary>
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

    /// <summary>The same point, whichever is asked for.</summary>
    public override SceneObject? GetAimTarget(int index) => BattleEntity.GetAimTarget(0);

    public override SceneObject? GetEnemyAimTarget() => aim.EnemyAimTarget;

    public override TeamId GetTeamId() => BattleEntity.teamId;

    public override string GetDebugPlayerName() => battleLogic.playerName;

    public override float GetHealthNormalized() =>
        GetIsValidTarget() ? (float)Health.GetValue() / Health.GetMaxValue() : 0;

    public override bool GetIsValidTarget() => !IsDead && battleLogic.sync.isActiveAvatar;

    public override bool IsDead => Health.IsDead;
}

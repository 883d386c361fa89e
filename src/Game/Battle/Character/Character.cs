using KNet;

namespace Game;

/// <summary>
/// One avatar in the battle. Its behaviour lives in the logic components on the same object, which it calls in one
/// fixed order; the order also deals the network ids of everything they spawn.
/// </summary>
public sealed class Character : AITarget
{
    /// <summary>Who owns this avatar.</summary>
    public BattleManager.Player? Player;
    public NetworkIdentity NetworkIdentity = null!;
    public BattleEntity BattleEntity = null!;
    public Animator Animator = null!;
    public TriggerAnimatorComponent TriggerAnimator = null!;
    public Mover Controller = null!;
    public CharacterConstraint Constraint = null!;
    public Health Health = null!;
    public SyncTransformComponent SyncTransformComponent = null!;

    // In the order in which they are called. Monsters and dummies lack some: ask where that can be.
    public HeroLogic heroLogic = null!;
    public BuffsLogic buffLogic = null!;
    public HealthLogic healthRegeneration = null!;
    public DashLogic dash = null!;
    public IKLogic ik = null!;
    public MovementLogic movement = null!;
    public ControllableLogic controllable = null!;
    public ControllerLogic controllerLogic = null!;
    public InputLogic input = null!;
    public WeaponLogic weapon = null!;
    public AimLogic aim = null!;
    public ReloadLogic reload = null!;
    public AbilityLogic firstAbility = null!;
    public AbilityLogic secondAbility = null!;
    public VisualLogic visual = null!;
    public EffectLogic effect = null!;
    public PickableLogic picker = null!;
    public AnimatorLogic animatorLogic = null!;
    public BattleLogic battleLogic = null!;
    public ModificatorsLogic modificators = null!;
    public AudioLogic audioLogic = null!;

    /// <summary>The last one this character killed.</summary>
    public Character? LastKilledCharacter;

    /// <summary>Real time at which the character was last switched on.</summary>
    public float timeOfSpawn;
    public int numDeaths;

    /// <summary>Battle updates between two full updates of this character, and its place in that period.</summary>
    public int UpdatePeriod { get; set; }
    public int UpdateOffset { get; set; }
    public int UpdateTick { get; set; }

    /// <summary>The victim, the damage and who dealt it.</summary>
    public event Action<Character, int, ImpactDealer>? OnDamagedOtherPlayer;
    public event Action<Character>? OnPlayerSpawn;

    public int NumDeaths => numDeaths;

    [Pending("the last damage dealt to another player")]
    public int LastDamageInflictedToOtherPlayer => 0;

    [Pending("real seconds since the character was last switched on")]
    public float TimeSinceRespawn => 0;

    public override TeamId GetTeamId() => BattleEntity.teamId;

    public override bool IsDead => Health.IsDead;

    [Pending("switches the avatar and its logics on or off")]
    public void SetActive(bool enabled) { }

    [Pending("tells the logics of a death")]
    public void OnDeath(Health.DeathInfo info) { }

    [Pending("tells the logics of a revival")]
    public void OnRevive() { }

    [Pending("begins the logics once the network is ready")]
    public IEnumerator<Wait> BeginRoutine(bool shouldDecreaseWorldCountdown)
    {
        yield break;
    }

    [Pending("whether both are of one team")]
    public bool IsFriend(Character? other) => false;

    [Pending("whether it carries a flag, a case or a backpack")]
    public bool IsHoldingPickableObject() => false;

    [Pending("whether it sits in a vehicle or at a gun")]
    public bool IsInsideVehicle() => false;

    [Pending("the hero's id")]
    public int GetHeroId() => 0;

    [Pending("the hero's catalogue row")]
    public HeroData? GetHeroData() => null;

    [Pending("the key of a damage statistic")]
    public int GetDamageStatKey(HealthDamageDealerStat stat, TeamId team) => 0;

    [Pending("notes when this character last hurt something of a kind and team")]
    public void LogInflictedDamage(HealthDamageDealerStat stat, TeamId team) { }

    [Pending("whether it ever hurt something of a kind and team")]
    public bool HasInflictedDamageTo(HealthDamageDealerStat stat, TeamId team) => false;

    [Pending("seconds since it hurt something of a kind and team")]
    public float GetTimeSinceLastInflictedDamageSec(HealthDamageDealerStat stat, TeamId team) => 0;

    [Pending("one damage over time a source")]
    public void AddDpsDamageDealer(object source, DpsDamageDealerInfo info) { }

    [Pending("raises the event and the hero's perk")]
    public void HandleDamagedOtherPlayer(Character victim, int damage, ImpactDealer dealer) { }

    [Pending("what worn equipment changes")]
    public void ActivateEquipItems(IReadOnlyList<EquipItemId> items) { }

    [Pending("factor of aiming time, buffs included")]
    public float GetAimTimeMultiplier() => 1;

    [Pending("swaps the team offline, for developers")]
    public void LocalOverrideOfflineTeam() { }
}

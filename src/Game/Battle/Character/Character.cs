using Game.CharacterLogic;
using KNet;

namespace Game;

/// <summary>One battle avatar: what a player or bot drives, weapons hit and the battle spawns and revives.</summary>
public sealed class Character : AITarget
{
    /// <summary>Who owns this avatar; monsters have nobody.</summary>
    public BattleManager.Player? Player;
    public NetworkIdentity NetworkIdentity = null!;
    public BattleEntity BattleEntity = null!;
    public Health Health = null!;
    public SyncTransformComponent? SyncTransformComponent;

    public MovementLogic? movement;
    public ControllableLogic? controllable;
    public InputLogic input = null!;
    public WeaponLogic? weapon;
    public AbilityLogic? firstAbility;
    public AbilityLogic? secondAbility;
    public EffectLogic? effect;
    public PickableLogic? picker;
    public BattleLogic battleLogic = null!;
    public ModificatorsLogic? modificators;

    /// <summary>Battle updates between two full updates of this character; 0 means each.</summary>
    public int UpdatePeriod { get; set; }
    public int UpdateOffset { get; set; }
    public int UpdateTick { get; set; }
    public Character? LastKilledCharacter { get; set; }

    public override TeamId GetTeamId() => BattleEntity.teamId;

    public override bool IsDead => Health.IsDead;

    [Pending("the hero of the spawn record, corrected through its skin")]
    public int GetHeroId() => battleLogic.spawnData.hero.id.value;

    [Pending("finds the parts of the character, attaches its logic components and begins them")]
    protected override void OnWake() => base.OnWake();

    [Pending("switches the character and its logic components on or off")]
    public void SetActive(bool enabled) => Object.IsActive = enabled;

    [Pending("applies the modifiers of equipment items")]
    public void ActivateEquipItems(IReadOnlyList<EquipItemId> items) { }
}

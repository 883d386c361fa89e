using KNet;

namespace Game;

/// <summary>An ability of a character: charges, cooldown, levels. What it does is up to the kind.</summary>
public abstract class AbstractAbility : Component
{
    public const string ProbabilityHint = "Use Probability (range 0 to 1) is checked every second";
    public const int COUNT_MAX = 10;

    public SyncData syncData;

    [Authored]
    protected bool _canTurnWhileActive;

    [Authored]
    protected bool _canMoveWhileActive;

    [Authored]
    protected float _cooldown = 1;

    [Authored]
    protected int _stackCount = 1;

    [Authored]
    protected float _stackCooldown = 10;

    [Authored]
    protected int _initalStackCount = 1;

    /// <summary>The largest sub-state that travels.</summary>
    [Authored]
    protected int _logicTypesCount = 1;

    [Authored]
    protected Sprite? _icon;

    [Authored]
    protected bool _useAnimation;

    [Authored]
    protected AnimatorParameter? _animatorParameter;

    [Authored]
    protected bool _useEffect;

    [Authored]
    protected bool _attachToPosition;

    [Authored]
    protected FxId _effect;

    [Authored]
    protected float _effectTime = 1;

    [Authored]
    public float EffectScale = 1;

    /// <summary>The row of the owner's level, -1 for none.</summary>
    public int upgradeIndex = -1;

    /// <summary>One level of an ability.</summary>
    public abstract class AbilityUpgradeData
    {
        public virtual int GetNumParameters(AbstractAbility owner) => 0;

        public virtual float GetParameterValue(int index) => 0;
    }

    [Pending("found on first use")]
    public NetworkIdentity NetworkIdentity => Object.Get<NetworkIdentity>()!;
    public AbilityId Id { get; protected set; }
    public float Cooldown
    {
        get => _cooldown;
        set => _cooldown = value;
    }
    public int StackCount => _stackCount;
    public float StackCooldown => _stackCooldown;
    public int InitalStackCount => _initalStackCount;
    public int LogicTypesCount => _logicTypesCount;
    public Sprite? Icon => _icon;

    /// <summary>0 to 1.</summary>
    [Pending("how far the cooldown is")]
    public float CurrentCooldown => 1;

    /// <summary>0 to 1.</summary>
    [Pending("how far the next charge is")]
    public float CurrentStackCooldown => 1;

    public virtual string GetUpgradeParameterEditorName(int index) => "";

    public virtual bool UsesNewUpgradeSystem => false;
    public virtual bool CanTurnWhileActive => _canTurnWhileActive;
    public virtual bool CanMoveWhileActive => _canMoveWhileActive;
    public virtual DamageType DamageType => DamageType.None;
    public virtual bool ShouldShowSuperShotButton =>
        syncData is { showAbilitySuperShotButton: true, isActive: true };

    public virtual Sprite? GetSuperShotButtonIcon() => null;

    public virtual bool IsSuperShotButtonDisabled => false;
    public virtual AbstractWeapon? WeaponTemplate => null;
    public virtual float MissileExplodableRadius => WeaponTemplate?.MissileExplodableRadius ?? 0;
    public virtual float MissileExplodableForce => WeaponTemplate?.MissileExplodableForce ?? 0;
    public virtual float MissileExplodableDamage => WeaponTemplate?.MissileExplodableDamage ?? 0;
    public virtual float MissileActivationRadius => WeaponTemplate?.MissileActivationRadius ?? 0;
    public virtual float MissileExplodableLogicRadius => WeaponTemplate?.MissileExplodableLogicRadius ?? 0;
    public virtual float MissileExplodableLogicDuration =>
        WeaponTemplate?.MissileExplodableLogicDuration ?? 0;
    public virtual float WeaponExplodableRadius => WeaponTemplate?.FireExplosion?.CastRadius ?? 0;
    public virtual float WeaponExplodableForce => WeaponTemplate?.FireExplosion?.Force ?? 0;
    public virtual float WeaponExplodableDamage => WeaponTemplate?.FireExplosion?.Damage ?? 0;
    public virtual float WeaponPreparationTime => 0;
    public virtual float AfterDeathExplosionDelay => 0;
    public virtual float Duration => 0;
    public virtual float MissileGasCloudDuration => WeaponTemplate?.MissileGasCloudDuration ?? 0;
    public virtual float MissileGasCloudRadius => WeaponTemplate?.MissileGasCloudRadius ?? 0;
    public virtual float MissileVehiclesDamage => WeaponTemplate?.MissileVehiclesDamage ?? 0;

    public virtual IReadOnlyList<AbilityUpgradeData>? GetAbilityUpgrades() => null;

    public virtual void ApplyAbilityUpgradeParameters(AbilityUpgradeData row) { }

    /// <summary>The ability's weapon takes effect.</summary>
    public virtual void OnExternalUsageCall() { }

    public virtual Sprite? GetActionButtonIcon() => _icon;

    public virtual void OnSpawnGasCloud(Character owner, GasCloud cloud) { }

    /// <summary>Creates what the ability needs, with the next free network ids.</summary>
    public abstract void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins);

    public abstract bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget);

    [Pending("cooldown and charges")]
    public virtual void UpdateLogic(Character owner) { }

    [Pending("what the ability shows")]
    public virtual void UpdateVisual(Character owner) { }

    public virtual bool CanUseAbstractAbility(Character owner) =>
        syncData is { hasCooldown: false, currentCount: not 0 };

    public virtual bool CanUse(Character owner) => CanUseAbstractAbility(owner);

    [Pending("spends a charge, starts cooldown, animation and effect")]
    public virtual void Use(Character owner, float cooldownMultiplier) { }

    public virtual void UseSuperShot(Character owner) { }

    public virtual void ResetAmmo(Character owner) => syncData = new() { currentCount = _initalStackCount };

    [Pending("makes the ability of a spawn record")]
    public static AbstractAbility? Spawn(
        Character owner,
        CharacterSpawnData.Ability ability,
        ref int freeNetworkId,
        List<SceneObject> skins
    ) => null;

    [Pending("starts the cooldown again")]
    public void RestartCooldown() { }

    [Pending("the row of the owner's level")]
    public T? GetCurrentAbilityUpgrade<T>(T[] rows)
        where T : AbilityUpgradeData => null;

    [Pending("gives the owner a buff of the ability")]
    public void ApplyGeneratedBuffToOwner(Character owner, BuffData row, int index, float duration) { }

    public struct SyncData : IRecord
    {
        public bool isActive;
        public int abilityState;
        public int currentCount;
        public bool showAbilitySuperShotButton;
        public bool hasCooldown;
        public int cooldownStartTime;
        public int cooldownEndTime;
        public bool hasStackCooldown;
        public int stackCooldownStartTime;
        public int stackCooldownEndTime;

        [Pending("its fields in wire order")]
        public void List(Fields f) { }
    }
}

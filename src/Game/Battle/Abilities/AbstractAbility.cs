using KNet;

namespace Game;

/// <summary>An ability of a character, with charges, cooldown and levels. Subclasses implement what it does.</summary>
public abstract partial class AbstractAbility : Component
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

    /// <summary>The highest value of <see cref="SyncData.abilityState"/>; sets how many bits are sent for it.</summary>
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

    /// <summary>Index of the owner's level in <see cref="GetAbilityUpgrades"/>; -1 if there is none.</summary>
    public int upgradeIndex = -1;

    /// <summary>
    /// The upgrades that the player has bought, for abilities without <see cref="GetAbilityUpgrades"/>.
    /// </summary>
    private readonly List<AbilityData.Upgrade.Level> _upgrades = [];
    private NetworkIdentity? _networkIdentity;
    private bool _sendMetric;

    public NetworkIdentity NetworkIdentity => _networkIdentity ??= Object.Get<NetworkIdentity>()!;
    public IReadOnlyList<AbilityData.Upgrade.Level> Upgrades => _upgrades;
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

    /// <summary>Progress of the cooldown from 0 to 1, where 1 means ready.</summary>
    public float CurrentCooldown => GetProgress(syncData.cooldownStartTime, syncData.cooldownEndTime);

    /// <summary>Progress of refilling the next charge from 0 to 1.</summary>
    public float CurrentStackCooldown =>
        GetProgress(syncData.stackCooldownStartTime, syncData.stackCooldownEndTime);

    private static int Now => NetworkEnviroment.TimeManager.CurrentTime;

    private static float GetProgress(int start, int end) =>
        end > start ? Math.Clamp((float)(Now - start) / (end - start), 0, 1) : 1;

    /// <summary>The battle time that is <paramref name="seconds"/> after <paramref name="start"/>.</summary>
    protected static int After(int start, float seconds) =>
        NetworkEnviroment.TimeManager.ConvertToGameTime(start, seconds);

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

    /// <summary>Called when the ability's weapon takes effect, for example at the moment of an injection.</summary>
    public virtual void OnExternalUsageCall() { }

    public virtual Sprite? GetActionButtonIcon() => _icon;

    public virtual void OnSpawnGasCloud(Character owner, GasCloud cloud) { }

    /// <summary>Creates the objects that the ability needs. Each gets the next free network id.</summary>
    public virtual void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins) { }

    public abstract bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget);

    /// <summary>
    /// Ends the cooldown and refills the charges one after the other. Called in each update of the battle's rules.
    /// </summary>
    public virtual void UpdateLogic(Character owner)
    {
        if (NetworkEnviroment.IsClient)
            return;
        if (syncData.hasCooldown && Now >= syncData.cooldownEndTime)
        {
            syncData.hasCooldown = false;
            syncData.cooldownStartTime = syncData.cooldownEndTime = 0;
        }
        if (syncData.currentCount >= _stackCount)
            return;
        if (syncData.hasStackCooldown)
        {
            if (Now < syncData.stackCooldownEndTime)
                return;
            syncData.currentCount++;
            if (syncData.currentCount >= _stackCount)
            {
                syncData.hasStackCooldown = false;
                syncData.stackCooldownStartTime = syncData.stackCooldownEndTime = 0;
                return;
            }
        }
        syncData.hasStackCooldown = true;
        syncData.stackCooldownStartTime = Now;
        syncData.stackCooldownEndTime = After(Now, _stackCooldown);
    }

    /// <summary>Updates what the player sees of the ability. Called each frame.</summary>
    public virtual void UpdateVisual(Character owner)
    {
        if (syncData.hasCooldown && !_sendMetric)
            DevToDevManager.Instance.AddAbilityActionMetric(owner, Id);
        _sendMetric = syncData.hasCooldown;
    }

    public virtual bool CanUseAbstractAbility(Character owner) =>
        syncData is { hasCooldown: false, currentCount: not 0 }
        && (!UsesNewUpgradeSystem || upgradeIndex >= 0);

    public virtual bool CanUse(Character owner) => CanUseAbstractAbility(owner);

    /// <summary>
    /// Whether the owner is on foot, not even climbing into a vehicle or out of it, and the ability isn't active already.
    /// </summary>
    protected bool IsFree(Character owner) => owner.CurrentControllable == null && !syncData.isActive;

    /// <summary>
    /// Spends a charge and starts the cooldown, the animation and the effect. The caller must check <see
    /// cref="CanUse"/> first.
    /// </summary>
    public virtual void Use(Character owner, float cooldownMultiplier)
    {
        if (NetworkEnviroment.IsOffline && owner == BattleManager.Instance.LocalCharacter)
            LocalPlayerState.lastAbilityActivationRealtimeSeconds = (float)Clock.Real;
        syncData.currentCount--;
        syncData.hasCooldown = true;
        syncData.cooldownStartTime = Now;
        // After the last charge, the cooldown lasts until the next charge is refilled.
        syncData.cooldownEndTime =
            _stackCount < 2 || syncData.currentCount > 0 || !syncData.hasStackCooldown
                ? After(Now, _cooldown * cooldownMultiplier)
                : After(syncData.stackCooldownStartTime, _stackCooldown);
        if (NetworkEnviroment.IsClient)
            return;
        BattleManager.Instance.LogAbilityUsed(owner, Id.value);
        if (_useEffect && _attachToPosition)
            BattleManager.Instance.GlobalPlayNetworkFx(
                _effect,
                owner.Object.Position,
                owner.Object.Rotation,
                EffectScale
            );
        else if (_useEffect)
            owner.effect.Play(_effect, _effectTime, EffectScale, default, Quaternion.Identity);
        if (_useAnimation && _animatorParameter is { } parameter)
            owner.TriggerAnimator.SetTrigger(parameter.Name);
    }

    public virtual void UseSuperShot(Character owner) { }

    public virtual void ResetAmmo(Character owner) => syncData = new() { currentCount = _initalStackCount };

    /// <summary>Creates an ability from a spawn record. Its objects get the next free network ids.</summary>
    public static AbstractAbility? Spawn(
        Character owner,
        CharacterSpawnData.Ability ability,
        ref int freeNetworkId,
        List<SceneObject> skins
    )
    {
        if (!ability.NotNone)
            return null;
        AbilityData? row = AbilitiesConfig.Instance.GetAbility(ability.id);
        if (row?.asset is not { } template)
        {
            Logger.LogWarning($"Cannot spawn ability {ability.id.GetName()}: it has no asset");
            return null;
        }
        bool isRecorded = owner.NetworkIdentity.recordStatus != RecordStatus.None;
        AbstractAbility spawned = template.Clone(isRecorded ? owner.Object.Parent : null);
        spawned.Object.IsActive = true;
        spawned.Id = ability.id;
        if (isRecorded)
            spawned.NetworkIdentity.TakeRecords(owner.NetworkIdentity, freeNetworkId);
        if (spawned.UsesNewUpgradeSystem)
            spawned.HandleUpgradesOnSpawn(Math.Max(0, owner.battleLogic.spawnData.hero.level - 1));
        else
            spawned.SetUpgrades(row, ability.upgrades ?? []);
        spawned.NetworkIdentity.objectId = freeNetworkId;
        freeNetworkId += 1 + spawned.NetworkIdentity.reservedIdsCount;
        NetworkEnviroment.World.RegisterObject(spawned.Object);
        spawned.syncData = new() { currentCount = spawned._initalStackCount };
        spawned.OnSpawn(owner, ref freeNetworkId, skins);
        return spawned;
    }

    private void SetUpgrades(AbilityData row, CharacterSpawnData.Ability.Upgrade[] chosen)
    {
        foreach (CharacterSpawnData.Ability.Upgrade upgrade in chosen)
            if (
                Array.Find(row.upgrades, u => u.id == upgrade.id) is { } found
                && upgrade.level > 0
                && upgrade.level <= found.levels.Length
            )
                _upgrades.Add(found.levels[upgrade.level - 1]);
    }

    /// <summary>Starts the cooldown again without spending a charge.</summary>
    public void RestartCooldown()
    {
        syncData.hasCooldown = true;
        syncData.cooldownStartTime = Now;
        syncData.cooldownEndTime = After(Now, _cooldown);
    }

    /// <summary>
    /// Gives the owner a buff. <paramref name="row"/> must be the ability's own copy, because its duration is changed.
    /// </summary>
    public void ApplyGeneratedBuffToOwner(Character owner, BuffData row, int index, float duration)
    {
        if (owner.IsDead || !owner.buffLogic.Exists() || duration <= 0.01f)
            return;
        row.duration = duration;
        owner.buffLogic.ApplyAbilityGeneratedBuff(row, Now, new() { character = owner }, Id, index);
    }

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

        public void List(Fields f) => List(f, 1);

        /// <summary>The data is sent in three parts: use, cooldown, refilling of charges.</summary>
        internal void List(Fields f, int lastState)
        {
            if (f.Part(0))
            {
                f.Bool(ref isActive);
                f.Bool(ref showAbilitySuperShotButton);
                f.Int(ref abilityState, 0, lastState);
                f.Int(ref currentCount, 0, COUNT_MAX);
            }
            if (f.Part(1))
                Times(f, ref hasCooldown, ref cooldownStartTime, ref cooldownEndTime);
            if (f.Part(2))
                Times(f, ref hasStackCooldown, ref stackCooldownStartTime, ref stackCooldownEndTime);
        }

        private static void Times(Fields f, ref bool runs, ref int start, ref int end)
        {
            if (f.Bool(ref runs))
            {
                f.Time(ref start);
                f.Time(ref end);
            }
            else if (f.Fills)
                start = end = 0;
        }
    }
}

using KNet;

namespace Game;

/// <summary>
/// One avatar in the battle. Its behaviour lives in the logic components on the same object, which it calls in one
/// fixed order; the order also deals the network ids of everything they spawn.
/// </summary>
public sealed partial class Character : AITarget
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

    private readonly List<AbstractLogic> _logics = [];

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

    /// <summary>Real time at which the character was last switched on.</summary>
    public float timeOfSpawn;
    public int numDeaths;

    /// <summary>Battle updates between two full updates of this character, and its place in that period.</summary>
    public int UpdatePeriod { get; set; }
    public int UpdateOffset { get; set; }
    public int UpdateTick { get; set; }

    public event Action<Character>? OnPlayerSpawn;

    public int NumDeaths => numDeaths;

    /// <summary>Real seconds since the character was last switched on.</summary>
    public float TimeSinceRespawn => timeOfSpawn > 0 ? (float)Clock.Real - timeOfSpawn : 0;

    private bool IsFullUpdate => UpdatePeriod == 0 || (UpdateTick + UpdateOffset) % UpdatePeriod == 0;

    protected override void OnWake()
    {
        base.OnWake();
        // The world waits with numbering its components until this character's own are there.
        bool isWorldHeld = NetworkEnviroment.IsActive && NetworkEnviroment.World.IsActive;
        if (isWorldHeld)
            NetworkEnviroment.World.CountdownUntilPreparation++;
        BattleEntity = Object.Get<BattleEntity>()!;
        NetworkIdentity = Object.Get<NetworkIdentity>()!;
        Animator = Object.Get<Animator>()!;
        TriggerAnimator = Object.Get<TriggerAnimatorComponent>()!;
        Controller = Object.Get<Mover>()!;
        Constraint = Object.Get<CharacterConstraint>()!;
        Health = Object.Get<Health>()!;
        SyncTransformComponent = Object.Get<SyncTransformComponent>()!;
        Health.SetDamageStatType(HealthDamageDealerStat.Character, BattleEntity);
        Health.SetOwnerCharacter(this);
        FindLogics();
        foreach (AbstractLogic logic in _logics)
            logic.OnAttach(this);
        // Not on the character itself, whose tasks end when it is switched off.
        if (BattleManager.Instance.Exists())
            BattleManager.Instance.Run(BeginRoutine(isWorldHeld));
    }

    private void FindLogics()
    {
        Add(out heroLogic);
        Add(out buffLogic);
        Add(out healthRegeneration);
        Add(out dash);
        Add(out ik);
        Add(out movement);
        Add(out controllable);
        Add(out controllerLogic);
        Add(out input);
        Add(out weapon);
        Add(out aim);
        Add(out reload);
        List<AbilityLogic> slots = [];
        Object.GetAll(slots, Search.Here, true);
        AddSlot(out firstAbility, true);
        AddSlot(out secondAbility, false);
        Add(out visual);
        Add(out effect);
        Add(out picker);
        Add(out animatorLogic);
        Add(out battleLogic);
        Add(out modificators);
        Add(out audioLogic);

        void Add<T>(out T logic)
            where T : AbstractLogic
        {
            logic = Object.Get<T>()!;
            if (logic.Exists())
                _logics.Add(logic);
        }

        void AddSlot(out AbilityLogic slot, bool isFirst)
        {
            slot = slots.Find(s => s.IsFirstAbility == isFirst)!;
            if (slot.Exists())
                _logics.Add(slot);
        }
    }

    /// <summary>Lets the logics begin once the network is ready: they spawn what belongs to the character.</summary>
    public IEnumerator<Wait> BeginRoutine(bool shouldDecreaseWorldCountdown)
    {
        do yield return Wait.Frame;
        while (!NetworkEnviroment.IsActive || !NetworkEnviroment.World.IsActive);
        if (!this.Exists())
        {
            if (shouldDecreaseWorldCountdown)
                NetworkEnviroment.World.CountdownUntilPreparation--;
            yield break;
        }

        int freeNetworkId = NetworkIdentity.objectId + 1;
        foreach (AbstractLogic logic in _logics)
            logic.OnBegin(ref freeNetworkId);
        if (freeNetworkId - NetworkIdentity.objectId - 1 > NetworkIdentity.reservedIdsCount)
            Logger.LogErrorFormat(
                "Reserve more ids to spawn new objects! {0} has {1}, needs {2}",
                Object.Name,
                NetworkIdentity.reservedIdsCount,
                freeNetworkId - NetworkIdentity.objectId - 1
            );

        if (!NetworkEnviroment.IsClientBehaviour(NetworkIdentity))
        {
            if (!animatorLogic.Exists() || !animatorLogic.allwaysIdle)
                AddEvent(EventType.OnAnimatorMove);
            AddEvent(EventType.OnFixedUpdate);
        }
        if (!NetworkEnviroment.IsServer)
            AddEvent(EventType.OnLateUpdate);
        Health.onDeath += OnDeath;
        Health.onRevive += OnRevive;
        if (Health.IsDead)
            OnDeath(new() { assists = [] });
        if (shouldDecreaseWorldCountdown)
            NetworkEnviroment.World.CountdownUntilPreparation--;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SetActive(true);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        // A match that was left stands for one more frame.
        if (!NetworkEnviroment.World.IsActive)
            return;
        UpdateDpsDamageDealers();
        if (!BattleManager.Instance.IsGameStarted)
            return;
        bool isFullUpdate = IsFullUpdate;
        foreach (AbstractLogic logic in _logics)
            if (!Health.IsDead)
                logic.ServerUpdate(isFullUpdate);
    }

    protected internal override void OnLateUpdateEvent()
    {
        if (!BattleManager.Instance.IsGameStarted)
            return;
        foreach (AbstractLogic logic in _logics)
            if (!Health.IsDead)
                logic.ClientUpdate();
    }

    protected internal override void OnAnimatorMoveEvent()
    {
        // The length of a frame, or of a step when the animator runs in steps.
        foreach (AbstractLogic logic in _logics)
            logic.AnimatorMoveEvent(Clock.Delta);
    }

    public void SetActive(bool enabled)
    {
        if (Object.IsActive != enabled)
            Object.IsActive = enabled;
        foreach (AbstractLogic logic in _logics)
            logic.SetActive(enabled);
        if (!enabled)
            return;
        OnPlayerSpawn?.Invoke(this);
        timeOfSpawn = (float)Clock.Real;
    }

    public void OnDeath(Health.DeathInfo info)
    {
        numDeaths++;
        _dpsDamageDealers.Clear();
        if (!NetworkEnviroment.IsClient)
            SetActive(false);
        foreach (AbstractLogic logic in _logics)
            logic.OnDeath(info);
    }

    public void OnRevive()
    {
        if (!NetworkEnviroment.IsClient)
            SetActive(true);
        foreach (AbstractLogic logic in _logics)
            logic.OnRevive();
    }

    /// <summary>What worn equipment changes.</summary>
    public void ActivateEquipItems(IReadOnlyList<EquipItemId> items)
    {
        if (NetworkEnviroment.IsClientBehaviour(NetworkIdentity))
            return;
        EquipItemValuesModifier sum = new();
        foreach (EquipItemId id in items)
        foreach (EquipItemModifier modifier in EquipConfig.Instance.GetItem(id)?.modificators ?? [])
            sum.AddModifier(modifier);
        sum.ApplyEquipItemParameter(this);
    }
}

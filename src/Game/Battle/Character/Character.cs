using KNet;

namespace Game;

/// <summary>
/// A character in a battle. Its behaviour is implemented by logic components on the same object. They are always called
/// in the same order, which also determines the network ids of the objects they create.
/// </summary>
public sealed partial class Character : AITarget
{
    /// <summary>The player, human or bot, to whom this character belongs.</summary>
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

    // The logic components in the order of their updates. Monsters and dummies lack some of them, so code that handles
    // these must check with Exists().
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

    /// <summary>The real time when the character was last activated, in seconds.</summary>
    public float timeOfSpawn;
    public int numDeaths;

    /// <summary>
    /// A full update, which includes costly searches, happens once in this number of updates; 0 means each time.
    /// </summary>
    public int UpdatePeriod { get; set; }

    /// <summary>Shifts the full updates, so that not all characters have theirs in the same step.</summary>
    public int UpdateOffset { get; set; }

    /// <summary>The number of the current update.</summary>
    public int UpdateTick { get; set; }

    public event Action<Character>? OnPlayerSpawn;

    public int NumDeaths => numDeaths;

    /// <summary>Real time since the character was last activated, in seconds.</summary>
    public float TimeSinceRespawn => timeOfSpawn > 0 ? (float)Clock.Real - timeOfSpawn : 0;

    private bool IsFullUpdate => UpdatePeriod == 0 || (UpdateTick + UpdateOffset) % UpdatePeriod == 0;

    protected override void OnWake()
    {
        base.OnWake();
        // The world must not prepare its list of components before those of this character exist.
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
        // Run by the battle manager, because coroutines of this object would end when it is deactivated.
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

    /// <summary>
    /// Waits until the network is ready, and then initializes the logic components, which create weapons and abilities.
    /// </summary>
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

    /// <summary>Moves the character instantly, also on clients: they don't interpolate the movement.</summary>
    public void Teleport(Vector3 position)
    {
        Object.Position = position;
        SyncTransformComponent.OrNull()?.Teleport();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        SetActive(true);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        // After a match was left, its objects exist for one more frame.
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
        // The duration of a frame, or that of a physics step if the animator runs in steps.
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
        // Last, because what the victim carried counts for the killer's badges and quests.
        if (!NetworkEnviroment.IsClient)
            picker.OrNull()?.DropAll();
    }

    public void OnRevive()
    {
        if (!NetworkEnviroment.IsClient)
            SetActive(true);
        foreach (AbstractLogic logic in _logics)
            logic.OnRevive();
    }

    /// <summary>Applies the effects of equipment items.</summary>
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

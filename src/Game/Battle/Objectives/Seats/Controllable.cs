using KNet;

namespace Game;

/// <summary>What a character can sit in or stand at: seats and mounted guns.</summary>
public abstract class Controllable : FastBehaviour
{
    [Authored]
    private ControllableType _type;

    /// <summary>The top of its physical body.</summary>
    [Authored]
    private SceneObject _root = null!;

    [Authored]
    private Health? _controllableHealth;

    [Authored]
    private Vehicle? _connectedVehicle;

    /// <summary>Seconds for which who left doesn't collide with it.</summary>
    [Authored]
    private float _exitCollisionImmunity = 1;

    /// <summary>The way to the other seat.</summary>
    [Authored]
    private ControllableEntrance? _switchableEntrance;

    [Authored]
    private bool _insidePlayerIsImmune;

    /// <summary>The other seats and guns of the vehicle.</summary>
    [Authored]
    private Controllable[] _connectedControllables = [];

    /// <summary>What the occupant's hands hold, by name.</summary>
    [Authored]
    public SceneObject[] ikTargets = [];

    /// <summary>Where who leaves is put.</summary>
    [Authored]
    private SceneObject? _exitOverrideTransform;

    [Authored]
    private bool _hideCharacterVisuals;

    /// <summary>Driven by its own mode, whatever the player prefers.</summary>
    [Authored]
    private bool _overrideControlMode;

    [Authored]
    private LocalSettings.VehicleMode _controlMode;

    [Authored]
    private bool _canUseWeapon;

    [Authored]
    private bool _alwaysShowCrosshair;

    [Authored]
    private SceneObject? _pointOfView;

    [Authored]
    private SceneObject? _aimOrigin;

    // Degrees from the controllable's own facing.
    [Authored]
    private float _weaponAimDirection,
        _weaponAimRangeStart,
        _weaponAimRangeFinish;

    /// <summary>When set, how hard a body steered from here must hit to kill.</summary>
    [Authored]
    private float _pushEnergyThreshold;

    [Authored]
    private bool _hideReloadButton;

    /// <summary>When this joint breaks, whoever sits here dies.</summary>
    [Authored]
    private Body? _collisionDeathJointRoot;

    [Authored]
    private Joint? _collisionDeathJointTemplate;
    private Joint? _collisionDeathJointInstance;

    /// <summary>By the state of the action button.</summary>
    [Authored]
    private Sprite[] _actionButtonIcons = [];

    [Authored]
    private Sprite? _contextButtonIcon;

    public SyncData syncData;
    private NetworkIdentity? _networkIdentity;
    private ControllableEntrance? _entrance;

    public NetworkIdentity? NetworkIdentity => _networkIdentity ??= Object.Get<NetworkIdentity>();
    public ControllableType Type => _type;
    public SceneObject Root => _root;
    public Health? Health => _controllableHealth;
    public Vehicle? ConnectedVehicle => _connectedVehicle;
    public float ExitCollisionImmunity => _exitCollisionImmunity;
    public bool HasSwitchableEntrance => _switchableEntrance.Exists();
    public ControllableEntrance? SwitchableEntrance => _switchableEntrance;
    public SceneObject? ExitOverrideTransform => _exitOverrideTransform;
    public bool HideCharacterVisuals => _hideCharacterVisuals;
    public LocalSettings.VehicleMode ControlMode =>
        _overrideControlMode ? _controlMode : LocalSettings.VehicleMode.Default;
    public bool DefaultCarControls => _controlMode == LocalSettings.VehicleMode.Default;
    public bool AlwaysShowCrosshair => _alwaysShowCrosshair;
    public SceneObject? PointOfView => _pointOfView;
    public SceneObject? AimOrigin => _aimOrigin;
    public float WeaponAimDirection => _weaponAimDirection;
    public float WeaponAimRangeStart => _weaponAimRangeStart;
    public float WeaponAimRangeFinish => _weaponAimRangeFinish;
    public float PushEnergyThreshold => _pushEnergyThreshold;
    public bool HideReloadButton => _hideReloadButton;
    public int ActionButtonStatesCount => _actionButtonIcons.Length;
    public Sprite? ActionButtonIcon => _actionButtonIcons.ElementAtOrDefault(syncData.actionButtonState);
    public Sprite? ContextButtonIcon => _contextButtonIcon;

    /// <summary>Who sits in it.</summary>
    public Character? Character { get; protected set; }

    /// <summary>Who entered last, also when gone.</summary>
    public Character? PrevCharacter { get; protected set; }
    public bool HasSomeoneInside => Character.Exists();

    /// <summary>The same for clients too, where only the characters know what they sit in.</summary>
    public bool IsTaken
    {
        get
        {
            foreach (Character character in BattleManager.Instance.Characters)
                if (character.Exists() && character.CurrentControllable == this)
                    return true;
            return false;
        }
    }

    protected override void OnStart()
    {
        base.OnStart();
        if (!NetworkEnviroment.IsClientBehaviour(NetworkIdentity))
            AddEvent(EventType.OnFixedUpdate);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        if (
            _collisionDeathJointInstance == null
            || _collisionDeathJointInstance.Exists()
            || !_collisionDeathJointRoot.Exists()
            || !Character.Exists()
            || !Character.IsInsideVehicle()
        )
            return;
        ImpactDealer? dealer = _collisionDeathJointRoot.Object.Get<RigidbodyMaterial>()?.ImpactDealer;
        Character.Health.SetValue(0, dealer ?? ImpactDealer.Physics);
    }

    public abstract void ApplyInput(PlayerInput input);

    public abstract void ApplyActionInput(PlayerActionInput input);

    public virtual bool CanUseWeapon(AbstractWeapon? weapon) => _canUseWeapon;

    public virtual float GetActionButtonProgress() => 1;

    /// <summary>Nobody enters what is taken, broken or shared with enemies.</summary>
    public virtual bool CanEnter(Character? character)
    {
        if (!character.Exists() || HasSomeoneInside || _controllableHealth is { IsDead: true })
            return false;
        foreach (Controllable other in _connectedControllables)
            if (HoldsEnemy(other))
                return false;
        return !HasSwitchableEntrance || !HoldsEnemy(_switchableEntrance!.Controllable);

        bool HoldsEnemy(Controllable? seat) =>
            seat.Exists() && seat.Character.Exists() && !seat.Character.IsFriend(character);
    }

    public virtual bool ShouldExit() => false;

    public virtual bool ShouldExitFast() => false;

    /// <summary>Somebody begins to climb in.</summary>
    public virtual void OnEnterStarted(Character character, ControllableEntrance entrance)
    {
        Character = PrevCharacter = character;
        _entrance = entrance;
        character.picker.DropCurrentPickable();
        if (entrance.isTransformConstrained)
            character.Constraint.SetParent(entrance.animationStartTransform, entrance.blendTime, false);
        BattleManager.Instance.History.LogEnterControllable(character, character.Player, _type);
    }

    /// <summary>The character has sat down.</summary>
    public virtual void OnEnterFinished()
    {
        if (!Character.Exists())
            return;
        if (
            !_collisionDeathJointInstance.Exists()
            && _collisionDeathJointTemplate.Exists()
            && _collisionDeathJointRoot.Exists()
        )
        {
            _collisionDeathJointInstance = _collisionDeathJointTemplate.Clone(Object);
            _collisionDeathJointInstance.Object.Position = _collisionDeathJointRoot.Object.Position;
            _collisionDeathJointInstance.Other = _collisionDeathJointRoot;
        }
        if (_entrance is { isTransformConstrained: true } entrance && entrance.Exists())
            Character.Constraint.SetParent(entrance.animationFinalTransform, 0, false);
        Character.Animator.Set(Character.animatorLogic.controllableTypeParam.Id, _type.value);
        if (_insidePlayerIsImmune)
            Character.Health.GodMode = true;
        ApplyPerk(PerkActivationType.EnterVehicle);
        _connectedVehicle.OrNull()?.HideMarkers();
    }

    /// <summary>The character begins to climb out. Whoever leaves a wreck dies of it, by the hand of who destroyed it.</summary>
    public virtual void OnExitStarted()
    {
        if (!Character.Exists())
            return;
        Character.Health.GodMode = false;
        if (_controllableHealth.OrNull() is { IsDead: true } wreck)
            Character.Health.SetValue(0, new(wreck.ImpactDealer.character, null, DamageType.Physics));
    }

    /// <summary>The character is out, or on its way to another seat.</summary>
    public virtual void OnExitFinished()
    {
        if (Character.Exists())
            Character.Health.GodMode = false;
        ApplyPerk(PerkActivationType.ExitVehicle);
        Character = null;
    }

    public virtual void OnCharacterDeath()
    {
        if (Character.Exists())
            Character.Health.GodMode = false;
        ApplyPerk(PerkActivationType.CharacterDeath);
        Character = null;
    }

    private void ApplyPerk(PerkActivationType type)
    {
        if (Character.Exists())
            Character.GetHeroData()?.perk.OrNull()?.ApplyPerk(Character, type);
    }

    /// <summary>Whether a collider is part of its body.</summary>
    public static bool IsControllableCollider(Controllable? controllable, Collider? collider)
    {
        if (!controllable.Exists() || !collider.Exists())
            return false;
        SceneObject? at = collider.Object;
        while (at != null && at != controllable._root)
            at = at.Parent;
        return at != null;
    }

    public struct SyncData : IRecord
    {
        public int actionButtonState;

        public void List(Fields f) => List(f, 0);

        internal void List(Fields f, int statesCount)
        {
            if (statesCount > 0)
                f.Int(ref actionButtonState, 0, statesCount);
            else if (f.Fills)
                actionButtonState = 0;
        }
    }
}

using KNet;

namespace Game;

/// <summary>Something that a character can control: a seat or a mounted gun.</summary>
public abstract class Controllable : FastBehaviour
{
    [Authored]
    private ControllableType _type;

    /// <summary>Root object of the vehicle's or gun's body.</summary>
    [Authored]
    private SceneObject _root = null!;

    [Authored]
    private Health? _controllableHealth;

    [Authored]
    private Vehicle? _connectedVehicle;

    /// <summary>Seconds after leaving during which the character doesn't collide with it.</summary>
    [Authored]
    private float _exitCollisionImmunity = 1;

    /// <summary>The entrance of the seat that the occupant can switch to.</summary>
    [Authored]
    private ControllableEntrance? _switchableEntrance;

    [Authored]
    private bool _insidePlayerIsImmune;

    /// <summary>The other seats and guns of the vehicle.</summary>
    [Authored]
    private Controllable[] _connectedControllables = [];

    /// <summary>Inverse kinematics targets for the occupant's hands, found by name.</summary>
    [Authored]
    public SceneObject[] ikTargets = [];

    /// <summary>Position of a character after leaving.</summary>
    [Authored]
    private SceneObject? _exitOverrideTransform;

    [Authored]
    private bool _hideCharacterVisuals;

    /// <summary>Ignores the player's control settings and uses the mode below.</summary>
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

    // Aim limits in degrees relative to the seat's or gun's direction.
    [Authored]
    private float _weaponAimDirection,
        _weaponAimRangeStart,
        _weaponAimRangeFinish;

    /// <summary>If set, the minimum impact energy at which the controlled body kills.</summary>
    [Authored]
    private float _pushEnergyThreshold;

    [Authored]
    private bool _hideReloadButton;

    /// <summary>If this joint breaks, the occupant dies.</summary>
    [Authored]
    private Body? _collisionDeathJointRoot;

    [Authored]
    private Joint? _collisionDeathJointTemplate;
    private Joint? _collisionDeathJointInstance;

    /// <summary>Indexed by the state of the action button.</summary>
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
    public bool LimitsAim => _weaponAimRangeStart != _weaponAimRangeFinish;
    public float PushEnergyThreshold => _pushEnergyThreshold;
    public bool HideReloadButton => _hideReloadButton;
    public int ActionButtonStatesCount => _actionButtonIcons.Length;
    public Sprite? ActionButtonIcon => _actionButtonIcons.ElementAtOrDefault(syncData.actionButtonState);
    public Sprite? ContextButtonIcon => _contextButtonIcon;

    /// <summary>The current occupant.</summary>
    public Character? Character { get; protected set; }

    /// <summary>The latest occupant, even after leaving.</summary>
    public Character? PrevCharacter { get; protected set; }
    public bool HasSomeoneInside => Character.Exists();

    /// <summary>Also valid on clients.</summary>
    public bool IsTaken => FindOccupant() != null;

    /// <summary>The highest speed at which the seat can be entered, in kilometres per hour.</summary>
    protected virtual float SpeedEnterThreshold => float.PositiveInfinity;

    /// <summary>Whether the vehicle is too fast to enter this seat now. Also valid on clients.</summary>
    public bool IsTooFast => _connectedVehicle.OrNull()?.ShownSpeed >= SpeedEnterThreshold;

    /// <summary>Also works on clients, where only the characters know which seat they use.</summary>
    public Character? FindOccupant()
    {
        foreach (Character character in BattleManager.Instance.Characters)
            if (character.Exists() && character.CurrentControllable == this)
                return character;
        return null;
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

    /// <summary>False if it is occupied, destroyed, or connected to a seat with an enemy.</summary>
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

    /// <summary>A character starts to enter.</summary>
    public virtual void OnEnterStarted(Character character, ControllableEntrance entrance)
    {
        Character = PrevCharacter = character;
        _entrance = entrance;
        character.picker.DropCurrentPickable();
        if (entrance.isTransformConstrained)
            character.Constraint.SetParent(entrance.animationStartTransform, entrance.blendTime, false);
        BattleManager.Instance.History.LogEnterControllable(character, character.Player, _type);
    }

    /// <summary>The character has entered.</summary>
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

    /// <summary>
    /// The character starts to leave. Leaving a destroyed vehicle kills it, credited to whoever destroyed the vehicle.
    /// </summary>
    public virtual void OnExitStarted()
    {
        if (!Character.Exists())
            return;
        Character.Health.GodMode = false;
        if (_controllableHealth.OrNull() is { IsDead: true } wreck)
            Character.Health.SetValue(0, new(wreck.ImpactDealer.character, null, DamageType.Physics));
    }

    /// <summary>The character has left, or is changing seats.</summary>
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

    /// <summary>Whether a collider belongs to its body.</summary>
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

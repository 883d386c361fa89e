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

    private NetworkIdentity? _networkIdentity;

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

    /// <summary>Who sits in it.</summary>
    public Character? Character { get; protected set; }

    /// <summary>Who entered last, also when gone.</summary>
    public Character? PrevCharacter { get; protected set; }
    public bool HasSomeoneInside => Character.Exists();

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
    [Pending("holds the character to the entrance and takes what it carries")]
    public virtual void OnEnterStarted(Character character, ControllableEntrance entrance) { }

    [Pending("seats the character")]
    public virtual void OnEnterFinished() { }

    [Pending("lets the character go")]
    public virtual void OnExitStarted() { }

    [Pending("the character is out")]
    public virtual void OnExitFinished() { }

    [Pending("the occupant has died")]
    public virtual void OnCharacterDeath() { }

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
}

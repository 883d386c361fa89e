using KNet;

namespace Game;

/// <summary>
/// A mounted gun. The gunner turns it, its elevation follows the nearest enemy automatically, and each press fires one
/// burst.
/// </summary>
public partial class MachineGun : Controllable
{
    /// <summary>
    /// Local velocity in metres per second with which parts come off. Without an explosion to move them, they would
    /// stay in place and the destroyed gun would look intact.
    /// </summary>
    private static readonly Vector3 BreakVelocity = new(0, 2, 2.5f);

    public new SyncData syncData;

    /// <summary>Rotates the gun.</summary>
    [Authored]
    private Hinge? _horizontalJoint;

    /// <summary>In radians per second.</summary>
    [Authored]
    private float _horizontalAngularSpeed = 1;

    /// <summary>Deviation in degrees within which the gun doesn't turn.</summary>
    [Authored]
    private float _horizontalRotationAccuracy = 10;

    [Authored]
    private bool _deadOnVerticalJointDestruction = true;

    /// <summary>Changes the barrel's elevation.</summary>
    [Authored]
    private Hinge? _verticalJoint;

    // Parts that come off when the gun is destroyed.
    [Authored]
    private Body[] _breakRigidbodies = [];

    [Authored]
    private SceneObject[] _breakRoots = [];

    /// <summary>Maximum speed at which a gun on a vehicle can be entered.</summary>
    [Authored]
    private float _speedEnterThreshold = 1;

    [Authored]
    private SceneObject? _heatSmokeTemplate;

    [Authored]
    private SceneObject? _heatSmokeRoot;

    // In seconds.
    [Authored]
    private float _fireTime;

    [Authored]
    private float _reloadTime;

    [Authored]
    protected AbstractWeapon? _tankGun;

    [Authored]
    private Health _health = null!;

    [Authored]
    private bool _dontDestroyJoints;

    private SceneObject? _heatSmokeInstance;
    private bool _isHeatEffectActive = true;
    private bool _shouldCharacterExit;
    private bool _isReloading;
    private bool _isDead;
    private float _time;

    public new struct SyncData : IRecord
    {
        public bool isReloading;

        /// <summary>Reload progress, from 0 to 1.</summary>
        public float useProgress;

        public void List(Fields f)
        {
            f.Bool(ref isReloading);
            f.Float(ref useProgress, 8, 0, 1, 0.001f);
        }
    }

    protected bool IsFiring { get; private set; }

    /// <summary>True in the step in which the burst starts.</summary>
    protected bool IsBurstNew => IsFiring && !_isReloading && _time <= 0;

    public WeaponType? GunType => _tankGun.OrNull()?.Type;

    protected override void OnWake()
    {
        base.OnWake();
        _health.onDeath += OnDeath;
        _tankGun.OrNull()?.Mount = this;
        if (!NetworkEnviroment.IsServer)
        {
            AddEvent(EventType.OnUpdate);
            if (_heatSmokeTemplate.Exists())
                _heatSmokeInstance = SceneObjectUtils.Instantiate(
                    _heatSmokeTemplate,
                    _heatSmokeRoot ?? Object
                );
        }
        // Not earlier: network ids follow the level's object hierarchy and must match the server's.
        if (NetworkEnviroment.IsClient)
            NetworkEnviroment.World.onPreparation += DetachBreakRoots;
    }

    /// <summary>The server replicates these parts in world space, independently of the gun.</summary>
    private void DetachBreakRoots()
    {
        NetworkEnviroment.World.onPreparation -= DetachBreakRoots;
        if (!this.Exists())
            return;
        foreach (SceneObject root in _breakRoots)
            if (root.Exists())
                root.SetParent(null, true);
            else
                Logger.LogWarning($"[MachineGun] {Object.Name} has null break roots");
    }

    public override void ApplyInput(PlayerInput input)
    {
        if (!_horizontalJoint.Exists() || _isDead)
            return;
        float turn = AngleUtils.Normalize180(input.direction - _horizontalJoint.Object.Angles.Y),
            way = MathF.Abs(turn) <= _horizontalRotationAccuracy ? 0 : MathF.Sign(turn);
        _horizontalJoint.Target = way * _horizontalAngularSpeed * Ease.Degrees;
        if (Character.Exists())
            Character.Animator.Set(Character.animatorLogic.turnParam.Id, way);
    }

    public override void ApplyActionInput(PlayerActionInput input)
    {
        _shouldCharacterExit |= input.contextButton;
        if (input.firstAbilityButton && !IsFiring && !_isReloading)
            (IsFiring, _time) = (true, 0);
    }

    protected override float SpeedEnterThreshold => _speedEnterThreshold;

    public override bool CanEnter(Character? character) =>
        base.CanEnter(character)
        && !_isDead
        && (
            !ConnectedVehicle.Exists()
            || ConnectedVehicle.Controller is not { } controller
            || controller.Speed <= _speedEnterThreshold
        );

    public override bool ShouldExit() => _shouldCharacterExit || _isDead;

    public override float GetActionButtonProgress() => syncData.useProgress;

    public override void OnEnterStarted(Character character, ControllableEntrance entrance)
    {
        base.OnEnterStarted(character, entrance);
        _shouldCharacterExit = IsFiring = _isReloading = false;
        Use(_tankGun, character);
    }

    public override void OnExitFinished()
    {
        Release(_tankGun);
        base.OnExitFinished();
        IsFiring = false;
    }

    public override void OnCharacterDeath()
    {
        // Otherwise the character would still fire it after respawning.
        Release(_tankGun);
        base.OnCharacterDeath();
        IsFiring = false;
    }

    protected static void Use(AbstractWeapon? weapon, Character character)
    {
        if (!weapon.Exists())
            return;
        character.weapon.SetMustUseWeapon(weapon, true, -1, false);
        weapon.SetOwner(character);
    }

    protected void Release(AbstractWeapon? weapon)
    {
        if (!weapon.Exists())
            return;
        Character.OrNull()?.weapon.OrNull()?.SetMustUseWeapon(null, false, 0, false);
        weapon.SetOwner(null);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        base.OnFixedUpdateEvent();
        Aim();
        UpdateWeapon();
        if (!_isDead)
            UpdateJoints();
    }

    private void UpdateWeapon()
    {
        _time += Clock.Step;
        syncData.useProgress = 1;
        if (IsFiring)
        {
            if (_tankGun.Exists() && Character.Exists() && _tankGun.CanAttack(Character))
                _tankGun.Attack(Character, NetworkEnviroment.TimeManager.CurrentTime);
            if (_time >= _fireTime)
                (_time, IsFiring, _isReloading) = (0, false, true);
        }
        else if (_isReloading)
        {
            syncData.useProgress = _reloadTime > 0 ? MathF.Min(1, _time / _reloadTime) : 1;
            if (_time >= _reloadTime)
                (_time, _isReloading) = (0, false);
        }
        syncData.isReloading = _isReloading;
    }

    private void UpdateJoints()
    {
        if (_deadOnVerticalJointDestruction && (!_verticalJoint.Exists() || !_horizontalJoint.Exists()))
        {
            // Explosions break joints, after they have damaged the gun. Whoever caused this one has also killed the gunner.
            _health.SetValue(0, ImpactDealer.Physics with { character = _health.ImpactDealer.character });
            return;
        }
        if (!_horizontalJoint.Exists())
            return;
        _horizontalJoint.Drive = MotorMode.Speed;
        if (!HasSomeoneInside)
            _horizontalJoint.Target = 0;
        // A parked vehicle sleeps, which would stop its turret in the middle of a turn.
        else if (_horizontalJoint.Target != 0)
            _horizontalJoint.Object.Get<Body>()?.Wake();
    }

    private void OnDeath(Health.DeathInfo info)
    {
        _isDead = true;
        if (NetworkEnviroment.IsClient)
            return;
        foreach (Body part in _breakRigidbodies)
            if (part.Exists())
            {
                part.IsKinematic = false;
                part.Object.SetParent(null, true);
                part.Velocity += part.Object.DirectionToWorld(BreakVelocity);
            }
            else
                Logger.LogError($"[MachineGun] {Object.Name} contains null break rigidbodies");
        if (_dontDestroyJoints && _horizontalJoint.Exists())
            _horizontalJoint.Target = 0;
        else if (!_dontDestroyJoints)
        {
            Break(_horizontalJoint);
            Break(_verticalJoint);
        }
    }

    private static void Break(Hinge? joint)
    {
        if (!joint.Exists())
            return;
        // Removing takes effect at the end of the frame; until then the joint would hold the parts back.
        joint.IsEnabled = false;
        joint.Remove();
    }

    protected internal override void OnUpdateEvent()
    {
        if (syncData.isReloading == _isHeatEffectActive)
            return;
        _isHeatEffectActive = syncData.isReloading;
        SceneObjectUtils.SetParticleSystemChildObjectsActive(_heatSmokeInstance, _isHeatEffectActive);
    }
}

using KNet;

namespace Game;

/// <summary>
/// A grenade, rocket or mine. Missiles are reused: each belongs to the pool of its weapon and is inactive between two
/// throws. The server simulates them and tells clients when and where they explode.
/// </summary>
public abstract class AbstractMissile : FastBehaviour
{
    [Authored]
    protected SyncTransformComponent? _syncTransformComponent;

    [Authored]
    protected Explodable _explodable = null!;

    [Authored]
    protected GasCloud? _gasCloudTemplate;

    /// <summary>The effect shown when the missile is removed without an explosion.</summary>
    [Authored]
    protected Explodable? _destroyEffectExplodable;

    [Authored]
    protected MissileTrail? _trailTemplate;

    [Authored]
    protected Sphere? _activationCollider;

    /// <summary>The sound played while the missile is active.</summary>
    [Authored]
    protected AudioClipPlayer? _onActivatePlayer;

    [Authored]
    protected int _rocketCount;

    /// <summary>For developers: draws the missile's path.</summary>
    [Authored]
    public bool DebugTrajectory;

    public MissileWeapon.GasCloudOverrideData? gasCloudDataOverride;

    private static readonly List<Joint> Joints = [];

    private NetworkIdentity? _networkIdentity;
    private Health? _health;
    private Body? _rigidbody;
    private MissileTrail? _trail;
    private GasCloud? _gasCloudInstance;
    private bool _isArmed;
    private Vector3 prevPosition;

    /// <summary>What the missile was planted on; null if it was thrown.</summary>
    private Collider? _support;

    /// <summary>Time since the throw, in seconds.</summary>
    protected float _liveTime;

    public Explodable Explodable => _explodable;
    public NetworkIdentity NetworkIdentity => _networkIdentity ??= Object.Get<NetworkIdentity>()!;
    public Health? Health => _health ??= Object.Get<Health>();
    public Body? Body => _rigidbody ??= Object.Get<Body>();
    public Character? Owner { get; protected set; }

    public virtual float ActivationRadius => _activationCollider.OrNull()?.Radius ?? 0;
    public virtual float ExplodableLogicRadius => _explodable.LogicEffectRadius;
    public virtual float ExplodableLogicDuration => _explodable.LogicEffectDuration;
    public virtual float GasCloudDuration => _gasCloudTemplate?.Duration ?? 0;
    public virtual float GasCloudRadius => _gasCloudTemplate?.Radius ?? 0;
    public virtual int ShotCount => _rocketCount;

    protected bool IsPresenting => NetworkEnviroment.IsClientBehaviour(NetworkIdentity);

    protected override void OnWake()
    {
        base.OnWake();
        AddEvent(IsPresenting ? EventType.OnUpdate : EventType.OnFixedUpdate);
        if (Body is { } body)
            body.IsContinuous = true;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _isArmed = true;
        prevPosition = Object.Position;
        if (!NetworkEnviroment.IsClientOrOffline)
            return;
        Init();
        _onActivatePlayer.OrNull()?.Play();
        _trail.OrNull()?.Show();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        _onActivatePlayer.OrNull()?.Stop();
    }

    public virtual void SetOwner(Character? owner) => Owner = owner;

    /// <summary>Called when the missile has been created for its weapon's pool and has its network id.</summary>
    public virtual void OnSpawn(AbstractAbility? abilityOwner, Character owner)
    {
        Owner = owner;
        // Clients can't wait until the missile becomes active: it may explode without that.
        if (IsPresenting)
            ListenToTriggers();
        _explodable.OnSpawn(abilityOwner, true);
        if (_gasCloudTemplate.Exists())
        {
            _gasCloudInstance = _gasCloudTemplate.Clone();
            _gasCloudInstance.Object.IsActive = true;
            _gasCloudInstance.NetworkIdentity.objectId = NetworkIdentity.objectId + 1;
            _gasCloudInstance.OnSpawn(abilityOwner, owner);
            NetworkEnviroment.World.RegisterObject(_gasCloudInstance.Object);
        }
        if (_trailTemplate.Exists() && NetworkEnviroment.IsClientOrOffline)
        {
            _trail = _trailTemplate.Clone(isActive: false);
            _trail.OnSpawn(Object);
        }
    }

    /// <summary>Resets the missile for the next throw.</summary>
    public virtual void Init()
    {
        if (IsPresenting)
            return;
        _liveTime = 0;
        _isArmed = true;
        _support = null;
        if (Body is { IsKinematic: false } body)
            body.Velocity = body.AngularVelocity = Vector3.Zero;
        if (Health is { } health)
        {
            health.Revive();
            health.onDeath -= OnShotDown;
            health.onDeath += OnShotDown;
        }
        _explodable.Init();
        _explodable.DamageOnlySpecifiedCollider(null);
        if (_destroyEffectExplodable is { IsInited: false } effect)
            effect.Init();
        DestroyJoints();
        if (gasCloudDataOverride != null)
            _gasCloudInstance.OrNull()?.OverrideData(gasCloudDataOverride);
    }

    /// <summary>Makes clients move the missile to its new position at once, without interpolation.</summary>
    public void Teleport() => _syncTransformComponent.OrNull()?.Teleport();

    /// <summary>
    /// Explodes, at most once per throw. The explosion always counts as caused by <see cref="Owner"/>.
    /// </summary>
    public void Explode(Vector3? position = null, Quaternion? rotation = null, Character? owner = null)
    {
        if (!_isArmed)
            return;
        _isArmed = false;
        Vector3 at = position ?? Object.Position;
        Quaternion turn = rotation ?? Object.Rotation;
        Object.IsActive = false;
        _explodable.Explode(at, turn, Owner);
        if (Health is { IsDead: false } health)
        {
            health.onDeath -= OnShotDown;
            health.SetValue(0, ImpactDealer.empty);
            health.onDeath += OnShotDown;
        }
        _gasCloudInstance.OrNull()?.Enable(at, Owner);
        TriggerExplodableComponent.Send(NetworkIdentity, at, turn);
        DestroyJoints();
    }

    /// <summary>Removes the missile without an explosion.</summary>
    public void Destroy()
    {
        _isArmed = false;
        Vector3 at = Object.Position;
        Quaternion turn = Object.Rotation;
        Object.IsActive = false;
        if (_destroyEffectExplodable.Exists())
        {
            _destroyEffectExplodable.Init();
            _destroyEffectExplodable.Explode(at, turn, Owner);
        }
        if (
            NetworkEnviroment.IsServerBehaviour(NetworkIdentity)
            && NetworkIdentity.TriggerComponents[GameMessageType.TriggerDestroy]
                is TriggerDestroyComponent trigger
        )
        {
            (trigger.position, trigger.rotation) = (at, turn);
            trigger.Trigger();
        }
        DestroyJoints();
    }

    /// <summary>Detaches the missile from the object on which it was planted.</summary>
    public void DestroyJoints()
    {
        Object.GetAll(Joints, Search.Here, true);
        foreach (Joint joint in Joints)
            joint.Remove();
        Joints.Clear();
    }

    /// <summary>Fixes the missile to an object, and to its body if it can move.</summary>
    public virtual void Plant(Collider support)
    {
        _support = support;
        Body? ground = support.Body.OrNull();
        Body!.IsKinematic = ground == null;
        if (ground != null && ground != Body)
            Object.Add<FixedJoint>().Other = ground;
    }

    /// <summary>
    /// Puts a planted missile on what is below it when the object that held it is gone. It can't fall there by itself,
    /// because it has no collider.
    /// </summary>
    private void DropIfUnsupported()
    {
        const float deepest = 100;
        if (_support == null || _support.Exists() && _support.IsEnabled && _support.Object.IsActiveInTree)
            return;
        _support = null;
        DestroyJoints();
        Body!.IsKinematic = true;
        LayerMask layers = GameplayConfig.Instance.characterControllerCastLayer;
        if (!Physics.Ray(Object.Position, -Vector3.UnitY, deepest, layers, false, out Hit hit))
            return;
        (Object.Position, Object.Rotation) = (hit.Point, Ease.FromAngles(0, Object.Angles.Y, 0));
        Plant(hit.Collider);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        DrawPath();
        DropIfUnsupported();
        _liveTime += fixedDeltaTime;
    }

    protected internal override void OnUpdateEvent() => DrawPath();

    private void DrawPath()
    {
        const float minTrackedDistance = 0.33f;
        Vector3 now = Object.Position;
        if (!DebugTrajectory || Vector3.Distance(now, prevPosition) <= minTrackedDistance)
            return;
        OnlineGameDebug.SendDebugLineSegmentToAllPlayers(prevPosition, now, "red");
        Vector3 above = new(0, 0.05f, 0);
        OnlineGameDebug.AddClientSideLineSegment(prevPosition + above, now + above, new(0, 0, 1, 1));
        prevPosition = now;
    }

    /// <summary>Whether missiles explode when they touch this collider.</summary>
    public static bool IsObstacle(Collider other) =>
        other.GetMaterial() is { } material ? material.CanAffectOthers : !other.IsTrigger;

    /// <summary>
    /// Whether a collider belongs to the thrower. A missile starts inside his colliders and must not explode there.
    /// </summary>
    protected bool IsThrower(Collider other) => Owner.Exists() && other.GetMaterial()?.character == Owner;

    /// <summary>
    /// Calls <paramref name="show"/> on the clients of the thrower's team. Waits for the start of the game, because
    /// teams are unknown before.
    /// </summary>
    protected void ShowToFriends(Action<Character> show)
    {
        if (!NetworkEnviroment.IsClientOrOffline)
            return;
        BattleManager battle = BattleManager.Instance;
        if (battle.IsGameStarted)
            Look();
        else
            battle.OnGameStart += Look;

        void Look()
        {
            if (
                this.Exists()
                && Owner.Exists()
                && battle.LocalCharacter is { } viewer
                && viewer.GetTeamId() == Owner.GetTeamId()
            )
                show(viewer);
        }
    }

    /// <summary>Shows another trail to the thrower's team than to everybody else.</summary>
    protected void ShowTrailToFriends(SceneObject? theirs, SceneObject? usual) =>
        ShowToFriends(_ =>
        {
            if (!theirs.Exists())
                return;
            SceneObjectUtils.SetActiveSafe(usual, false);
            theirs.IsActive = true;
        });

    private void OnShotDown(Health.DeathInfo info) => Explode();

    private void ListenToTriggers()
    {
        TriggerExplodableComponent.Listen(NetworkIdentity, (at, turn) =>
            _explodable.Explode(at, turn, Owner)
        );
        if (
            _destroyEffectExplodable.Exists()
            && NetworkIdentity.TriggerComponents[GameMessageType.TriggerDestroy] is { } destroyed
        )
            destroyed.OnTrigger += msg =>
            {
                if (msg is not TriggerDestroyComponent.TriggerDestroyMessage m)
                    return;
                _destroyEffectExplodable.Init();
                _destroyEffectExplodable.Explode(m.position, m.rotation, Owner);
            };
    }
}

using KNet;

namespace Game;

/// <summary>
/// A body in flight that explodes by itself. It lives in its weapon's pool and is inactive between two flights. The
/// authority simulates it and tells clients when and where it explodes.
/// </summary>
public abstract class AbstractMissile : FastBehaviour
{
    [Authored]
    protected SyncTransformComponent? _syncTransformComponent;

    [Authored]
    protected Explodable _explodable = null!;

    [Authored]
    protected GasCloud? _gasCloudTemplate;

    /// <summary>What is seen when it vanishes without going off.</summary>
    [Authored]
    protected Explodable? _destroyEffectExplodable;

    [Authored]
    protected MissileTrail? _trailTemplate;

    [Authored]
    protected Sphere? _activationCollider;

    /// <summary>Sounds while it is out.</summary>
    [Authored]
    protected AudioClipPlayer? _onActivatePlayer;

    [Authored]
    protected int _rocketCount;

    /// <summary>Developers see where it flew.</summary>
    [Authored]
    public bool DebugTrajectory;

    public MissileWeapon.GasCloudOverrideData? gasCloudDataOverride;

    private static readonly List<Joint> s_joints = [];

    private NetworkIdentity? _networkIdentity;
    private Health? _health;
    private Body? _rigidbody;
    private MissileTrail? _trail;
    private GasCloud? _gasCloudInstance;
    private bool _isArmed;
    private Vector3 prevPosition;

    /// <summary>Seconds since the flight began.</summary>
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

    /// <summary>The missile has been made for a pool, and has its id.</summary>
    public virtual void OnSpawn(AbstractAbility? abilityOwner, Character owner)
    {
        Owner = owner;
        // Now, as a missile may explode without ever being active.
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

    /// <summary>Prepares a flight.</summary>
    public virtual void Init()
    {
        if (IsPresenting)
            return;
        _liveTime = 0;
        _isArmed = true;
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

    /// <summary>Lets clients jump to the new place instead of sliding there.</summary>
    public void Teleport()
    {
        if (_syncTransformComponent.Exists())
            _syncTransformComponent.ServerTeleporatationBit ^= true;
    }

    /// <summary>Goes off, once a flight, to its thrower's credit whoever asks.</summary>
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

    /// <summary>Vanishes without going off.</summary>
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

    /// <summary>Comes loose from what it was planted on.</summary>
    public void DestroyJoints()
    {
        Object.GetAll(s_joints, Search.Here, true);
        foreach (Joint joint in s_joints)
            joint.Remove();
        s_joints.Clear();
    }

    protected internal override void OnFixedUpdateEvent()
    {
        DrawPath();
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

    /// <summary>Whether touching this sets missiles off.</summary>
    public static bool IsObstacle(Collider other) =>
        other.GetMaterial() is { } material ? material.CanAffectOthers : !other.IsTrigger;

    /// <summary>It leaves from among its thrower's own capsules.</summary>
    protected bool IsThrower(Collider other) => Owner.Exists() && other.GetMaterial()?.character == Owner;

    /// <summary>For friends of the thrower, who know what is theirs only when the battle begins.</summary>
    protected void WhenFriendsAreKnown(Action<Character> show)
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

    /// <summary>Friends of the thrower see a trail of their own in place of the usual one.</summary>
    protected void ShowTrailToFriends(SceneObject? theirs, SceneObject? usual) =>
        WhenFriendsAreKnown(_ =>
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

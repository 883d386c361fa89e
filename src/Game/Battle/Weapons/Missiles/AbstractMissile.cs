using KNet;

namespace Game;

/// <summary>A body in flight that explodes by itself. Lives in its weapon's pool.</summary>
public abstract class AbstractMissile : FastBehaviour
{
    [Authored]
    protected SyncTransformComponent? _syncTransformComponent;

    [Authored]
    protected Explodable _explodable = null!;

    [Authored]
    protected GasCloud? _gasCloudTemplate;

    [Authored]
    protected Explodable? _destroyEffectExplodable;

    [Authored]
    protected MissileTrail? _trailTemplate;

    [Authored]
    protected Sphere? _activationCollider;

    [Authored]
    protected AudioClipPlayer? _onActivatePlayer;

    [Authored]
    protected int _rocketCount;

    public MissileWeapon.GasCloudOverrideData? gasCloudDataOverride;

    public Explodable Explodable => _explodable;

    [Pending("found on first use")]
    public NetworkIdentity NetworkIdentity => Object.Get<NetworkIdentity>()!;

    [Pending("found on first use")]
    public Health? Health => Object.Get<Health>();

    [Pending("found on first use")]
    public Body? Body => Object.Get<Body>();
    public Character? Owner { get; protected set; }

    public virtual float ActivationRadius => _activationCollider.OrNull()?.Radius ?? 0;

    [Pending("of the explosion's area")]
    public virtual float ExplodableLogicRadius => 0;

    [Pending("of the explosion's area")]
    public virtual float ExplodableLogicDuration => 0;

    [Pending("of the cloud")]
    public virtual float GasCloudDuration => 0;

    [Pending("of the cloud")]
    public virtual float GasCloudRadius => 0;
    public virtual int ShotCount => _rocketCount;

    public virtual void SetOwner(Character? owner) => Owner = owner;

    [Pending("the missile has been made for a pool")]
    public virtual void OnSpawn(AbstractAbility? abilityOwner, Character owner) { }

    [Pending("prepares a flight")]
    public virtual void Init() { }

    [Pending("lets clients jump to the new place")]
    public void Teleport() { }

    [Pending("goes off")]
    public void Explode(Vector3? position = null, Quaternion? rotation = null, Character? owner = null) { }

    [Pending("vanishes without going off")]
    public void Destroy() { }

    [Pending("comes loose")]
    public void DestroyJoints() { }
}

namespace Game;

/// <summary>A grenade that explodes after some time or, if that is set, at the first contact.</summary>
public sealed class Grenade : AbstractMissile
{
    [Authored]
    private float _activationTime = 3;

    [Authored]
    private bool _isExplodeByCollision;

    [Authored]
    private SceneObject? _grenadeTrail;

    [Authored]
    private SceneObject? _friendlyGrenadeTrail;

    private readonly List<Collider> _ownerColliders = [];

    public float ActivationTime
    {
        get => _activationTime;
        set => _activationTime = value;
    }

    protected override void OnWake()
    {
        base.OnWake();
        if (_isExplodeByCollision && !IsPresenting)
            AddEvent(EventType.OnTriggerEnter);
    }

    public override void OnSpawn(AbstractAbility? abilityOwner, Character owner)
    {
        base.OnSpawn(abilityOwner, owner);
        ShowTrailToFriends(_friendlyGrenadeTrail, _grenadeTrail);
    }

    public override void Init()
    {
        base.Init();
        if (_isExplodeByCollision && Owner.Exists() && !IsPresenting)
            Owner.Object.GetAll(_ownerColliders, Search.Below, true);
    }

    protected internal override void OnTriggerEnterEvent(Collider other)
    {
        if (IsObstacle(other) && !_ownerColliders.Contains(other))
            Explode(rotation: Quaternion.Identity);
    }

    protected internal override void OnFixedUpdateEvent()
    {
        base.OnFixedUpdateEvent();
        if (_liveTime >= _activationTime)
            Explode(rotation: Quaternion.Identity);
    }
}

namespace Game;

/// <summary>
/// Attributes the damage of a moving body to the character that last pushed it, for some seconds, or for as long as
/// that character drives it.
/// </summary>
public sealed class RigidbodyMaterial : Component
{
    /// <summary>In seconds.</summary>
    private const float IMPACT_TIMEOUT = 5;

    private static readonly Dictionary<Body, RigidbodyMaterial> Cache = [];

    /// <summary>Damage type of this body's impacts.</summary>
    [Authored]
    private DamageType _damageType = DamageType.Physics;

    [Authored]
    private Vehicle? _vehicle;

    private double _impactFinishTime;
    private ImpactDealer? _impactDealer;
    private bool _isImpactDealerLocked;
    private Body[] _rigidbodies = [];
    private bool _isInited;

    public DamageType DamageType => _damageType;
    public Vehicle? Vehicle => _vehicle;

    /// <summary>Null if the last push was too long ago. Only non-null values can be assigned.</summary>
    public ImpactDealer? ImpactDealer
    {
        get
        {
            _impactDealer ??= new(null, null, _damageType);
            return _isImpactDealerLocked || Clock.Now <= _impactFinishTime ? _impactDealer : null;
        }
        set
        {
            if (_isImpactDealerLocked)
                return;
            ImpactDealer dealer = value!.Value;
            if (!dealer.damageType.IsTransmitted())
                dealer.damageType = _damageType;
            _impactDealer = dealer;
            _impactFinishTime = Clock.Now + IMPACT_TIMEOUT;
        }
    }

    /// <summary>While true, the attribution doesn't change.</summary>
    public bool IsImpactDealerLocked
    {
        get => _isImpactDealerLocked;
        set
        {
            if (_isImpactDealerLocked && !value)
                _impactFinishTime = Clock.Now + IMPACT_TIMEOUT;
            _isImpactDealerLocked = value;
        }
    }

    public static RigidbodyMaterial? GetMaterial(Body? body) =>
        body != null && Cache.TryGetValue(body, out RigidbodyMaterial? material) ? material : null;

    protected override void OnWake() => Init();

    /// <summary>Registers itself with its body. Called by whichever component needs it first.</summary>
    public void Init()
    {
        if (_isInited)
            return;
        _isInited = true;
        List<Body> bodies = [];
        Object.GetAll(bodies, Search.Here, true);
        _rigidbodies = [.. bodies];
        foreach (Body body in _rigidbodies)
            Cache[body] = this;
    }

    protected override void OnDestroyed()
    {
        foreach (Body body in _rigidbodies)
            Cache.Remove(body);
    }
}

namespace Game;

/// <summary>
/// Whom to blame for what a moving body does: the one who pushed it last, for some seconds, or for as
/// long as he drives it.
/// </summary>
public sealed class RigidbodyMaterial : Component
{
    /// <summary>Seconds.</summary>
    private const float IMPACT_TIMEOUT = 5;

    private static readonly Dictionary<Body, RigidbodyMaterial> s_cache = [];

    /// <summary>Of the impacts of this body.</summary>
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

    /// <summary>None when the last push is too long ago. Whoever sets it names somebody.</summary>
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

    /// <summary>While set, the blame stays where it is.</summary>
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
        body != null && s_cache.TryGetValue(body, out RigidbodyMaterial? material) ? material : null;

    protected override void OnWake() => Init();

    /// <summary>Makes its body known; whoever needs it first asks.</summary>
    public void Init()
    {
        if (_isInited)
            return;
        _isInited = true;
        List<Body> bodies = [];
        Object.GetAll(bodies, Search.Here, true);
        _rigidbodies = [.. bodies];
        foreach (Body body in _rigidbodies)
            s_cache[body] = this;
    }

    protected override void OnDestroyed()
    {
        foreach (Body body in _rigidbodies)
            s_cache.Remove(body);
    }
}

namespace Game;

/// <summary>A sphere that hurts and pushes what is inside when asked, at once or by the second.</summary>
public sealed class DamageArea : Component
{
    [Authored]
    private DamageType _damageType = DamageType.FragGrenade;

    [Authored]
    private int _damage;

    [Authored]
    private bool _friendlyFire;

    [Authored]
    private float _force;

    [Authored]
    private float _radius;

    [Authored]
    private LayerMask _mask = LayerMask.All;

    public int Damage => _damage;
    public float Force => _force;
    public float Radius => _radius;
    public float CastRadius => _radius;

    public void SetDamage(int dps) => _damage = dps;

    [Pending("damage by the second")]
    public void DealDamageAndForceUsingDPS(Character? owner, float seconds) { }

    [Pending("damage and force at once")]
    public void DealDamageAndForce(Character? owner) { }

    [Pending("damage without force")]
    public void OnDamage(Character? owner) { }
}

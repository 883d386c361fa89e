using KNet;

namespace Game;

/// <summary>A sphere that hurts and pushes what is inside when asked, at once or by the second.</summary>
public sealed class DamageArea : Component
{
    private const float MinDpsDamageInterval = 0.2f;

    private readonly Collider[] _colliders = new Collider[2048];
    private readonly HashSet<object> _used = new(100);

    [Authored]
    private DamageType _damageType = DamageType.FragGrenade;

    [Authored]
    private int _damage;

    /// <summary>Friends in the sphere end a friendly pass.</summary>
    [Authored]
    private bool _friendlyFire;

    [Authored]
    private float _force;

    [Authored]
    private float _radius;

    [Authored]
    private LayerMask _mask = LayerMask.All;

    private float _damageTimeAccumulator;

    public int Damage => _damage;
    public float Force => _force;
    public float Radius => _radius;
    public float CastRadius => _radius;

    public void SetDamage(int dps) => _damage = dps;

    /// <summary>Damage by the second, in parts of a fifth.</summary>
    public void DealDamageAndForceUsingDPS(Character? owner, float seconds)
    {
        _damageTimeAccumulator += seconds;
        if (_damageTimeAccumulator < MinDpsDamageInterval)
            return;
        _damageTimeAccumulator -= MinDpsDamageInterval;
        Deal(owner, MinDpsDamageInterval);
    }

    public void DealDamageAndForce(Character? owner = null) => Deal(owner, 1);

    private void Deal(Character? owner, float scale)
    {
        if (_radius == 0)
            return;
        Vector3 position = Object.Position;
        ImpactDealer dealer = new(owner, null, _damageType);
        int damage = (int)MathF.Ceiling(scale * _damage);
        bool isDecidedElsewhere =
            NetworkEnviroment.IsClient
            || owner.Exists() && NetworkEnviroment.IsClientBehaviour(owner.NetworkIdentity);
        if (damage != 0 && !isDecidedElsewhere)
            foreach (Collider collider in Find())
                if (collider.GetMaterial() is { } material)
                    material.HandleExplosionDamage(position, damage, _radius, _used, dealer, false, 0, 0);
        int force = MathUtils.IsNearlyZero(_force) ? 0 : (int)MathF.Ceiling(scale * _force);
        if (force == 0)
            return;
        foreach (Collider collider in Find())
            if (collider.GetMaterial() is { } material)
                material.HandleExplosionForce(position, force, _radius, _used, dealer);
    }

    /// <summary>Plain damage, once for each collider inside.</summary>
    public void OnDamage(Character? owner)
    {
        foreach (Collider collider in Find())
            if (collider.GetMaterial() is { } material)
                material.HandleHitDamage(_damage, new(owner, null, _damageType));
    }

    /// <summary>The same for characters only, with a buff.</summary>
    public void OnDamageFriendly(Character? owner, BuffId buff)
    {
        if (!owner.Exists())
            return;
        ImpactDealer dealer = new(owner, null, _damageType);
        foreach (Collider collider in Find())
        {
            if (collider.GetMaterial() is not { character: { } target } material)
                continue;
            if (_friendlyFire && target.IsFriend(owner))
                return;
            material.HandleHitDamage(_damage, dealer);
            target.buffLogic.OrNull()?.ApplyBuff(buff, NetworkEnviroment.TimeManager.CurrentTime, dealer);
        }
    }

    private Span<Collider> Find()
    {
        _used.Clear();
        int count = Physics.Overlap(Probe.Sphere(Object.Position, _radius), _mask, true, _colliders);
        return _colliders.AsSpan(0, count);
    }
}

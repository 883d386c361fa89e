/*
 * Finds the colliders in a sphere around its object and passes damage and force to their
 * materials. Two entry points share Deal: one at full strength, and one that gathers time and
 * deals it in fixed steps. OnDamage and OnDamageFriendly bypass Deal and hit each material
 * directly. All of them search through Find, which reuses one collider array and one set, so a
 * result is only valid until the next search.
 */
using KNet;

namespace Game;

/// <summary>A sphere that damages and pushes everything inside, either once or continuously.</summary>
public sealed class DamageArea : Component
{
    private const float MinDpsDamageInterval = 0.2f;

    private readonly Collider[] _colliders = new Collider[2048];
    private readonly HashSet<object> _used = new(100);

    [Authored]
    private DamageType _damageType = DamageType.FragGrenade;

    [Authored]
    private int _damage;

    /// <summary>If set, <see cref="OnDamageFriendly"/> stops at the first teammate of the owner.</summary>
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

    /// <summary>Applies damage per second. To save time, it is dealt in steps of 0.2 s.</summary>
    public void DealDamageAndForceUsingDPS(Character? owner, float seconds)
    {
        _damageTimeAccumulator += seconds;
        if (_damageTimeAccumulator < MinDpsDamageInterval)
            return;
        // Subtracting the step, instead of resetting to zero, keeps the remainder: two calls with
        // 0.15 s add up to 0.30, deal one step and leave 0.10. A call deals at most one step,
        // however long its time.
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
        // Rounds up, so a small positive damage doesn't become 0: 12 per second gives 0.2 * 12 =
        // 2.4, dealt as 3 per step.
        int damage = (int)MathF.Ceiling(scale * _damage);
        bool isClientBehaviour =
            NetworkEnviroment.IsClient
            || owner.Exists() && NetworkEnviroment.IsClientBehaviour(owner.NetworkIdentity);
        if (damage != 0 && !isClientBehaviour)
            foreach (Collider collider in Find())
                if (collider.GetMaterial() is { } material)
                    material.HandleExplosionDamage(position, damage, _radius, _used, dealer, false, 0, 0);
        // The client check above only covers damage, so force is applied on clients too.
        int force = MathUtils.IsNearlyZero(_force) ? 0 : (int)MathF.Ceiling(scale * _force);
        if (force == 0)
            return;
        // Searches again, which also empties _used, so that nothing recorded in the damage pass
        // carries over into this one.
        foreach (Collider collider in Find())
            if (collider.GetMaterial() is { } material)
                material.HandleExplosionForce(position, force, _radius, _used, dealer);
    }

    /// <summary>Damages each collider inside once, regardless of its distance.</summary>
    public void OnDamage(Character? owner)
    {
        foreach (Collider collider in Find())
            if (collider.GetMaterial() is { } material)
                material.HandleHitDamage(_damage, new(owner, null, _damageType));
    }

    /// <summary>Like <see cref="OnDamage"/>, but only for characters, who also get a buff.</summary>
    public void OnDamageFriendly(Character? owner, BuffId buff)
    {
        if (!owner.Exists())
            return;
        ImpactDealer dealer = new(owner, null, _damageType);
        foreach (Collider collider in Find())
        {
            // Matches only materials that belong to a character, so other colliders get neither
            // damage nor buff.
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

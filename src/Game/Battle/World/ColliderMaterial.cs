using KNet;

namespace Game;

/// <summary>
/// Handles all bullets, explosions, damage areas and collisions that hit a collider of this object, and applies the
/// damage to the right health component.
/// </summary>
public partial class ColliderMaterial : FastBehaviour
{
    private const int Impassable = -1;

    private static readonly Dictionary<Collider, ColliderMaterial> Cache = [];
    private static readonly List<Hinge> Hinges = [];

    /// <summary>Effects of bullet hits.</summary>
    [Authored]
    private ColliderMaterialPreset? _preset;

    [Authored]
    private Health? _health;

    /// <summary>The character that the colliders belong to.</summary>
    [Authored]
    public Character? character;

    /// <summary>The vehicle that the colliders belong to.</summary>
    [Authored]
    public Vehicle? vehicle;

    [Authored]
    private bool _canAffectOthers = true;

    [Authored]
    private bool _receiveBulletDamage = true;

    [Authored]
    private float _bulletForceMultiplier = 1;

    [Authored]
    private float _bulletDamageMultiplier = 1;

    /// <summary>Fraction of its speed that a body loses when it enters this trigger.</summary>
    [Authored]
    private float _slowdownPercent;

    /// <summary>The amount of penetration that a bullet needs to pass; -1 stops every bullet.</summary>
    [Authored]
    private int _density = Impassable;

    /// <summary>Fraction of bullet damage that full armour absorbs.</summary>
    [Authored]
    private float _armorStrength = 0.2f;

    [Authored]
    private bool _receiveCollisionDamage;

    /// <summary>The component that reports contacts, if it isn't on this object.</summary>
    [Authored]
    private CollisionRigidbody? _collisionRigidbody;

    /// <summary>Another material that also receives every contact.</summary>
    [Authored]
    private ColliderMaterial? _collisionListener;

    /// <summary>Damage per newton.</summary>
    [Authored]
    private float _collisionForceMultiplier = 0.0001f;

    [Authored]
    private DamageTypeToForceMultiplier[] _collisionForceMultipliers = [];

    [Authored]
    private float _explosionDamageMultiplier = 1;

    [Authored]
    private float _explosionForceMultiplier = 1;

    /// <summary>Adds an upward component to explosion forces.</summary>
    [Authored]
    private float _upwardsModifier;

    private Body? _rigidbody;
    private RigidbodyMaterial? _rigidbodyMaterial;
    private Collider[] _hitColliders = [];

    /// <summary>Raised when an explosion pushes the object.</summary>
    public event Action? onForceDealed;
    public event Action<ColliderMaterial, ExplosionForceInfo>? OnHandleExplosionForce;
    public event Action<ColliderMaterial, CollisionForceInfo>? OnHandleCollisionForce;

    public struct DamageTypeToForceMultiplier
    {
        public DamageType DamageType;
        public float ForceMultiplier;
    }

    public struct ExplosionForceInfo
    {
        /// <summary>Weight of the current force. Read by event handlers.</summary>
        public float DestructionForceMultiplier;
        public ColliderMaterial colliderMaterial;
        public Vector3 position;
        public float force;
        public float radius;
        public ImpactDealer impactDealer;
    }

    public struct CollisionForceInfo
    {
        public ColliderMaterial colliderMaterial;
        public float force;
        public Vector3 position;
        public Vector3 impulseVector;
        public ImpactDealer impactDealer;
    }

    public Health? Health => _health;

    /// <summary>Whether it triggers missiles.</summary>
    public bool CanAffectOthers => _canAffectOthers;
    public Collider[] HitColliders => _hitColliders;
    public bool ReceiveBulletDamage
    {
        get => _receiveBulletDamage;
        set => _receiveBulletDamage = value;
    }

    public float GetUpwardsModifier() => _upwardsModifier;

    public static ColliderMaterial? GetMaterial(Collider? collider) =>
        collider != null && Cache.TryGetValue(collider, out ColliderMaterial? material) ? material : null;

    protected override void OnWake()
    {
        if (_collisionListener == this)
            _collisionListener = null;
        base.OnWake();
        _collisionRigidbody = _collisionRigidbody.OrNull() ?? Object.Get<CollisionRigidbody>();
        List<Collider> colliders = [];
        Object.GetAll(colliders, Search.Here, true);
        _hitColliders = [.. colliders];
        foreach (Collider collider in _hitColliders)
            Cache[collider] = this;
        _health.OrNull()?.DamageReceivers.AddRange(_hitColliders);
        _rigidbody = _hitColliders.Length > 0 ? _hitColliders[0].Body : null;
        _rigidbodyMaterial = _rigidbody?.Object.Get<RigidbodyMaterial>();
        _rigidbodyMaterial?.Init();
        if (!NetworkEnviroment.IsClient && _collisionRigidbody != null)
        {
            _collisionRigidbody.AddCollisionEnterHandler(OnCollisionEnterEvent);
            _collisionRigidbody.AddTriggerEnterHandler(OnTriggerEnterEvent);
        }
        if (!NetworkEnviroment.IsServer && _preset.Exists())
            MakeEffects();
    }

    protected override void OnDestroyed()
    {
        foreach (Collider collider in _hitColliders)
        {
            Cache.Remove(collider);
            _health?.DamageReceivers.Remove(collider);
        }
        _collisionRigidbody?.RemoveHandlers(OnCollisionEnterEvent, OnTriggerEnterEvent);
        base.OnDestroyed();
    }

    /// <summary>Subtracts the density of this material from a bullet's remaining penetration.</summary>
    public void ModifyDensity(ref int density) =>
        density = _density == Impassable ? 0 : Math.Max(0, density - _density);

    public void HandleBulletHitDamage(in Hit hit, int bulletDamage, in ImpactDealer damageDealer)
    {
        if (NetworkEnviroment.IsClient || !_health.Exists())
            return;
        const float notable = 0.0001f;
        bool isTold = Health.DebugDamageAndSkipIt;
        if (isTold && character.Exists() && MathF.Abs(_bulletDamageMultiplier - 1) >= notable)
            Logger.LogWarning($"Damage to character: _bulletDamageMultiplier = {_bulletDamageMultiplier}");
        float damage = _bulletDamageMultiplier * bulletDamage;
        if (!damageDealer.armorPiercer)
        {
            float reduced = damage - damage * (_armorStrength * _health.ArmorMultiplier);
            if (isTold && MathF.Abs(reduced - damage) >= notable)
                Logger.LogWarning($"Damage to character: reduced by armor, from {damage} to {reduced}");
            damage = reduced;
        }
        if (_receiveBulletDamage)
            _health.SetValue(_health.GetValue() - (int)MathF.Floor(damage), damageDealer);
    }

    /// <summary>Applies damage without armour or multipliers.</summary>
    public void HandleHitDamage(int damage, in ImpactDealer damageDealer)
    {
        if (!NetworkEnviroment.IsClient && _health.Exists())
            _health.SetValue(Math.Max(0, _health.GetValue() - damage), damageDealer);
    }

    /// <summary>Applies a bullet's force, with particles and sound.</summary>
    public void HandleBulletHitForce(
        in Hit hit,
        AbstractWeapon? weapon,
        Vector3 force,
        Character? impactDealerCharacter,
        bool playSound
    )
    {
        hit.Body?.Push(force * _bulletForceMultiplier, PushKind.Impulse, hit.Point);
        PlayHitEffects(hit, playSound);
        // Bullets can't move a train, and hardly affect what somebody else has set in motion.
        if (_rigidbodyMaterial.Exists() && _rigidbody is { IsKinematic: false })
            _rigidbodyMaterial.ImpactDealer ??= new(
                impactDealerCharacter,
                null,
                _rigidbodyMaterial.DamageType
            );
    }

    /// <summary>Applies an explosion's damage once per health component, using the nearest collider.</summary>
    /// <param name="used">Health components already damaged by the same explosion.</param>
    /// <param name="minDamage">Health that remains at least, if there was more before.</param>
    /// <param name="persentDamage">Damage in percent of the maximum health, instead of the absolute value.</param>
    public void HandleExplosionDamage(
        Vector3 position,
        int damage,
        float radius,
        HashSet<object> used,
        in ImpactDealer damageDealer,
        bool shouldArmorBeSkipped,
        int minDamage,
        int persentDamage
    )
    {
        if (!_health.Exists() || !used.Add(_health))
            return;
        float distance = Vector3.Distance(position, _health.Object.Position);
        foreach (Collider receiver in _health.DamageReceivers)
            distance = MathF.Min(distance, Vector3.Distance(position, receiver.ClosestPoint(position)));
        float share = radius > 0 ? MathF.Max(0, 1 - distance / radius) : 0;
        int taken = (int)(
            GameplayConfig.Instance.explosionsDamageCurve.Evaluate(share)
            * damage
            * _explosionDamageMultiplier
        );
        int value = _health.GetValue();
        if (minDamage > 0 || persentDamage > 0)
        {
            if (persentDamage >= 1)
                taken = _health.GetMaxValue() / 100 * persentDamage;
            // If the health is already lower, the explosion must not heal.
            taken = Math.Min(taken, Math.Max(0, value - minDamage));
        }
        _health.SetValue(value - taken, damageDealer);
    }

    /// <param name="used">Bodies already pushed by the same explosion.</param>
    public void HandleExplosionForce(
        Vector3 position,
        float force,
        float radius,
        HashSet<object> used,
        in ImpactDealer impactDealer
    )
    {
        onForceDealed?.Invoke();
        OnHandleExplosionForce?.Invoke(
            this,
            new()
            {
                colliderMaterial = this,
                position = position,
                force = force,
                radius = radius,
                impactDealer = impactDealer,
            }
        );
        if (!_rigidbody.Exists() || _rigidbody.IsKinematic || !used.Add(_rigidbody))
            return;
        // Explosions break the locks of doors and hatches.
        _rigidbody.Object.GetAll(Hinges, Search.Here, true);
        foreach (Hinge hinge in Hinges)
        {
            hinge.IsEnabled = false;
            hinge.Remove();
        }
        Hinges.Clear();
        _rigidbody.Blast(_explosionForceMultiplier * force, position, radius, _upwardsModifier);
        if (_rigidbodyMaterial.Exists())
            _rigidbodyMaterial.ImpactDealer = impactDealer;
    }
}

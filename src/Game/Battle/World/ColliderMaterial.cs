namespace Game;

/// <summary>What a hit on a collider does: damage, armour, force.</summary>
public class ColliderMaterial : FastBehaviour
{
    [Authored]
    private Health? _health;

    /// <summary>Whose body it is.</summary>
    [Authored]
    public Character? character;

    /// <summary>Whose hull it is.</summary>
    [Authored]
    public Vehicle? vehicle;

    [Authored]
    private bool _canAffectOthers = true;

    [Authored]
    private bool _receiveBulletDamage = true;

    public Health? Health => _health;

    /// <summary>Whether missiles react to it.</summary>
    public bool CanAffectOthers => _canAffectOthers;
    public bool ReceiveBulletDamage
    {
        get => _receiveBulletDamage;
        set => _receiveBulletDamage = value;
    }

    /// <summary>An explosion pushes it.</summary>
    public event Action? onForceDealed;

    [Pending("takes its density from what a bullet can still pass")]
    public void ModifyDensity(ref int density) { }

    [Pending("a bullet's damage, less armour")]
    public void HandleBulletHitDamage(in Hit hit, int bulletDamage, in ImpactDealer damageDealer) { }

    [Pending("plain damage")]
    public void HandleHitDamage(int damage, in ImpactDealer damageDealer) { }

    [Pending("a bullet's push, with its particles and sound")]
    public void HandleBulletHitForce(
        in Hit hit,
        AbstractWeapon? weapon,
        Vector3 force,
        Character? impactDealerCharacter,
        bool playSound
    ) { }

    [Pending("the effect of a hit on a shield")]
    public void HandlePlayEffectHit(
        in Hit hit,
        AbstractWeapon? weapon,
        Vector3 force,
        Character? impactDealerCharacter,
        bool playSound
    ) { }

    /// <param name="used">What the same explosion has hurt already.</param>
    [Pending("an explosion's damage")]
    public void HandleExplosionDamage(
        Vector3 position,
        int damage,
        float radius,
        HashSet<object> used,
        in ImpactDealer damageDealer,
        bool shouldArmorBeSkipped,
        int minDamage,
        int persentDamage
    ) { }

    /// <param name="used">What the same explosion has pushed already.</param>
    [Pending("an explosion's push")]
    public void HandleExplosionForce(
        Vector3 position,
        float force,
        float radius,
        HashSet<object> used,
        in ImpactDealer impactDealer
    ) => onForceDealed?.Invoke();
}

namespace Game;

/// <summary>The gun: bullets along rays in a cone, drawn alike by all peers.</summary>
public class ProjectileWeapon : AbstractWeapon
{
    public sealed class TrailTemplateSettings
    {
        public BulletTrailsSystem trailTemplate = null!;

        /// <summary>Chance that a bullet shows this trail.</summary>
        public float propability = 1;
    }

    [Authored]
    public bool armorPiercer;

    [Authored]
    protected DamageSettings _damageSettings;

    [Authored]
    protected EllipticCone _fireCone = null!;

    [Authored]
    protected SceneObject _bulletStart = null!;

    [Authored]
    protected int _minBulletsPerShotCount = 1;

    [Authored]
    protected int _maxBulletsPerShotCount = 1;

    [Authored]
    protected bool _evenDistribution;

    [Authored]
    protected bool _ignorePlayer;

    [Authored]
    protected float _bulletHitForceImpact;

    /// <summary>What one bullet can pass; below 1 it hits nothing.</summary>
    [Authored]
    protected int _densityThreshold;

    [Authored]
    protected BuffId[] _weaponBuffs = [];

    [Authored]
    protected int _dpsDamagePerSecond;

    [Authored]
    protected float _dpsDamageDurationSeconds;

    [Authored]
    protected DamageType _dpsDamageTypeOverride;

    [Authored]
    protected bool _dpsDamageArmorPiercer;

    [Authored]
    protected TrailTemplateSettings[] _superShotBulletTrails = [];

    [Authored]
    protected TrailTemplateSettings[] _superShotLocalCharacterBulletTrails = [];

    [Authored]
    protected TrailTemplateSettings[] _bulletTrails = [];

    [Authored]
    protected TrailTemplateSettings[] _localCharacterBulletTrails = [];

    [Authored]
    protected SceneObject? _shellEmitterTemplate;

    [Authored]
    protected SceneObject? _shellEmitterRoot;

    [Authored]
    protected int _maxBulletHitsCount = 1;

    public EllipticCone FireCone => _fireCone;
    public SceneObject BulletStart => _bulletStart;
    public BuffId[] WeaponBuffs => _weaponBuffs;
    public int MinBulletsPerShotCount
    {
        get => _minBulletsPerShotCount;
        set => _minBulletsPerShotCount = value;
    }
    public int MaxBulletsPerShotCount
    {
        get => _maxBulletsPerShotCount;
        set => _maxBulletsPerShotCount = value;
    }

    [Pending("one shot of all bullets")]
    public override void MakeAttack(Character owner, int time) { }

    public override bool CheckCanAttack(Character owner) => true;

    [Pending("turns the cone to a point, or ahead")]
    public override void Aim(Vector3 point) { }

    public override void SetBuff(BuffId[] buffs)
    {
        if (buffs.Length > 0)
            _weaponBuffs = buffs;
    }

    public override BuffId[] GetUseBuff() => _weaponBuffs;

    public DamageSettings GetDamageSettings() => _damageSettings;

    public void SetDamageSettings(DamageSettings settings) => _damageSettings = settings;

    [Pending("damage of a bullet to this target")]
    public float GetBaseDamage(Health health) => 0;

    [Pending("factors of the cone's width and length")]
    public void GetAccuracyValues(
        Character owner,
        ProjectileWeaponSettings? settings,
        out float horizontal,
        out float vertical,
        out float range
    ) => horizontal = vertical = range = 1;
}

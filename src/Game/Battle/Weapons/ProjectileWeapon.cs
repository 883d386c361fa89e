namespace Game;

/// <summary>A gun. Each shot consists of one or more bullets, which fly in a straight line inside a cone.</summary>
public sealed partial class ProjectileWeapon : AbstractWeapon
{
    public sealed class TrailTemplateSettings
    {
        public BulletTrailsSystem trailTemplate = null!;

        /// <summary>The probability that a bullet shows this trail, from 0 to 1.</summary>
        public float propability = 1;

        [NonSerialized]
        public BulletTrailsSystem? instance;
    }

    [Authored]
    public bool armorPiercer;

    [Authored]
    private DamageSettings _damageSettings;

    [Authored]
    private EllipticCone _fireCone = null!;

    [Authored]
    private SceneObject _bulletStart = null!;

    /// <summary>The explosion at the place where a bullet ends.</summary>
    [Authored]
    private ProjectileBulletExplodable? _bulletExplodable;

    [Authored]
    private int _minBulletsPerShotCount = 1;

    [Authored]
    private int _maxBulletsPerShotCount = 1;

    [Authored]
    private bool _evenDistribution;

    [Authored]
    private bool _ignorePlayer;

    [Authored]
    private float _bulletHitForceImpact;

    /// <summary>How much material one bullet can pass through. Below 1, bullets hit nothing.</summary>
    [Authored]
    private int _densityThreshold;

    [Authored]
    private BuffId[] _weaponBuffs = [];

    [Authored]
    private int _dpsDamagePerSecond;

    [Authored]
    private float _dpsDamageDurationSeconds;

    [Authored]
    private DamageType _dpsDamageTypeOverride;

    [Authored]
    private bool _dpsDamageArmorPiercer;

    [Authored]
    private TrailTemplateSettings[] _superShotBulletTrails = [];

    [Authored]
    private TrailTemplateSettings[] _superShotLocalCharacterBulletTrails = [];

    [Authored]
    private TrailTemplateSettings[] _bulletTrails = [];

    [Authored]
    private TrailTemplateSettings[] _localCharacterBulletTrails = [];

    [Authored]
    private SceneObject? _shellEmitterTemplate;

    [Authored]
    private SceneObject? _shellEmitterRoot;

    [Authored]
    private int _maxBulletHitsCount = 1;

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

    public override void SetBuff(BuffId[] buffs)
    {
        if (buffs.Length > 0)
            _weaponBuffs = buffs;
    }

    public override BuffId[] GetUseBuff() => _weaponBuffs;

    public DamageSettings GetDamageSettings() => _damageSettings;

    public void SetDamageSettings(DamageSettings settings) => _damageSettings = settings;

    /// <summary>The damage of a whole shot to this target, without modifiers.</summary>
    public float GetBaseDamage(Health health) => _damageSettings.GetDamage(health);

    public Character? GetProjectileWeaponOwner() => _owner.OrNull();

    public override void OnSpawn(
        Character owner,
        AbstractAbility? abilityOwner,
        WeaponData? data,
        int upgradeLevel,
        bool attached
    )
    {
        base.OnSpawn(owner, abilityOwner, data, upgradeLevel, attached);
        _owner = owner;
        _damageSettings.ApplyUpgrades(data, upgradeLevel, attached);
        MakeLaserBeam(owner);
    }
}

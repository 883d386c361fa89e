namespace Game;

/// <summary>An explosion: damage, force and buffs around a point, with its effect, mark, shake and sound.</summary>
public sealed class Explodable : Component
{
    [Authored]
    private DamageType _damageType = DamageType.FragGrenade;

    [Authored]
    private bool _friendlyFire;

    [Authored]
    private bool _ownerDamage = true;

    [Authored]
    private int _damage;

    [Authored]
    private bool _fromGroundEffect;

    [Authored]
    private bool _useSpecialDamageForVehicles;

    [Authored]
    private int _damageForVehicles;

    [Authored]
    private float _force;

    [Authored]
    private Vector3 _explosionCenter;

    [Authored]
    private float _radius;

    [Authored]
    private AuraBuffSettings _buffsToApply;

    [Authored]
    private bool _dontClearBuffs;

    [Authored]
    private LayerMask _mask = LayerMask.All;

    [Authored]
    private int _minDamage;

    [Authored]
    private int _persentDamage;

    [Authored]
    private SceneObject? _explosionEffectTemplate;

    [Authored]
    private SceneObject? _explosionDecalTemplate;

    [Authored]
    private LayerMask _decalsLayerMask;

    [Authored]
    private float _rayStartOffset = 0.2f;

    [Authored]
    private float _rayLength = 0.5f;

    [Authored]
    private bool _skipArmorWhileDamaging;

    [Authored]
    public bool ScaleEffectWithRadius;

    [Authored]
    private SceneObject? _logicEffectTemplate;

    [Authored]
    private float _cameraShakePower = 1;

    [Authored]
    private AudioClipPlayer? _audioPlayer;

    [Authored]
    private Vector3 _castCenter;

    [Authored]
    private float _castRadius;

    public DamageType DamageType
    {
        get => _damageType;
        set => _damageType = value;
    }
    public int Damage
    {
        get => _damage;
        set => _damage = value;
    }
    public int DamageForVehicles => _damageForVehicles;
    public float Force => _force;
    public float Radius
    {
        get => _radius;
        set => _radius = value;
    }
    public float CastRadius
    {
        get => _castRadius;
        set => _castRadius = value;
    }
    public ref AuraBuffSettings BuffsToApply => ref _buffsToApply;
    public bool IsInited { get; private set; }

    [Pending("of the area it leaves")]
    public float LogicEffectRadius => 0;

    [Pending("of the area it leaves")]
    public float LogicEffectDuration => 0;

    [Pending("goes off")]
    public void Explode(Vector3 position, Quaternion rotation, Character? owner) { }

    [Pending("makes or hides the effects")]
    public void Init() { }

    [Pending("takes the ability it belongs to")]
    public void OnSpawn(AbstractAbility? abilityOwner, bool isMissile) { }

    [Pending("hurts nothing but this collider")]
    public void DamageOnlySpecifiedCollider(Collider collider) { }

    [Pending("replaces damage, force and type")]
    public void OverrideDamageParameters(int damage, int force, DamageType damageType) { }

    [Pending("replaces damage, also that to vehicles")]
    public void OverrideDamageParametersExt(int damage, int damageForVehicles) { }

    [Pending("takes a weapon's figures")]
    public void OverrideDamageByMissileWeaponSettings(MissileWeapon.MissileDamageSettings settings) { }
}

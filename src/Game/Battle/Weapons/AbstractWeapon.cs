using KNet;

namespace Game;

/// <summary>
/// Base class of all weapons in a battle: settings by posture, cooldown, ammunition, effects, sounds and replication.
/// Subclasses implement the shot in <see cref="MakeAttack"/>.
/// </summary>
public abstract partial class AbstractWeapon : FastBehaviour
{
    public enum CrosshairVisualType
    {
        Dot,
        MultipleDots,
        FillCircle,
        FillCircle2,
        Angle,
    }

    public SyncData syncData;

    /// <summary>Called at the end of most attacks.</summary>
    public Action? makeAttackAction;

    /// <summary>Buffs that abilities add to this weapon: its hits give them to their targets.</summary>
    public readonly List<AbilityGeneratedBuffInfo> weaponGeneratedBuffs = [];

    [Authored]
    protected WeaponType _type;

    [Authored]
    protected DamageType _damageType;

    [Authored]
    protected bool _isMainWeapon = true;

    [Authored]
    protected bool _canUseAsMeleeWeapon;

    [Authored]
    protected WeaponId _meleeWeaponId;

    /// <summary>Shots per second.</summary>
    [Authored]
    protected float _fireRate = 1;

    /// <summary>Number of rounds in a full clip; -1 for unlimited ammunition.</summary>
    [Authored]
    protected int _clipCapacity = -1;

    [Authored]
    protected float _reloadTime = 1;

    [Authored]
    protected float _manualReloadTime = 1;

    [Authored]
    protected bool _autoReload;

    [Authored]
    protected bool _reloadWithoutAnim;

    [Authored]
    protected bool _isReloadDependsOnLeftCage;

    /// <summary>How long the owner continues to fire at his last target after losing it, in seconds.</summary>
    [Authored]
    protected float _cantStopFireTime;

    [Authored]
    protected bool _ignoreAltitude;

    [Authored]
    protected bool _ignoreAim;

    [Authored]
    protected bool _forceFriendlyFire;

    [Authored]
    protected Explodable? _fireExplosion;

    [Authored]
    protected bool _isFireExplosionInCharacterCoordinates;

    [Authored]
    protected Vector3 _fireExplosionCharacterCoordinates;

    [Authored]
    protected float _fireExplosionDelay;

    [Authored]
    protected float _cameraHeightMultiplier = 1;

    [Authored]
    protected CrosshairVisualType _crosshairType;

    [Authored]
    protected float _defaultCrosshairDistance = 5;

    [Authored]
    protected int _spineBoneIndex = 2;

    [Authored]
    protected bool _usePermanentSettingsCache;

    [Authored]
    protected SceneObject? _settingsRoot;

    [Authored]
    protected AbstractWeaponSettings _characterRunSettings = null!;

    [Authored]
    protected float _runSettingsEnableTime = 0.1f;

    [Authored]
    protected AbstractWeaponSettings _characterStaySettings = null!;

    [Authored]
    protected float _staySettingsEnableTime = 0.1f;

    [Authored]
    protected AbstractWeaponSettings _characterCrouchSettings = null!;

    [Authored]
    protected float _crouchSettingsdEnableTime = 0.1f;

    [Authored]
    protected AbstractWeaponSettings? _characterFireMultSettings;

    [Authored]
    protected float _fireMultSettingsEnableTime = 1;

    [Authored]
    protected float _fireMultSettingsDisableTime = 1;

    [Authored]
    protected SceneObject? _superShotMuzzleFlashTemplate;

    [Authored]
    protected SceneObject? _superShotLocalCharacterMuzzleFlashTemplate;

    [Authored]
    protected AudioClipPlayer? _superShotAudioPlayer;

    [Authored]
    protected SceneObject? _muzzleFlashTemplate;

    [Authored]
    protected SceneObject? _localCharacterMuzzleFlashTemplate;

    [Authored]
    protected SceneObject? _muzzleFlashRoot;

    [Authored]
    protected AudioClipPlayer? _audioPlayer;

    [Authored]
    protected AudioClipPlayer? _reloadPlayer;

    /// <summary>The vibration that the local player feels when this weapon fires.</summary>
    [Authored]
    protected HapticEffect _hapticEffect = HapticEffect.None;

    [Authored]
    protected float _hapticEffectDelay;

    [Authored]
    protected TriggerWeaponShotComponent? _trigger;

    public WeaponType Type => _type;
    public WeaponClass Class { get; set; }
    public virtual DamageType DamageType
    {
        get => _damageType;
        set => _damageType = value;
    }
    public bool IsMainWeapon => _isMainWeapon;
    public bool CanUseAsMeleeWeapon => _canUseAsMeleeWeapon;
    public WeaponId MeleeWeaponId => _meleeWeaponId;
    public float FireRate => _fireRate;
    public int ClipCapacity => _clipCapacity;
    public float ReloadTime => _reloadTime;
    public float ManualReloadTime => _manualReloadTime;
    public bool AutoReload => _autoReload;
    public bool ReloadWithoutAnim => _reloadWithoutAnim;
    public bool IsReloadDependsOnLeftCage => _isReloadDependsOnLeftCage;
    public float CantStopFireTime => _cantStopFireTime;
    public bool IgnoreAltitude => _ignoreAltitude;
    public bool IgnoreAim
    {
        get => _ignoreAim;
        set => _ignoreAim = value;
    }
    public Explodable? FireExplosion => _fireExplosion;
    public CrosshairVisualType CrosshairType => _crosshairType;
    public float DefaultCrosshairDistance => _defaultCrosshairDistance;
    public int SpineBoneIndex => _spineBoneIndex;
    public AbstractWeaponSettings RunSettings => _characterRunSettings;
    public float RunSettingsEnableTime => _runSettingsEnableTime;
    public AbstractWeaponSettings StaySettings => _characterStaySettings;
    public float StaySettingsEnableTime => _staySettingsEnableTime;
    public AbstractWeaponSettings CrouchSettings => _characterCrouchSettings;
    public float CrouchSettingsEnableTime => _crouchSettingsdEnableTime;
    public float FireMultSettingsEnableTime => _fireMultSettingsEnableTime;
    public float FireMultSettingsDisableTime => _fireMultSettingsDisableTime;
    public AudioClipPlayer? ReloadPlayer => _reloadPlayer;
    public TriggerWeaponShotComponent? Trigger => _trigger;
    public NetworkIdentity NetworkIdentity => _networkIdentity ??= Object.Get<NetworkIdentity>()!;
    public AbstractWeapon? MeleeWeapon { get; set; }

    /// <summary>The seat from which a mounted weapon is fired.</summary>
    public MachineGun? Mount { get; set; }

    /// <summary>
    /// The first of the ids reserved for this weapon's missiles. The ids of its melee weapon come before.
    /// </summary>
    protected int FirstReservedId =>
        NetworkIdentity.objectId
        + 1
        + (MeleeWeapon.Exists() ? MeleeWeapon.NetworkIdentity.reservedIdsCount + 1 : 0);

    /// <summary>The battle time of the last attack.</summary>
    public int LastShotTiming { get; set; }
    public AbstractAbility? ParentAbility { get; set; }

    /// <summary>
    /// Time until the next shot is possible, in seconds. Updated by <see cref="UpdateFireCooldown"/>.
    /// </summary>
    public float CurrentFireCooldown { get; private set; }

    public virtual float MissileExplodableRadius => 0;
    public virtual float MissileExplodableForce => 0;
    public virtual float MissileExplodableDamage => 0;
    public virtual float MissileActivationRadius => 0;
    public virtual float MissileExplodableLogicRadius => 0;
    public virtual float MissileExplodableLogicDuration => 0;
    public virtual float MissileGasCloudDuration => 0;
    public virtual float MissileGasCloudRadius => 0;
    public virtual float MissileVehiclesDamage => 0;

    /// <summary>Makes the shot itself. Called by <see cref="Attack"/>.</summary>
    public abstract void MakeAttack(Character owner, int time);

    /// <summary>Replaces the buffs that hits give. Only supported by weapons that shoot bullets.</summary>
    public virtual void SetBuff(BuffId[] buffs) => throw new NotSupportedException();

    public virtual BuffId[] GetUseBuff() => throw new NotSupportedException();

    public virtual bool CheckCanAttack(Character owner) => true;

    /// <summary>Points the weapon at a position.</summary>
    public virtual void Aim(Vector3 point) { }

    public virtual void MakeLaserShot(
        Character owner,
        float laserLength,
        float damageMultiplier,
        float vehicleDamageMultipler,
        bool friendlyFire
    ) { }

    public virtual void ResetAmmo(Character owner) => syncData.clipCapacity = _clipCapacity;

    /// <summary>Called in each physics step in which the owner stands in a gas cloud of his own team.</summary>
    public virtual void OnGasCloudStay() { }

    /// <summary>Makes the weapon's hits give another buff to their targets.</summary>
    public void AddGeneratedBuff(AbilityGeneratedBuffInfo? buff)
    {
        if (buff != null && !weaponGeneratedBuffs.Contains(buff))
            weaponGeneratedBuffs.Add(buff);
    }

    public void RemoveGeneratedBuff(AbilityGeneratedBuffInfo buff) => weaponGeneratedBuffs.Remove(buff);

    public void ClearGenerateBuff() => weaponGeneratedBuffs.Clear();

    public struct SyncData : IRecord
    {
        public const int MAX_CLIP_CAPACITY = 4096;
        public const int MIN_ACCURACY = -300;
        public const int MAX_ACCURACY = 1024;
        public const int MIN_RANGE = 0;
        public const int MAX_RANGE = 1024;

        /// <summary>Rounds left in the clip; -1 for unlimited ammunition.</summary>
        public int clipCapacity;
        public bool superShotActive;
        public bool blockAim;

        // The spread of the last shot. Clients need it to calculate the same bullets.
        public Quaternion fireConeRotation;
        public float horizontalAccuracy;
        public float verticalAccuracy;
        public float range;
        public int lastTimeFired;

        public void List(Fields f)
        {
            const float precision = 0.0099f;
            f.Int(ref clipCapacity, -1, MAX_CLIP_CAPACITY);
            f.Bool(ref superShotActive);
            f.Bool(ref blockAim);
            f.Rotation(ref fireConeRotation, 16, float.PositiveInfinity);
            f.Float(ref horizontalAccuracy, 16, MIN_ACCURACY, MAX_ACCURACY, precision);
            f.Float(ref verticalAccuracy, 16, MIN_ACCURACY, MAX_ACCURACY, precision);
            f.Float(ref range, 16, MIN_RANGE, MAX_RANGE, precision);
            f.Time(ref lastTimeFired, counts: false);
        }
    }
}

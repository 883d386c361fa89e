using KNet;

namespace Game;

/// <summary>
/// Shoots a laser beam from the owner's gun for some seconds. The beam turns with him. He can't use other weapons or
/// abilities meanwhile.
/// </summary>
public sealed class LaserSuperShotAbility : OwnWeaponAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float DamageMult = 1;
        public float VehicleDamageMult = 1;
        public float Duration = 1;
        public float Cooldown = 1;
    }

    private const int LengthVar = 3;

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private float _damageMultiplier = 5;

    [Authored]
    private float _duration = 5;

    [Authored]
    private bool _friendlyFire;

    /// <summary>The model of the beam. Its child "Lazer_Scaled" is stretched to the beam's length.</summary>
    [Authored]
    private SceneObject _laserBeamTemplate = null!;

    [Authored]
    private float _laserLength = 200;

    [Authored]
    private float _rayDamageIntervalSec = 0.1f;

    /// <summary>Variables 0 to 2 are the beam's direction, variable 3 is its length.</summary>
    [Authored]
    private SyncFloatVarComponent _syncFloatsComponent = null!;

    [Authored]
    private float _vehicleDamageMultiplier = 5;

    private SceneObject? _instanceLaserTemplate;
    private SceneObject? _lazerScaled;
    private bool _isShining;

    public override float Duration => _duration;
    protected override float MinRaiseTime => 0.5f;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override void ApplyAbilityUpgradeParameters(AbilityUpgradeData row)
    {
        base.ApplyAbilityUpgradeParameters(row);
        if (row is UpgradeData level)
            (_damageMultiplier, _vehicleDamageMultiplier, _duration) = (
                level.DamageMult,
                level.VehicleDamageMult,
                level.Duration
            );
    }

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        base.OnSpawn(owner, ref freeNetworkId, skins);
        if (NetworkEnviroment.IsServer)
            return;
        _instanceLaserTemplate = SceneObjectUtils.Instantiate(_laserBeamTemplate, null, false);
        _lazerScaled = _instanceLaserTemplate.Find("Lazer_Scaled");
    }

    public override void Use(Character owner, float cooldownMultiplier)
    {
        syncData.currentCount++;
        base.Use(owner, cooldownMultiplier);
    }

    protected override IEnumerator<Wait> Shoot(Character owner, AbstractWeapon weapon)
    {
        if (weapon is not ProjectileWeapon gun)
            yield break;
        double end = Clock.Now + _duration;
        yield return Wait.For(Raise(owner, weapon));
        _isShining = true;
        weapon.syncData.superShotActive = owner.battleLogic.sync.disableAbilitiesAndWeapons = true;
        for (double next = Clock.Now; next < end; )
        {
            UpdateBeam(gun);
            gun.MakeLaserShot(
                owner,
                _syncFloatsComponent.GetValue(LengthVar),
                _damageMultiplier,
                _vehicleDamageMultiplier,
                _friendlyFire
            );
            next += _rayDamageIntervalSec;
            while (Clock.Now < next)
                yield return Wait.Step;
        }
    }

    protected override void Undo(Character owner, AbstractWeapon weapon)
    {
        if (_isShining)
            owner.battleLogic.sync.disableAbilitiesAndWeapons = false;
        _isShining = false;
    }

    public override void UpdateLogic(Character owner)
    {
        base.UpdateLogic(owner);
        if (!syncData.isActive || owner.weapon.sync.currentMainWeapon is not ProjectileWeapon gun)
            return;
        gun.Aim(owner.Object.Position + owner.Object.Forward * 20 + Vector3.UnitY);
        UpdateBeam(gun);
        owner.weapon.UpdateWeaponTransform(owner.weapon.CurrentFireWeapon);
    }

    private void UpdateBeam(ProjectileWeapon gun)
    {
        SceneObject cone = gun.FireCone.Object;
        Vector3 direction = cone.Forward;
        LayerMask walls = DestructionConfig.Instance.LaserWeaponBlockingMask;
        float length = Physics.Ray(cone.Position, direction, _laserLength, walls, false, out Hit hit)
            ? hit.Distance + 1
            : _laserLength;
        _syncFloatsComponent.SetValue(0, direction.X);
        _syncFloatsComponent.SetValue(1, direction.Y);
        _syncFloatsComponent.SetValue(2, direction.Z);
        _syncFloatsComponent.SetValue(LengthVar, length);
    }

    public override void UpdateVisual(Character owner)
    {
        base.UpdateVisual(owner);
        if (!_instanceLaserTemplate.Exists())
            return;
        bool isSeen =
            !owner.IsDead && syncData.isActive && GetWeapon(owner) is { syncData.superShotActive: true };
        _instanceLaserTemplate.IsActive = isSeen;
        if (!isSeen || owner.weapon.sync.currentMainWeapon is not ProjectileWeapon gun)
            return;
        Vector3 direction = new(_syncFloatsComponent.GetValue(0), 0, _syncFloatsComponent.GetValue(2));
        _instanceLaserTemplate.Position = gun.BulletStart.Position;
        if (direction != Vector3.Zero)
            _instanceLaserTemplate.Rotation = Ease.Look(direction, Vector3.UnitY);
        if (_lazerScaled.Exists())
            _lazerScaled.LocalScale = _lazerScaled.LocalScale with
            {
                Z = _syncFloatsComponent.GetValue(LengthVar),
            };
    }
}

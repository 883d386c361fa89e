using KNet;

namespace Game;

/// <summary>
/// A weapon that throws missiles: grenades, rockets, mines. Only the server throws; clients get the missile's position
/// by replication.
/// </summary>
public partial class MissileWeapon : AbstractWeapon
{
    public sealed class GasCloudOverrideData
    {
        public AbilityId GasCloudOverrideAbility;
        public BuffData[] BuffData = [];
        public float GasCloudOverrideDuration;
        public float GasCloudOverrideRadius;
    }

    public sealed class MissileDamageSettings
    {
        public float CastRadius,
            Force,
            Damage,
            ActivationRadius,
            ExplodableLogicRadius,
            ExplodableLogicDuration,
            GasCloudDuration,
            GasCloudRadius,
            VehiclesDamage;
        public int ShotCount;
    }

    [Authored]
    protected AbstractMissile _missileTemplate = null!;

    /// <summary>
    /// If set, missiles are thrown straight ahead. Otherwise each goes in another direction, spread to both sides.
    /// </summary>
    [Authored]
    protected bool _blockRelativeForce = true;

    [Authored]
    protected bool _overrideDamageByMaxOwnerHealth;

    [Authored]
    protected bool _overrideDamageByMissileWeapon;

    [Authored]
    protected float _baseDamageOverrideRatio = 1;

    [Authored]
    protected float _vehicleDamageOverrideRatio = 1;

    /// <summary>The number of directions if missiles are spread.</summary>
    [Authored]
    public int maxShotCount;
    public int missileShotCounter;

    private GasCloudOverrideData? _gasCloudOverrideData;
    private float? _overrideGrenadeDelayTo;
    private MissileDamageSettings? missileDamageSettings;

    /// <summary>Where the next missile will be planted, and the object there.</summary>
    private Hit? connectionCast;

    /// <summary>That place relative to the object's body, if it has one.</summary>
    private Vector3 _attachPosition;
    private Quaternion _rotation = Quaternion.Identity;

    public event Action<AbstractMissile>? OnThrow;

    public override DamageType DamageType => _missileTemplate.Explodable.DamageType;
    public override float MissileExplodableRadius => GetDamageSettings().CastRadius;
    public override float MissileExplodableForce => GetDamageSettings().Force;
    public override float MissileExplodableDamage => GetDamageSettings().Damage;
    public override float MissileActivationRadius => GetDamageSettings().ActivationRadius;
    public override float MissileExplodableLogicRadius => GetDamageSettings().ExplodableLogicRadius;
    public override float MissileExplodableLogicDuration => GetDamageSettings().ExplodableLogicDuration;
    public override float MissileGasCloudDuration => GetDamageSettings().GasCloudDuration;
    public override float MissileGasCloudRadius => GetDamageSettings().GasCloudRadius;
    public override float MissileVehiclesDamage => GetDamageSettings().VehiclesDamage;

    public override void OnSpawn(
        Character owner,
        AbstractAbility? abilityOwner,
        WeaponData? data,
        int upgradeLevel,
        bool attached
    )
    {
        base.OnSpawn(owner, abilityOwner, data, upgradeLevel, attached);
        SetupMissileWeapon(owner, abilityOwner);
    }

    public override void ResetAmmo(Character owner)
    {
        base.ResetAmmo(owner);
        // The owner may have died before the throw.
        connectionCast = null;
    }

    public override void MakeAttack(Character owner, int time)
    {
        if (NetworkEnviroment.IsClient)
            return;
        if (GetSettings(owner) is MissileWeaponSettings settings)
            owner.Run(
                Throw(owner, settings, null, settings.delay * owner.weapon.GetMustUseWeaponRemainingShots())
            );
        else
            Logger.LogError("Before throw missile create settings!");
        makeAttackAction?.Invoke();
    }

    /// <summary>
    /// Throws one missile after a delay. The settings are read before, because their object is reused meanwhile.
    /// </summary>
    protected virtual IEnumerator<Wait> Throw(
        Character owner,
        MissileWeaponSettings settings,
        SceneObject? transformOverride,
        float delay
    )
    {
        (Vector3 start, Vector3 force) = (settings.throwStartPoint, settings.throwForce);
        if (settings.delay > 0)
            yield return Wait.Seconds(delay);
        if (!owner.IsDead && GetNextMissile() is { } missile)
        {
            missile.SetOwner(owner);
            if (_gasCloudOverrideData != null)
                missile.gasCloudDataOverride = _gasCloudOverrideData;
            missile.Object.IsActive = true;
            Prepare(missile, owner);
            if (connectionCast is { } hit)
                Plant(missile, hit);
            else
                Launch(missile, owner, transformOverride, start, force);
            OnThrow?.Invoke(missile);
        }
        connectionCast = null;
    }

    /// <summary>Resets a missile, and applies the owner and this weapon's settings.</summary>
    protected void Prepare(AbstractMissile missile, Character owner)
    {
        missile.Init();
        missile.Teleport();
        if (_overrideGrenadeDelayTo is { } fuse && missile is Grenade grenade)
            grenade.ActivationTime = fuse;
        if (_overrideDamageByMaxOwnerHealth)
        {
            int health = owner.Health.GetMaxValue();
            missile.Explodable.OverrideDamageParametersExt(
                (int)(_baseDamageOverrideRatio * health),
                (int)(_vehicleDamageOverrideRatio * health)
            );
        }
        if (_overrideDamageByMissileWeapon)
            missile.Explodable.OverrideDamageByMissileWeaponSettings(GetDamageSettings());
        SetImpactDealer(missile, owner);
    }

    /// <summary>If the missile itself hits somebody, the thrower counts as the attacker.</summary>
    protected void SetImpactDealer(AbstractMissile missile, Character owner)
    {
        if (missile.Body?.Object.Get<RigidbodyMaterial>() is { } material)
            material.ImpactDealer = new(owner, null, DamageType);
    }

    private void Launch(
        AbstractMissile missile,
        Character owner,
        SceneObject? from,
        Vector3 start,
        Vector3 force
    )
    {
        missile.Body!.IsKinematic = false;
        missile.Object.Position = from?.Position ?? GetStart(owner, start);
        missile.Object.Rotation = (from ?? owner.Object).Rotation;
        Vector3 push = owner.Object.DirectionToWorld(force);
        if (!_blockRelativeForce)
        {
            float angle = (float)GetAngleToPart(force.Y, maxShotCount, missileShotCounter, 15);
            push = Vector3.Transform(push, Ease.FromAngles(0, angle, 0));
            missileShotCounter = missileShotCounter < maxShotCount - 1 ? missileShotCounter + 1 : 0;
        }
        missile.Body.Push(push, PushKind.Force);
    }

    /// <summary>
    /// Where a missile starts. If a wall is between the owner and that place, it starts at the owner, so that it hits the
    /// wall instead of appearing behind it.
    /// </summary>
    protected static Vector3 GetStart(Character owner, Vector3 offset)
    {
        Vector3 start = owner.Object.ToWorld(offset),
            body = owner.Object.ToWorld(offset with { Z = 0 });
        LayerMask walls = GameplayConfig.Instance.characterControllerCastLayer;
        return Physics.Line(body, start, walls, false, out _) ? body : start;
    }

    private void Plant(AbstractMissile missile, in Hit hit)
    {
        // The object may have moved or disappeared since the place was chosen.
        missile.Object.Position = hit.Body.OrNull() is { } ground
            ? ground.Object.ToWorld(_attachPosition)
            : hit.Point;
        missile.Object.Rotation = _rotation;
        missile.Plant(hit.Collider);
    }

    /// <summary>The direction of one throw if missiles are spread, in degrees from straight ahead.</summary>
    public static double GetAngleToPart(float vectorY, int part, int counter, float angle)
    {
        if (part < 2)
            return 0;
        double side = Math.Sin(double.DegreesToRadians(angle)) * (1 - 2.0 * counter / (part - 1));
        return double.RadiansToDegrees(Math.Asin(Math.Sin(side)));
    }

    /// <summary>Makes the next throw plant its missile at the position of <paramref name="hit"/>.</summary>
    public void SetupMissilePlantPoint(Character owner, in Hit hit)
    {
        connectionCast = hit;
        _attachPosition = hit.Body?.Object.ToLocal(hit.Point) ?? default;
        Vector3 forward = owner.Object.Forward;
        const float facing = -0.5f; // 120 degrees
        if (Vector3.Dot(forward, hit.Normal) > facing)
        {
            _rotation = Ease.Look(OnPlane(forward, hit.Normal), hit.Normal);
            return;
        }
        Vector3 turn = (GetSettings(owner) as MissileWeaponSettings)?.throwStartRotation ?? default;
        _rotation =
            Ease.Look(hit.Normal, OnPlane(Vector3.UnitY, hit.Normal))
            * Ease.FromAngles(turn.X, turn.Y, turn.Z);

        static Vector3 OnPlane(Vector3 v, Vector3 normal) => v - normal * Vector3.Dot(v, normal);
    }

    public void SetOverrideGrenadeActivationTime(float delay) => _overrideGrenadeDelayTo = delay;

    public void SetOverrideGasCloud(AbilityId ability, BuffData[] buffData, float duration, float radius) =>
        _gasCloudOverrideData = new()
        {
            GasCloudOverrideAbility = ability,
            BuffData = buffData,
            GasCloudOverrideDuration = duration,
            GasCloudOverrideRadius = radius,
        };

    /// <summary>The settings of the missile that content assigns to this weapon.</summary>
    public MissileDamageSettings GetDefaultDamageSettings()
    {
        AbstractMissile template = _missileTemplate;
        return new()
        {
            CastRadius = template.Explodable.CastRadius,
            Force = template.Explodable.Force,
            Damage = template.Explodable.Damage,
            VehiclesDamage = template.Explodable.DamageForVehicles,
            ActivationRadius = template.ActivationRadius,
            ExplodableLogicRadius = template.ExplodableLogicRadius,
            ExplodableLogicDuration = template.ExplodableLogicDuration,
            GasCloudDuration = template.GasCloudDuration,
            GasCloudRadius = template.GasCloudRadius,
            ShotCount = template.ShotCount,
        };
    }

    /// <summary>The current settings: those of an ability, or else the default ones.</summary>
    public MissileDamageSettings GetDamageSettings() => missileDamageSettings ??= GetDefaultDamageSettings();

    /// <summary>Replaces the settings for all following throws.</summary>
    public void OverrideDamageSettings(MissileDamageSettings settings)
    {
        missileDamageSettings = settings;
        _overrideDamageByMissileWeapon = true;
    }
}

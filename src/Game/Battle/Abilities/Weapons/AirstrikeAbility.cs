/*
 * OnSpawn creates two weapons, one that throws the marker and one that drops the bombs. Use
 * configures the second from the current level, makes the owner use the first and, after a delay,
 * calls Strike. The throw event sets _isMarked, without which Strike drops nothing. If the owner
 * dies during the delay, the strike comes at once. Clients start neither the coroutine nor the
 * strike on death.
 */
using KNet;

namespace Game;

/// <summary>Throws a marker. After a delay, bombs fall around it.</summary>
public sealed class AirstrikeAbility : AbstractAbility
{
    public sealed class UpgradeData : AbilityUpgradeData
    {
        public float Cooldown = 1;
        public float Damage = 100;
        public float Radius = 1;
        public int RocketCount = 1;
        public float StrikeRadius = 10;
        public float VehiclesDamage = 100;
    }

    [Authored]
    public UpgradeData[] AbilityUpgrades = [];

    [Authored]
    private float _delayToShot = 2;

    [Authored]
    private float _activationAngle = 75;

    [Authored]
    private int _fireRate = 1;

    [Authored]
    private float _maxUseDistance = 30;

    [Authored]
    private float _minUseRadius = 5;

    [Authored]
    private float _useProbability = 0.3f;

    /// <summary>The weapon that throws the marker.</summary>
    [Authored]
    private WeaponId _weaponId;

    /// <summary>The weapon that drops the bombs.</summary>
    [Authored]
    private WeaponId _weaponId2;

    private MissileWeapon? _weaponInstance;
    private AirStrikeMarkerWeapon? _weaponInstance2;
    /// <summary>
    /// True from the throw of a marker until the next Strike, which consumes it.
    /// </summary>
    private bool _isMarked;

    public override IReadOnlyList<AbilityUpgradeData> GetAbilityUpgrades() => Grow(ref AbilityUpgrades);

    public override DamageType DamageType => WeaponTemplate?.DamageType ?? DamageType.None;
    public override AbstractWeapon? WeaponTemplate => GameDataConfig.Instance.GetWeapon(_weaponId)?.asset;

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        _weaponInstance = SpawnWeapon<MissileWeapon>(owner, _weaponId, ref freeNetworkId, skins);
        _weaponInstance2 = SpawnWeapon<AirStrikeMarkerWeapon>(owner, _weaponId2, ref freeNetworkId, skins);
        _weaponInstance?.OnThrow += _ => _isMarked = true;
        owner.Health.onDeath += _ =>
        {
            if (!syncData.isActive || NetworkEnviroment.IsClient)
                return;
            // Ends the use and strikes immediately instead of waiting for the delay. If the
            // coroutine still reaches its own Strike, _isMarked is already false and no second
            // salvo falls.
            syncData.isActive = false;
            Strike(owner);
        };
    }

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        CanUse(owner)
        && BotUtil.WantsToShoot(owner, _useProbability, _minUseRadius, _maxUseDistance, _activationAngle);

    public override void Use(Character owner, float cooldownMultiplier)
    {
        base.Use(owner, cooldownMultiplier);
        if (!NetworkEnviroment.IsClient)
            Run(CallStrike(owner));
    }

    private IEnumerator<Wait> CallStrike(Character owner)
    {
        // Applied on each use and before the marker is thrown, so the bombs follow the current
        // level. Settings not named here keep the weapon's defaults. Without a level or a weapon,
        // nothing is overridden, but the marker is still thrown.
        if (_weaponInstance2.Exists() && GetCurrentAbilityUpgrade(AbilityUpgrades) is { } level)
        {
            MissileWeapon.MissileDamageSettings settings = _weaponInstance2.GetDefaultDamageSettings();
            settings.Damage = level.Damage;
            settings.CastRadius = level.Radius;
            settings.VehiclesDamage = level.VehiclesDamage;
            settings.ShotCount = level.RocketCount;
            _weaponInstance2.OverrideDamageSettings(settings);
            _weaponInstance2.RadiusStrike = level.StrikeRadius;
        }
        syncData.isActive = true;
        // A _fireRate of zero or less is passed as 1.
        owner.weapon.SetMustUseWeapon(_weaponInstance, true, Math.Max(1, _fireRate), false);
        // Counts from the use, not from the throw. With a delay of 2 seconds and a marker thrown
        // after 0.5, the bombs come 1.5 seconds after the throw. A marker thrown later than the
        // delay misses this Strike.
        yield return Wait.Seconds(_delayToShot);
        Strike(owner);
        syncData.isActive = false;
    }

    /// <summary>
    /// Drops the bombs if the marker was thrown. Otherwise they would fall on the marker of the last use.
    /// </summary>
    private void Strike(Character owner)
    {
        if (_isMarked)
            _weaponInstance2.OrNull()?.MakeAttack(owner, NetworkEnviroment.TimeManager.CurrentTime);
        // Reset even if nothing was dropped, so each throw allows one strike at most.
        _isMarked = false;
    }

    public override void ResetAmmo(Character owner)
    {
        base.ResetAmmo(owner);
        _weaponInstance.OrNull()?.ResetAmmo(owner);
        _weaponInstance2.OrNull()?.ResetAmmo(owner);
    }

    protected override void OnEnabled() => SetWeaponsActive(true);

    protected override void OnDisabled() => SetWeaponsActive(false);

    /// <summary>
    /// Passes the ability's enabled state on to both weapon objects. Either may be missing, so each
    /// is checked.
    /// </summary>
    private void SetWeaponsActive(bool isActive)
    {
        if (_weaponInstance.Exists())
            _weaponInstance.Object.IsActive = isActive;
        if (_weaponInstance2.Exists())
            _weaponInstance2.Object.IsActive = isActive;
    }
}

using KNet;

namespace Game;

/// <summary>Fires some shots with a weapon that belongs to the ability.</summary>
public class UseWeaponAbility : AbstractAbility
{
    [Authored]
    protected WeaponId _weaponId;

    [Authored]
    protected float _usePropability = 0.3f;

    /// <summary>Bots use the ability if an enemy is at most this many degrees to the left or right.</summary>
    [Authored]
    protected float _activationAngle = 75;

    [Authored]
    protected float _minUseRadius = 5;

    [Authored]
    protected float _maxUseDistance = 30;

    /// <summary>The number of shots per use.</summary>
    [Authored]
    protected int _fireRate = 1;

    protected AbstractWeapon? _weaponInstance;

    protected virtual int Shots => _fireRate;
    public override DamageType DamageType => WeaponTemplate?.DamageType ?? DamageType.None;
    public override AbstractWeapon? WeaponTemplate => GameDataConfig.Instance.GetWeapon(_weaponId)?.asset;
    public override float Duration => (WeaponTemplate as GasEmitterWeapon)?.Duration ?? 0;

    public override bool CanUse(Character owner) =>
        base.CanUse(owner)
        && owner.CurrentControllable == null
        && _weaponInstance.OrNull()?.CanAttack(owner) == true;

    public override void OnSpawn(Character owner, ref int freeNetworkId, List<SceneObject> skins)
    {
        _weaponInstance = SpawnWeapon(owner, _weaponId, ref freeNetworkId, skins);
        _fireRate = Math.Max(1, _fireRate);
    }

    public override bool ShouldBeUsedByAI(Character owner, AITarget? attackTarget) =>
        CanUse(owner)
        && BotUtil.WantsToShoot(owner, _usePropability, _minUseRadius, _maxUseDistance, _activationAngle);

    public override void UpdateLogic(Character owner)
    {
        base.UpdateLogic(owner);
        if (!NetworkEnviroment.IsClient)
            syncData.isActive = _weaponInstance.Exists() && owner.weapon.MustUseWeapon == _weaponInstance;
    }

    public override void Use(Character owner, float cooldownMultiplier)
    {
        Prepare(owner);
        base.Use(owner, cooldownMultiplier);
        owner.weapon.SetMustUseWeapon(_weaponInstance, true, Shots, false);
        syncData.isActive = true;
    }

    /// <summary>Sets the weapon's parameters for the owner's level before it is used.</summary>
    protected virtual void Prepare(Character owner) { }

    /// <summary>The ability's weapon, if it throws missiles. Otherwise logs an error and returns null.</summary>
    protected MissileWeapon? GetMissileWeapon(string kind)
    {
        if (_weaponInstance is not MissileWeapon)
            Logger.LogError(
                $"{kind} ability - weapon instance is {(_weaponInstance.Exists() ? "not missile weapon" : "null")}!"
            );
        return _weaponInstance as MissileWeapon;
    }

    public override void ResetAmmo(Character owner)
    {
        base.ResetAmmo(owner);
        _weaponInstance.OrNull()?.ResetAmmo(owner);
    }

    protected override void OnEnabled()
    {
        if (_weaponInstance.Exists())
            _weaponInstance.Object.IsActive = true;
    }

    protected override void OnDisabled()
    {
        if (_weaponInstance.Exists())
            _weaponInstance.Object.IsActive = false;
    }
}

/*
 * Use starts StayHidden, which hides the owner, brings the chosen weapon into his hands and waits
 * for the time limit. Meanwhile UpdateLogic publishes whether the aim is complete, which enables
 * the button, and UseSuperShot starts Shoot for the single strong shot. The time limit, the shot,
 * damage and disabling all lead to DropAbility, which restores the weapon, its damage and the
 * owner's state. Clients only read the synced state.
 */
using KNet;

namespace Game;

/// <summary>
/// Makes its owner invisible and gives him one aimed shot with very high damage. The shot ends the invisibility, and so
/// does damage to him.
/// </summary>
public sealed class InvisibilitySuperShotAbility : StealthAbility
{
    /// <summary>The factor on the weapon's spread during the aimed shot.</summary>
    private const float AimedSpread = 0.1f;

    [Authored]
    private Sprite? _superShotUseIcon;

    [Authored]
    private float _invisibilityTimeSec = 10;

    /// <summary>Variable 0 tells whether the weapon is fully aimed at a target.</summary>
    [Authored]
    private SyncBoolVarComponent _syncSuperShotBool = null!;

    [Authored]
    private bool _useSecondaryWeapon;

    [Authored]
    private int _weaponDamage = 2500;

    private bool _runningSuperShot;
    /// <summary>
    /// Set if NextWeapon wasn't the ability's weapon at the start. DropAbility then requests a
    /// weapon change at the end.
    /// </summary>
    private bool _weaponChanged;
    private AbstractWeapon? _weapon;
    /// <summary>
    /// The gun and the damage it had before the shot. Null means there is nothing to restore.
    /// </summary>
    private (ProjectileWeapon Gun, DamageSettings Damage)? _usual;

    public override float Duration => _invisibilityTimeSec;
    public override bool ShouldShowSuperShotButton => syncData.isActive && !_runningSuperShot;
    public override bool IsSuperShotButtonDisabled => !_syncSuperShotBool.GetValue(0);

    public override Sprite? GetSuperShotButtonIcon() => _superShotUseIcon;

    public override bool CanUse(Character owner) => base.CanUse(owner) && IsFree(owner);

    public override void Use(Character owner, float cooldownMultiplier)
    {
        // A second use would start another coroutine on the same fields and overwrite what the
        // first must restore.
        if (syncData.isActive)
            return;
        base.Use(owner, cooldownMultiplier);
        if (!NetworkEnviroment.IsClient)
            Run(StayHidden(owner));
    }

    private IEnumerator<Wait> StayHidden(Character owner)
    {
        syncData.isActive = true;
        _runningSuperShot = false;
        Hide(owner);
        owner.battleLogic.sync.enableAimWhenWeaponsAreDisabled = true;
        _weapon = _useSecondaryWeapon ? owner.weapon.SecondaryWeapon : owner.weapon.PrimaryWeapon;
        if (_weapon.Exists())
            _weapon.syncData.superShotActive = true;
        // If the owner has just requested a switch himself, it follows after the ability.
        _weaponChanged = owner.weapon.NextWeapon != _weapon;
        owner.weapon.ShouldChangeWeapon = false;
        // Repeats the request each frame until the weapon is in hand, but gives up after 3 seconds
        // so the ability can't hang here. If the weapon is already active, the loop is skipped and
        // no change is requested.
        for (float left = 3; left > 0 && owner.weapon.ActiveWeapon != _weapon; left -= Clock.Delta)
        {
            owner.weapon.ShouldChangeWeapon = true;
            yield return Wait.Frame;
        }
        // The time limit counts from here, after the weapon change. With the default of 10 seconds
        // and a change that takes 2, the owner can stay hidden for 12.
        double end = Clock.Now + _invisibilityTimeSec;
        while (syncData.isActive && Clock.Now < end)
            yield return Wait.Frame;
        DropAbility();
    }

    public override void UpdateLogic(Character owner)
    {
        base.UpdateLogic(owner);
        if (NetworkEnviroment.IsClient || !syncData.isActive)
            return;
        ref CharacterLogic.AimLogic.SyncData aim = ref owner.aim.sync;
        _syncSuperShotBool.SetValue(0, aim.aimTarget.Exists() && aim.aimProgress >= 1);
        // Left alone once the shot has begun, so that aiming no longer changes the lock.
        if (!_runningSuperShot)
            owner.weapon._lockWeaponIfReadyToShoot = aim.aimTarget.Exists();
    }

    public override void UseSuperShot(Character owner)
    {
        if (
            !NetworkEnviroment.IsClient
            && syncData.isActive
            && !_runningSuperShot
            && owner.aim.sync.aimTarget.Exists()
        )
            Run(Shoot(owner));
    }

    private IEnumerator<Wait> Shoot(Character owner)
    {
        _runningSuperShot = true;
        owner.weapon.SetMustUseWeapon(_weapon, true, 1, false);
        owner.weapon.ResetWeaponParametersForMustUseWeapon(true);
        if (_weapon is ProjectileWeapon gun)
        {
            // Must be read before the override below, or the raised damage would be kept as the
            // usual one.
            _usual = (gun, gun.GetDamageSettings());
            DamageSettings.Value damage = new() { value = _weaponDamage };
            gun.SetDamageSettings(
                new()
                {
                    defaultDamage = damage,
                    carDamage = damage,
                    zombieDamage = damage,
                }
            );
        }
        // With the usual spread, the only shot would often miss.
        owner.modificators.accuracyMultMod.Multiply(this, AimedSpread);
        // The spread factor applies only during this call. It is dropped right after, so later
        // shots have the usual spread.
        owner.weapon.SuperShotAimedAttack();
        owner.modificators.accuracyMultMod.DropMultiply(this);
        // Keeps the raised damage and the forced weapon for a quarter of a second before
        // DropAbility resets them.
        yield return Wait.Seconds(0.25f);
        DropAbility();
    }

    protected override void DropAbility()
    {
        // Several paths can end the same use, for example Shoot and then the loop in StayHidden.
        // The first call clears isActive, so later ones return here and don't restart the cooldown
        // again.
        if (NetworkEnviroment.IsClient || !syncData.isActive || _hiddenOwner is not { } owner)
            return;
        // Restores the weapon's usual damage, even if the ability was interrupted.
        if (_usual is { } usual)
            usual.Gun.SetDamageSettings(usual.Damage);
        _usual = null;
        RestartCooldown();
        syncData.isActive = _runningSuperShot = false;
        _syncSuperShotBool.SetValue(0, false);
        if (_weapon.Exists())
            _weapon.syncData.superShotActive = false;
        owner.weapon._lockWeaponIfReadyToShoot = false;
        owner.weapon.SetMustUseWeapon(null, false, 0, false);
        owner.weapon.ResetWeaponParametersForMustUseWeapon(false);
        owner.battleLogic.sync.enableAimWhenWeaponsAreDisabled = false;
        // Changes back only if the owner is alive and still holds the ability's weapon, so a
        // change that has already happened isn't reversed.
        if (_weaponChanged && !owner.IsDead && owner.weapon.ActiveWeapon == _weapon)
            owner.weapon.ShouldChangeWeapon = true;
        Show();
    }
}

namespace Game;

/// <summary>Fires one shot with more damage at the target, or straight ahead if there is none.</summary>
public class SuperShotAbility : OwnWeaponAbility
{
    /// <summary>
    /// How long <c>superShotActive</c> stays set after the shot, in seconds. Clients need it to show the shot
    /// correctly.
    /// </summary>
    private const float StateTail = 0.1f;

    [Authored]
    private float _damageMultiplier = 2;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        // The ability doesn't use up charges: only the cooldown limits it.
        syncData.currentCount++;
        base.Use(owner, cooldownMultiplier);
    }

    protected override IEnumerator<Wait> Shoot(Character owner, AbstractWeapon weapon)
    {
        weapon.syncData.superShotActive = true;
        if (!owner.weapon.IsThereTargetForAttack())
        {
            owner.weapon.SetMustUseWeapon(weapon, false, 0, false);
            yield return Wait.For(Raise(owner, weapon));
            owner.weapon.SetAimFactorOverride(0, false);
        }
        owner.weapon.SetMustUseWeapon(weapon, true, 1, true);
        owner.weapon.ResetWeaponParametersForMustUseWeapon(true);
        MultiplyDamage(owner, _damageMultiplier);
        const float longest = 3;
        for (
            float time = 0;
            time < longest && owner.weapon.GetMustUseWeaponRemainingShots() > 0;
            time += Clock.Delta
        )
            yield return Wait.Step;
        owner.modificators.bulletDamageMultMod.DropAllMods(this);
        yield return Wait.Seconds(StateTail);
    }

    protected override void Undo(Character owner, AbstractWeapon weapon)
    {
        owner.weapon.SetMustUseWeapon(null, false, 0, false);
        owner.weapon.ResetWeaponParametersForMustUseWeapon(false);
    }
}

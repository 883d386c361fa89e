namespace Game;

/// <summary>One shot that counts for more, at whom the owner aims at or straight ahead.</summary>
public class SuperShotAbility : OwnWeaponAbility
{
    /// <summary>Seconds that the weapon's state outlasts the shot: clients draw the shot by that state.</summary>
    private const float StateTail = 0.1f;

    [Authored]
    private float _damageMultiplier = 2;

    public override void Use(Character owner, float cooldownMultiplier)
    {
        // Only the cooldown limits it.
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

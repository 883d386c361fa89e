/*
 * Passes each overridden call on to the weapons in _weapons, in array order and with the same
 * arguments. None of the overrides calls its base method, so they leave the proxy's own inherited
 * state alone. CheckCanAttack answers for the group, while Attack decides for each weapon.
 */
namespace Game;

/// <summary>Combines several weapons, which are used as if they were one.</summary>
public sealed class ProxyWeapon : SpecialWeapon
{
    [Authored]
    private AbstractWeapon[] _weapons = [];

    public AbstractWeapon[] Weapons => _weapons;

    public override void SetupWeapon(WeaponId id)
    {
        foreach (AbstractWeapon weapon in _weapons)
            weapon.SetupWeapon(id);
    }

    public override void OnSpawn(
        Character owner,
        AbstractAbility? abilityOwner,
        WeaponData? data,
        int upgradeLevel,
        bool attached
    )
    {
        foreach (AbstractWeapon weapon in _weapons)
            weapon.OnSpawn(owner, abilityOwner, data, upgradeLevel, attached);
    }

    public override void UpdateViewCones(Character owner, AbstractWeaponSettings settings)
    {
        foreach (AbstractWeapon weapon in _weapons)
            weapon.UpdateViewCones(owner, settings);
    }

    public override void UpdateFireCooldown()
    {
        foreach (AbstractWeapon weapon in _weapons)
            weapon.UpdateFireCooldown();
    }

    public override void ResetAmmo(Character owner)
    {
        foreach (AbstractWeapon weapon in _weapons)
            weapon.ResetAmmo(owner);
    }

    /// <summary>
    /// One ready weapon is enough: if the first can't attack but the second can, the result is
    /// true. An empty array gives false.
    /// </summary>
    public override bool CheckCanAttack(Character owner)
    {
        foreach (AbstractWeapon weapon in _weapons)
            if (weapon.CheckCanAttack(owner))
                return true;
        return false;
    }

    public override void Aim(Vector3 point)
    {
        foreach (AbstractWeapon weapon in _weapons)
            weapon.Aim(point);
    }

    /// <summary>Fires all weapons whose cooldown and ammunition allow it.</summary>
    public override void Attack(Character owner, int time)
    {
        // Asked for each weapon, because CheckCanAttack only tells that at least one is ready. The
        // others are skipped this time.
        foreach (AbstractWeapon weapon in _weapons)
            if (weapon.CanAttack(owner))
                weapon.Attack(owner, time);
    }

    /// <summary>
    /// Unlike Attack, this doesn't ask CanAttack, so weapons that aren't ready are called too.
    /// </summary>
    public override void MakeAttack(Character owner, int time)
    {
        foreach (AbstractWeapon weapon in _weapons)
            weapon.MakeAttack(owner, time);
    }
}

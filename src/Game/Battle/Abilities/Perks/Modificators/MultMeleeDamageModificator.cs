/*
 * Stores the factor in the melee damage stat with this modificator as its key, and drops it by the
 * same key on revert. The default of 1 leaves the damage unchanged.
 */
namespace Game;

/// <summary>Multiplies the damage of the character's melee attacks.</summary>
public sealed class MultMeleeDamageModificator : AbstractModificator
{
    [Authored]
    private float _damageMult = 1;

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => true;

    public override void Modify(Character character) =>
        character.modificators.meleeWeaponDamageMultMod.Multiply(this, _damageMult);

    public override void RevertModifications(Character character) =>
        character.modificators.meleeWeaponDamageMultMod.DropMultiply(this);
}

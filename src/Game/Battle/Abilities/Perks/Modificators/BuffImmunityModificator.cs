/*
 * Sets the entry of one buff family in the character's permanent immunities, and clears it on
 * revert. The entry is a plain flag, so repeated activation changes nothing and one revert clears
 * it.
 */
namespace Game;

/// <summary>Makes the character immune to one family of buffs.</summary>
public sealed class BuffImmunityModificator : AbstractModificator
{
    [Authored]
    private BuffData.Family _buffFamily;

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => true;

    public override void Modify(Character character) =>
        character.modificators.permanentBuffImmunity[_buffFamily] = true;

    public override void RevertModifications(Character character) =>
        character.modificators.permanentBuffImmunity[_buffFamily] = false;
}

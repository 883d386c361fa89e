namespace Game;

/// <summary>No buff of a family has any hold.</summary>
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

namespace Game;

/// <summary>A factor on one stat. Its owner is the key, so a second activation changes nothing.</summary>
public abstract class FactorModificator : AbstractModificator
{
    [Authored]
    protected float _mult = 1;

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => true;

    protected abstract ModifiedValue? GetStat(ModificatorsLogic stats);

    public override void Modify(Character character) =>
        GetStat(character.modificators)?.Multiply(this, _mult);

    public override void RevertModifications(Character character) =>
        GetStat(character.modificators)?.DropMultiply(this);
}

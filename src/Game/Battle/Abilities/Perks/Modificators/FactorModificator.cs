namespace Game;

/// <summary>
/// Multiplies one stat by a factor. The stat stores factors by modificator, so a second activation has no further
/// effect.
/// </summary>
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

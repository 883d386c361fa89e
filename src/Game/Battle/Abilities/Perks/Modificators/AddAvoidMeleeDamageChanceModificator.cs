namespace Game;

/// <summary>Gives a chance that a melee attack on this character misses.</summary>
public sealed class AddAvoidMeleeDamageChanceModificator : AbstractModificator
{
    [Authored]
    private float _add;

    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => true;

    public override void Modify(Character character) =>
        character.modificators.avoidMeleeDamageChanceMod.Add(this, _add);

    public override void RevertModifications(Character character) =>
        character.modificators.avoidMeleeDamageChanceMod.DropAdd(this);
}

/*
 * Leaves the formula to GetHealth and writes its result as both the maximum and the current
 * health, except where IsClientBehaviour holds. The earlier maximum isn't stored, so reverting
 * throws.
 */
namespace Game;

/// <summary>Changes maximum health, and heals the character completely. Can't be reverted.</summary>
public abstract class HealthModificator : AbstractModificator
{
    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => false;

    protected abstract int GetHealth(int value);

    public override void Modify(Character character)
    {
        if (IsClientBehaviour(character))
            return;
        int health = GetHealth(character.Health.GetValue());
        character.Health.SetMaxValue(health);
        character.Health.SetValue(health, ImpactDealer.empty);
    }

    public override void RevertModifications(Character character) => throw new NotSupportedException();
}

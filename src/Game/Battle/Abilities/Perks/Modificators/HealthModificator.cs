namespace Game;

/// <summary>Another maximum from the start on. Nobody takes it back.</summary>
public abstract class HealthModificator : AbstractModificator
{
    public override bool SupportsMultipleActivations => true;
    public override bool SupportsRevert => false;

    protected abstract int GetHealth(int value);

    public override void Modify(Character character)
    {
        if (IsFollower(character))
            return;
        int health = GetHealth(character.Health.GetValue());
        character.Health.SetMaxValue(health);
        character.Health.SetValue(health, ImpactDealer.empty);
    }

    public override void RevertModifications(Character character) => throw new NotSupportedException();
}

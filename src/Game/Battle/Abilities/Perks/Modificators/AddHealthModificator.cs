namespace Game;

/// <summary>Adds a fixed amount to maximum health.</summary>
public sealed class AddHealthModificator : HealthModificator
{
    [Authored]
    private int _add;

    protected override int GetHealth(int value) => value + _add;
}

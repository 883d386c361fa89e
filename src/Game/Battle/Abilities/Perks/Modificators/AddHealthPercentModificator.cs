namespace Game;

/// <summary>Increases maximum health by a percentage.</summary>
public sealed class AddHealthPercentModificator : HealthModificator
{
    [Authored]
    private int _addPercent;

    protected override int GetHealth(int value) => value + (value * _addPercent + 99) / 100;
}

namespace Game;

/// <summary>Some percent more health.</summary>
public sealed class AddHealthPercentModificator : HealthModificator
{
    [Authored]
    private int _addPercent;

    protected override int GetHealth(int value) => value + (value * _addPercent + 99) / 100;
}

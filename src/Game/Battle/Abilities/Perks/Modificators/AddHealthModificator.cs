namespace Game;

/// <summary>Some more health.</summary>
public sealed class AddHealthModificator : HealthModificator
{
    [Authored]
    private int _add;

    protected override int GetHealth(int value) => value + _add;
}

namespace Game;

/// <summary>A factor on health.</summary>
public sealed class MultHealthModificator : HealthModificator
{
    [Authored]
    private float _mult = 1;

    // It would grow with each activation.
    public override bool SupportsMultipleActivations => false;

    protected override int GetHealth(int value) => (int)MathF.Ceiling(_mult * value);
}

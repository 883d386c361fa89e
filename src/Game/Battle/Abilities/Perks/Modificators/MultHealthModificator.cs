namespace Game;

/// <summary>Multiplies maximum health.</summary>
public sealed class MultHealthModificator : HealthModificator
{
    [Authored]
    private float _mult = 1;

    // Each activation would multiply the health again.
    public override bool SupportsMultipleActivations => false;

    protected override int GetHealth(int value) => (int)MathF.Ceiling(_mult * value);
}

namespace Game;

/// <summary>Changes one character when activated, and where it can, takes that back.</summary>
public abstract class AbstractModificator : Asset
{
    public abstract void Modify(Character character);

    public abstract void RevertModifications(Character character);

    public abstract bool SupportsMultipleActivations { get; }
    public abstract bool SupportsRevert { get; }
}

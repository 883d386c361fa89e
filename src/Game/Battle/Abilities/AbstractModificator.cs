namespace Game;

/// <summary>A change of a character's statistics that can be taken back.</summary>
public abstract class AbstractModificator
{
    public abstract void RevertModifications(Character character);
}

namespace Game;

/// <summary>Identifies the chest that a model shows.</summary>
public sealed class ChestConfig : Component
{
    [Authored]
    public KitData.ChestVisualType ChestType;
}

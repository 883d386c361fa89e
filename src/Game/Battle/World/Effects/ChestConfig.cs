namespace Game;

/// <summary>Tells which chest a model shows.</summary>
public sealed class ChestConfig : Component
{
    [Authored]
    public KitData.ChestVisualType ChestType;
}

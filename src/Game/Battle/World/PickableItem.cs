namespace Game;

/// <summary>What a character picks up by walking into it.</summary>
public class PickableItem : FastBehaviour
{
    [Authored]
    private PickableItemType _type;

    /// <summary>Battle time of the last pick.</summary>
    public int pickTime;

    public PickableItemType Type => _type;
}

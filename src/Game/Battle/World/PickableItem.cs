namespace Game;

/// <summary>What a character picks up by walking into it.</summary>
public class PickableItem : FastBehaviour
{
    [Authored]
    private PickableItemType _type;

    /// <summary>Battle time of the last pick.</summary>
    public int pickTime;

    public PickableItemType Type => _type;

    /// <summary>Somebody takes it.</summary>
    [Pending("hides it while it is carried")]
    public virtual void Pick(IPickableCollector collector) { }

    /// <summary>It is let go.</summary>
    [Pending("puts it back into the world")]
    public virtual void Drop() { }
}

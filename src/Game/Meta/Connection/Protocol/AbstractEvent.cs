namespace Game.Meta;

/// <summary>Something that the meta server tells unasked.</summary>
public abstract class AbstractEvent(EventType type) : IWired
{
    public EventType Type { get; } = type;

    public virtual void List(Wire w) { }
}

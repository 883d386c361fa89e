namespace Game.Meta;

/// <summary>A message that the meta server sends without a request.</summary>
public abstract class AbstractEvent(EventType type) : IWired
{
    public EventType Type { get; } = type;

    public virtual void List(Wire w) { }
}

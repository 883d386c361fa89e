namespace KNet;

/// <summary>An event without data.</summary>
public sealed class TriggerEmptyComponent : TriggerComponent<TriggerEmptyComponent.TriggerEmptyMessage>
{
    public sealed class TriggerEmptyMessage() : AbstractTriggerMessage(MessageType.TriggerEmpty);
}

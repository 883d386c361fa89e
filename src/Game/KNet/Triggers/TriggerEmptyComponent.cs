namespace KNet;

/// <summary>An event without arguments.</summary>
public sealed class TriggerEmptyComponent : TriggerComponent<TriggerEmptyComponent.TriggerEmptyMessage>
{
    public sealed class TriggerEmptyMessage() : AbstractTriggerMessage(MessageType.TriggerEmpty);
}

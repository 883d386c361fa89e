namespace KNet;

/// <summary>A bare signal.</summary>
public sealed class TriggerEmptyComponent : TriggerComponent<TriggerEmptyComponent.TriggerEmptyMessage>
{
    public sealed class TriggerEmptyMessage() : AbstractTriggerMessage(MessageType.TriggerEmpty);
}

namespace KNet;

/// <summary>Base class of event components with their own message type, which lists the serialized fields.</summary>
public abstract class TriggerComponent<TMessage> : AbstractTriggerComponent
    where TMessage : AbstractTriggerMessage, new()
{
    private static readonly int s_type = new TMessage().Type;

    /// <summary>Copies the event data to the message. Messages are pooled, so set every field.</summary>
    protected virtual void Fill(TMessage msg) { }

    public sealed override int GetTriggerType() => s_type;

    public sealed override AbstractTriggerMessage GetTriggerMsg()
    {
        TMessage msg = AbstractMessage.GetMessage<TMessage>(s_type);
        msg.owner = this;
        Fill(msg);
        return msg;
    }

    public sealed override AbstractTriggerMessage GetDeserializedMsg(BinaryStream stream)
    {
        TMessage msg = AbstractMessage.GetMessage<TMessage>(s_type);
        msg.owner = this;
        Records.Deserialize(msg, stream);
        return msg;
    }

    public sealed override bool Serialize(AbstractTriggerMessage msg, BinaryStream stream) =>
        Records.Serialize(msg, stream);
}

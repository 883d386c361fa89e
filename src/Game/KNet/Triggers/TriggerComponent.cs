namespace KNet;

/// <summary>Base class of event components. The message lists the fields that are sent.</summary>
public abstract class TriggerComponent<TMessage> : AbstractTriggerComponent
    where TMessage : AbstractTriggerMessage, new()
{
    private static readonly int Type = new TMessage().Type;

    /// <summary>Sets all fields of the message, which can still contain old values.</summary>
    protected virtual void Fill(TMessage msg) { }

    public sealed override int GetTriggerType() => Type;

    public sealed override AbstractTriggerMessage GetTriggerMsg()
    {
        TMessage msg = AbstractMessage.GetMessage<TMessage>(Type);
        msg.owner = this;
        Fill(msg);
        return msg;
    }

    public sealed override AbstractTriggerMessage GetDeserializedMsg(BinaryStream stream)
    {
        TMessage msg = AbstractMessage.GetMessage<TMessage>(Type);
        msg.owner = this;
        Records.Deserialize(msg, stream);
        return msg;
    }

    public sealed override bool Serialize(AbstractTriggerMessage msg, BinaryStream stream) =>
        Records.Serialize(msg, stream);
}

/*
 * Passes every state through one method, the message's List, while a Fields object decides whether
 * that writes, reads, keeps, compares or puts values. ApplyCurrentState brings a stored message up
 * to date with the object, and Serialize writes a message for one connection. On the receiving
 * side, GetDeserializedMsg builds a message from the stream, and Interpolate hands two of them to
 * Show.
 */
namespace KNet;

/// <summary>
/// Base class of state components. The message lists the fields. The component fills them from the object, and shows
/// them on clients.
/// </summary>
public abstract class SyncComponent<TMessage> : AbstractSyncComponent
    where TMessage : AbstractSyncMessage, new()
{
    /// <summary>
    /// There is one instance per message type, shared by its components. Each capture overwrites
    /// it, so its values only count within one call of ApplyCurrentState.
    /// </summary>
    private static readonly TMessage Live = new();

    /// <summary>Sets all fields of the message to the object's current state.</summary>
    protected abstract void Capture(TMessage live);

    /// <summary>
    /// Interpolate passes t on unclamped, so an implementation that needs 0 to 1 must clamp it.
    /// </summary>
    protected abstract void Show(TMessage from, TMessage to, float t);

    public sealed override int GetSyncType() => Live.Type;

    public sealed override AbstractSyncMessage GetEmptyMessage()
    {
        TMessage msg = AbstractMessage.GetMessage<TMessage>(Live.Type);
        msg.owner = this;
        return msg;
    }

    public sealed override bool Serialize(AbstractSyncMessage msg, BinaryStream stream)
    {
        // Without a channel, the state is written as for a client that has confirmed nothing.
        SyncChannel? channel = GetChannel(msg.connectionId);
        using Fields f = Fields.ToWrite(stream, channel?.isCreated ?? false, channel?.isSynced);
        msg.List(f);
        return f.HasFitted;
    }

    public sealed override AbstractSyncMessage GetDeserializedMsg(
        BinaryStream stream,
        AbstractSyncMessage? reference
    )
    {
        AbstractSyncMessage msg = GetEmptyMessage();
        // This must come before List, which reads the received values over the copy.
        if (reference != null)
            msg.Copy(reference);
        using Fields f = Fields.ToRead(stream, reference != null);
        msg.List(f);
        return msg;
    }

    public sealed override void ApplyCurrentState(AbstractSyncMessage msg, bool force, bool[] isChangedBuffer)
    {
        Array.Fill(isChangedBuffer, force);
        // The owner must be set before List runs, because List can take its counts and ranges from
        // it.
        Live.owner = this;
        Capture(Live);
        using Fields f = Fields.ToKeep();
        Live.List(f);
        if (!force)
        {
            f.ThenCompare(isChangedBuffer);
            msg.List(f);
            if (!f.IsDifferent)
                return;
        }
        f.ThenPut(isChangedBuffer);
        msg.List(f);
    }

    public sealed override void Interpolate(AbstractSyncMessage from, AbstractSyncMessage to, float t) =>
        Show((TMessage)from, (TMessage)to, t);
}

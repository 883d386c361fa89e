namespace KNet;

/// <summary>
/// One state of a replicated component. When listing fields, it can query the owner for their ranges.
/// </summary>
public abstract class AbstractSyncMessage(int type) : AbstractMessage(type)
{
    public int syncObjectId;
    public AbstractSyncComponent? owner;

    /// <summary>The client that the message is addressed to; -1 for the captured state.</summary>
    public int connectionId = -1;

    /// <summary>States are deserialized by their component instead.</summary>
    public override void Deserialize(BinaryStream stream) { }

    public override bool SerializeData(BinaryStream stream) =>
        owner != null
        && stream.WriteInt(syncObjectId, 0, NetworkEnviroment.World.GetSyncMappingLength(Type))
            & (owner.NetworkIdentity.recordStatus != RecordStatus.Record || stream.WriteGameTime(time))
            & owner.Serialize(this, stream);

    public override void Copy(AbstractMessage msgToCopy)
    {
        AbstractSyncMessage other = (AbstractSyncMessage)msgToCopy;
        syncObjectId = other.syncObjectId;
        owner = other.owner;
        connectionId = other.connectionId;
        base.Copy(other);
    }

    public override bool CanSerialize() => owner.Exists();

    public override void HandleConfirmation(int connectionId) =>
        owner.OrNull()?.OnSyncConfirmationReceived(time, connectionId);
}

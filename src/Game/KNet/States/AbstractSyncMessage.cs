namespace KNet;

/// <summary>One state of a replicated component. The ranges of its fields can depend on the owner.</summary>
public abstract class AbstractSyncMessage(int type) : AbstractMessage(type)
{
    public int syncObjectId;
    public AbstractSyncComponent? owner;

    /// <summary>The connection to which this copy is sent; -1 for the captured state.</summary>
    public int connectionId = -1;

    /// <summary>Does nothing, because the component reads its states itself.</summary>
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

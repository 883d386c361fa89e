namespace KNet;

/// <summary>One event of a replicated object.</summary>
public abstract class AbstractTriggerMessage(int type) : AbstractMessage(type)
{
    public int triggerObjectId;
    public AbstractTriggerComponent? owner;

    /// <summary>Does nothing, because the component reads its events itself.</summary>
    public override void Deserialize(BinaryStream stream) { }

    public override bool SerializeData(BinaryStream stream) =>
        owner != null
        && stream.WriteInt(triggerObjectId, 0, NetworkEnviroment.World.GetTriggerMappingLength(Type))
            & (owner.NetworkIdentity?.recordStatus != RecordStatus.Record || stream.WriteGameTime(time))
            & owner.Serialize(this, stream);

    public override void Copy(AbstractMessage msgToCopy)
    {
        AbstractTriggerMessage other = (AbstractTriggerMessage)msgToCopy;
        triggerObjectId = other.triggerObjectId;
        owner = other.owner;
        base.Copy(other);
    }

    public override bool CanSerialize() => owner.Exists();
}

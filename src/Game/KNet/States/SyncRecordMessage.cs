namespace KNet;

/// <summary>A state message whose payload is a single record.</summary>
public abstract class SyncRecordMessage<TRecord>(int type) : AbstractSyncMessage(type)
    where TRecord : struct, IRecord
{
    public TRecord data;

    public override void List(Fields f) => data.List(f);
}

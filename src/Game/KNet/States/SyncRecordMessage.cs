namespace KNet;

/// <summary>A state that consists of one record.</summary>
public abstract class SyncRecordMessage<TRecord>(int type) : AbstractSyncMessage(type)
    where TRecord : struct, IRecord
{
    public TRecord data;

    public override void List(Fields f) => data.List(f);
}

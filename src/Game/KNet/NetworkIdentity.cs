namespace KNet;

/// <summary>Makes an object replicated: its id names it on every device.</summary>
public sealed class NetworkIdentity : Component, ISerializable
{
    /// <summary>An identity whose id is given when the world registers it.</summary>
    public const int NoId = -1;

    /// <summary>Levels may leave it out: every device then numbers the level alike.</summary>
    [Authored]
    public int objectId = NoId;

    /// <summary>Ids after its own that stay free for it.</summary>
    [Authored]
    public int reservedIdsCount;

    /// <summary>Show the id in the object's name.</summary>
    [Authored]
    public bool rename = true;

    [Authored]
    public RecordStatus recordStatus;

    [Authored]
    public RecordStorage[] recordStorage = [];

    private AbstractSyncComponent?[]? _syncComponents;
    private AbstractTriggerComponent?[]? _triggerComponents;

    /// <summary>By message type.</summary>
    public AbstractSyncComponent?[] SyncComponents =>
        _syncComponents ??= new AbstractSyncComponent?[NetworkEnviroment.Settings.MaxMsgTypesCount];

    /// <summary>By message type.</summary>
    public AbstractTriggerComponent?[] TriggerComponents =>
        _triggerComponents ??= new AbstractTriggerComponent?[NetworkEnviroment.Settings.MaxMsgTypesCount];

    public bool IsPlaying => recordStatus == RecordStatus.Play && recordStorage is [{ isPlaying: true }, ..];

    /// <summary>The id of the object that a component sits on; -1 names none.</summary>
    public static int IdOf(Component? component) =>
        component.Exists() ? component.Object.Get<NetworkIdentity>()?.objectId ?? NoId : NoId;

    protected override void OnWake()
    {
        if (NetworkEnviroment.IsOffline && recordStatus == RecordStatus.None)
            recordStatus = Object.GetAbove<Director>(true)?.RecordStatus ?? RecordStatus.None;
    }

    /// <summary>What a recorded owner spawns has its own stretch of the owner's records.</summary>
    public void TakeRecords(NetworkIdentity owner, int freeNetworkId)
    {
        recordStatus = owner.recordStatus;
        int first = freeNetworkId - owner.objectId;
        int end = Math.Min(first + reservedIdsCount + 1, owner.recordStorage.Length);
        recordStorage = first < end ? owner.recordStorage[first..end] : [];
    }

    /// <summary>For objects that fire events before the world knows them.</summary>
    public void InitTriggerComponents()
    {
        List<AbstractTriggerComponent> found = [];
        Object.GetAll(found, Search.Here, true);
        foreach (AbstractTriggerComponent trigger in found)
            trigger.Init();
    }

    public bool Serialize(BinaryStream stream) => stream.WriteObjectId(objectId);

    public void Deserialize(BinaryStream stream) => objectId = stream.ReadObjectId();

    /// <summary>Reads on in the records, up to a second ahead of the battle clock.</summary>
    public void UpdateRecordedState()
    {
        if (recordStatus != RecordStatus.Play || recordStorage.Length == 0)
            return;
        ReadRecords(recordStorage[0].syncStream, false);
        ReadRecords(recordStorage[0].triggerStream, true);
    }

    private void ReadRecords(BinaryStream stream, bool areTriggers)
    {
        const int furthestAhead = 1000;
        WorldState world = NetworkEnviroment.World;
        while (true)
        {
            stream.Backup();
            if (!stream.ReadMessageType(-1, out int type) || type == MessageType.None)
                break;
            int index = stream.ReadInt(
                0,
                areTriggers ? world.GetTriggerMappingLength(type) : world.GetSyncMappingLength(type)
            );
            int time = stream.ReadGameTime() + recordStorage[0].delay;
            if (time > NetworkEnviroment.TimeManager.CurrentTime + furthestAhead)
                break;
            if (areTriggers && world.GetTriggerComponent(type, index) is { } trigger)
                trigger.Deserialize(stream, time, index);
            else if (!areTriggers && world.GetSyncComponent(type, index) is { } sync)
                sync.Deserialize(stream, time, index);
            else
                stream.Fail();
            // A stream that failed stays failed: the record is told once and ends the playback.
            if (stream.HasFailed)
            {
                Logger.LogErrorFormat("KNet.Records error! {0}:{1}", Object.Name, type);
                return;
            }
        }
        stream.Restore();
    }
}

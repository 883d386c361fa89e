namespace KNet;

/// <summary>Makes an object replicated. Its id is the same on server and clients.</summary>
public sealed class NetworkIdentity : Component, ISerializable
{
    /// <summary>The id is assigned when the world registers the object.</summary>
    public const int NoId = -1;

    /// <summary>
    /// Optional in levels, as objects without an id are numbered in the same order on server and clients.
    /// </summary>
    [Authored]
    public int objectId = NoId;

    /// <summary>Number of ids after its own that are reserved for objects it spawns.</summary>
    [Authored]
    public int reservedIdsCount;

    /// <summary>Include the id in the object's name.</summary>
    [Authored]
    public bool rename = true;

    [Authored]
    public RecordStatus recordStatus;

    [Authored]
    public RecordStorage[] recordStorage = [];

    private AbstractSyncComponent?[]? _syncComponents;
    private AbstractTriggerComponent?[]? _triggerComponents;

    /// <summary>Indexed by message type.</summary>
    public AbstractSyncComponent?[] SyncComponents =>
        _syncComponents ??= new AbstractSyncComponent?[NetworkEnviroment.Settings.MaxMsgTypesCount];

    /// <summary>Indexed by message type.</summary>
    public AbstractTriggerComponent?[] TriggerComponents =>
        _triggerComponents ??= new AbstractTriggerComponent?[NetworkEnviroment.Settings.MaxMsgTypesCount];

    public bool IsPlaying => recordStatus == RecordStatus.Play && recordStorage is [{ isPlaying: true }, ..];

    /// <summary>Network id of the component's object, or <see cref="NoId"/> for null.</summary>
    public static int IdOf(Component? component) =>
        component.Exists() ? component.Object.Get<NetworkIdentity>()?.objectId ?? NoId : NoId;

    protected override void OnWake()
    {
        if (NetworkEnviroment.IsOffline && recordStatus == RecordStatus.None)
            recordStatus = Object.GetAbove<Director>(true)?.RecordStatus ?? RecordStatus.None;
    }

    /// <summary>Assigns the range of the owner's recordings that belongs to this spawned object.</summary>
    public void TakeRecords(NetworkIdentity owner, int freeNetworkId)
    {
        recordStatus = owner.recordStatus;
        int first = freeNetworkId - owner.objectId;
        int end = Math.Min(first + reservedIdsCount + 1, owner.recordStorage.Length);
        recordStorage = first < end ? owner.recordStorage[first..end] : [];
    }

    /// <summary>For objects whose events are used before the world registers them.</summary>
    public void InitTriggerComponents()
    {
        List<AbstractTriggerComponent> found = [];
        Object.GetAll(found, Search.Here, true);
        foreach (AbstractTriggerComponent trigger in found)
            trigger.Init();
    }

    public bool Serialize(BinaryStream stream) => stream.WriteObjectId(objectId);

    public void Deserialize(BinaryStream stream) => objectId = stream.ReadObjectId();

    /// <summary>Reads recorded states and events up to one second ahead of the battle clock.</summary>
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
            // The stream stays in the failed state, so the error is logged once and playback ends.
            if (stream.HasFailed)
            {
                Logger.LogErrorFormat("KNet.Records error! {0}:{1}", Object.Name, type);
                return;
            }
        }
        stream.Restore();
    }
}

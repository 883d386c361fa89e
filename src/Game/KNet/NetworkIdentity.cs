namespace KNet;

/// <summary>Gives a replicated object an id, which is the same on the server and all clients.</summary>
public sealed class NetworkIdentity : Component, ISerializable
{
    /// <summary>The id of an object until the world has registered it.</summary>
    public const int NoId = -1;

    /// <summary>Objects of a level need no authored id: server and clients number them in the same order.</summary>
    [Authored]
    public int objectId = NoId;

    /// <summary>The number of ids after its own that are reserved for objects which it creates.</summary>
    [Authored]
    public int reservedIdsCount;

    /// <summary>Whether to add the id to the object's name, for debugging.</summary>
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

    /// <summary>The id of the object to which a component belongs; -1 if there is none.</summary>
    public static int IdOf(Component? component) =>
        component.Exists() ? component.Object.Get<NetworkIdentity>()?.objectId ?? NoId : NoId;

    protected override void OnWake()
    {
        if (NetworkEnviroment.IsOffline && recordStatus == RecordStatus.None)
            recordStatus = Object.GetAbove<Director>(true)?.RecordStatus ?? RecordStatus.None;
    }

    /// <summary>Gives an object that <paramref name="owner"/> has created its part of the owner's recordings.</summary>
    public void TakeRecords(NetworkIdentity owner, int freeNetworkId)
    {
        recordStatus = owner.recordStatus;
        int first = freeNetworkId - owner.objectId;
        int end = Math.Min(first + reservedIdsCount + 1, owner.recordStorage.Length);
        recordStorage = first < end ? owner.recordStorage[first..end] : [];
    }

    /// <summary>
    /// Initializes the event components of an object that needs them before the world has registered it.
    /// </summary>
    public void InitTriggerComponents()
    {
        List<AbstractTriggerComponent> found = [];
        Object.GetAll(found, Search.Here, true);
        foreach (AbstractTriggerComponent trigger in found)
            trigger.Init();
    }

    public bool Serialize(BinaryStream stream) => stream.WriteObjectId(objectId);

    public void Deserialize(BinaryStream stream) => objectId = stream.ReadObjectId();

    /// <summary>Reads the next recorded states and events, up to one second ahead of the battle time.</summary>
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
            // Nothing more can be read from a failed stream, so playback ends here.
            if (stream.HasFailed)
            {
                Logger.LogErrorFormat("KNet.Records error! {0}:{1}", Object.Name, type);
                return;
            }
        }
        stream.Restore();
    }
}

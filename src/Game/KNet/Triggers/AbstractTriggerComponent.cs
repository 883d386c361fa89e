namespace KNet;

/// <summary>
/// Replicates events of an object. Offline, <see cref="OnTrigger"/> is raised immediately. On clients, it is raised
/// when they show the time of the event. Handlers must not keep the message.
/// </summary>
public abstract class AbstractTriggerComponent : Component
{
    private const int MaxTriggersCount = 100;

    public event Action<AbstractTriggerMessage>? OnTrigger;

    [Authored]
    private UDPSendType _sendType = UDPSendType.Reliable;

    /// <summary>Whether to ignore events that arrive after their time has been shown.</summary>
    [Authored]
    private bool _ignoreTimeoutTriggers = true;

    private NetworkIdentity? _networkIdentity;
    private FixedSizeList<Held<AbstractTriggerMessage>>? _triggers;
    private bool _isInited;
    public int triggerObjectId;

    public NetworkIdentity NetworkIdentity => _networkIdentity!;
    public int TriggersCount => _triggers?.count ?? 0;

    public abstract int GetTriggerType();

    /// <summary>A pooled message with the event's data.</summary>
    public abstract AbstractTriggerMessage GetTriggerMsg();

    public abstract AbstractTriggerMessage GetDeserializedMsg(BinaryStream stream);

    public abstract bool Serialize(AbstractTriggerMessage msg, BinaryStream stream);

    public void UseReliableSendType() => _sendType = UDPSendType.Reliable;

    public void Init()
    {
        if (_isInited)
            return;
        _isInited = true;
        _networkIdentity = Object.Get<NetworkIdentity>();
        int type = GetTriggerType();
        int types = NetworkEnviroment.Settings.MaxMsgTypesCount;
        if (type < 0 || type >= types)
            Logger.LogError(
                $"Trigger type exceeds max msg! {type}, game obj {Object.Name}; max is set to {types}"
            );
        else if (_networkIdentity != null)
            _networkIdentity.TriggerComponents[type] = this;
    }

    /// <summary>Raises the event. Must not be called on clients.</summary>
    /// <param name="playerId">The only player to whom the event is sent; null for all players.</param>
    public void Trigger(string? playerId = null)
    {
        Init();
        AbstractTriggerMessage msg = GetTriggerMsg();
        msg.time = NetworkEnviroment.TimeManager.CurrentTime;
        msg.triggerObjectId = triggerObjectId;
        msg.owner = this;
        RecordStatus status = _networkIdentity?.recordStatus ?? RecordStatus.None;
        if (status == RecordStatus.None && !NetworkEnviroment.IsOffline)
        {
            if (playerId != null)
                NetworkEnviroment.Server.SendMessageIfSynced(msg, playerId, _sendType);
            else
                NetworkEnviroment.Server.SendMessageToSynced(msg, _sendType);
            return;
        }
        if (status == RecordStatus.None)
            OnTrigger?.Invoke(msg);
        else if (status == RecordStatus.Record)
            AbstractSyncComponent.Record(msg, _networkIdentity!.recordStorage[0].triggerStream, this);
        msg.Release();
    }

    /// <summary>Reads a received event. Invalid events are ignored.</summary>
    public void Deserialize(BinaryStream stream, int time, int triggerObjectId)
    {
        AbstractTriggerMessage msg = GetDeserializedMsg(stream);
        msg.time = time;
        msg.triggerObjectId = triggerObjectId;
        msg.owner = this;
        _triggers ??= new(MaxTriggersCount);
        if (!stream.HasFailed && _triggers.Add(new(msg)) >= 0)
            return;
        if (!stream.HasFailed)
            Logger.LogError("Too small pool size for triggers");
        msg.Release();
    }

    /// <summary>Called in each frame while there are received events. Raises those whose time has come.</summary>
    public void ClientUpdate(int prevTime, int currentTime)
    {
        for (int i = 0; i < TriggersCount; )
        {
            Held<AbstractTriggerMessage> held = _triggers!.buffer[i];
            if (held.Message is { } msg)
            {
                if (msg.time > currentTime)
                {
                    i++;
                    continue;
                }
                if (prevTime < msg.time || !_ignoreTimeoutTriggers)
                    OnTrigger?.Invoke(msg);
            }
            held.Release();
            // A handler may have destroyed this object, which empties the queue.
            if (i < TriggersCount)
                _triggers.RemoveAt(i);
        }
    }

    protected override void OnDestroyed()
    {
        for (int i = 0; i < TriggersCount; i++)
            _triggers!.buffer[i].Release();
        _triggers?.Clear();
    }
}

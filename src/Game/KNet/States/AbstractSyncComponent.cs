namespace KNet;

/// <summary>
/// Replicates a part of an object's state. Once per send interval, the server captures the state and sends each client
/// what it hasn't confirmed yet. Clients store the received states and interpolate between them.
/// </summary>
public abstract class AbstractSyncComponent : FastBehaviour
{
    private const int MAX_SYNC_MSGS_COUNT = 100;

    /// <summary>How long a state is kept after its time has been shown, in milliseconds.</summary>
    private const int SYNC_MSGS_ALIVE_TIME = 250;

    private const int RecordGrowth = 1024;

    private NetworkIdentity _networkIdentity = null!;
    private bool _isInited;
    private bool _isAwaked;
    public int syncObjectId;

    // Used where the state is captured: on the server, and for recordings.
    private Held<AbstractSyncMessage> _lastMsg;
    private SyncChannel?[] _syncChannels = [];
    private bool[] _isChangedBuffer = [];

    /// <summary>
    /// Whether a client may lack the current state. If not, there is nothing to send until the state changes or another
    /// client joins.
    /// </summary>
    internal bool IsDirty { get; set; } = true;

    // Used where states are shown: on clients, and for playback. Sorted by time.
    private Held<AbstractSyncMessage>[] _syncMsgs = [];
    private int _syncMsgsCount;
    private int _lastInterpolatedMessageTime = int.MinValue;
    private Held<AbstractSyncMessage> _lastReceivedMsg;

    /// <summary>
    /// The last state that was removed from the list. It is still the current one if the object hasn't changed since.
    /// </summary>
    private Held<AbstractSyncMessage> _restingMsg;

    public NetworkIdentity NetworkIdentity => _networkIdentity;
    public int SyncMsgsCount => _syncMsgsCount;
    public int LastInterpolatedMessageTime => _lastInterpolatedMessageTime;

    public abstract int GetSyncType();

    public abstract AbstractSyncMessage GetEmptyMessage();

    /// <summary>Writes those parts of the state that the receiving client needs.</summary>
    public abstract bool Serialize(AbstractSyncMessage msg, BinaryStream stream);

    /// <summary>Updates the message to the object's current state, and marks the parts that have changed.</summary>
    public abstract void ApplyCurrentState(AbstractSyncMessage msg, bool force, bool[] isChangedBuffer);

    /// <summary>Shows a state between two others, where <paramref name="t"/> is from 0 to 1.</summary>
    public abstract void Interpolate(AbstractSyncMessage from, AbstractSyncMessage to, float t);

    /// <summary>
    /// Reads a state. Parts that were sent as unchanged are copied from <paramref name="reference"/>.
    /// </summary>
    public abstract AbstractSyncMessage GetDeserializedMsg(
        BinaryStream stream,
        AbstractSyncMessage? reference
    );

    /// <summary>
    /// The number of parts of the state. Clients confirm each part separately; then it is sent as a single bit until it
    /// changes.
    /// </summary>
    public virtual int GetSyncPartsCount() => 1;

    /// <summary>
    /// Whether the state is a movement. Movements are also interpolated across lost states, and start where the object
    /// has rested.
    /// </summary>
    protected virtual bool IsMotion => false;

    protected sealed override void OnWake() => Awake();

    private void Awake()
    {
        if (_isAwaked)
            return;
        _isAwaked = true;
        base.OnWake();
        _networkIdentity = Object.Get<NetworkIdentity>()!;
        OnAwaked();
    }

    /// <summary>
    /// Called once: when the object is created or when the world registers it, whichever comes first.
    /// </summary>
    protected virtual void OnAwaked() { }

    public void Init()
    {
        if (_isInited)
            return;
        _isInited = true;
        Awake();
        if (_networkIdentity == null)
        {
            Logger.LogErrorFormat("{0} on {1} has no NetworkIdentity", GetType().Name, Object.Name);
            _networkIdentity = Object.Add<NetworkIdentity>();
        }
        _networkIdentity.SyncComponents[GetSyncType()] = this;
        if (!NetworkEnviroment.IsServerBehaviour(_networkIdentity))
            return;
        AbstractSyncMessage state = GetEmptyMessage();
        _lastMsg = new(state);
        _isChangedBuffer = new bool[GetSyncPartsCount()];
        state.owner = this;
        state.connectionId = -1;
        ApplyCurrentState(state, true, _isChangedBuffer);
        state.time = NetworkEnviroment.TimeManager.CurrentTime;
    }

    protected SyncChannel? GetChannel(int connectionId) =>
        connectionId > 0 && connectionId <= _syncChannels.Length ? _syncChannels[connectionId - 1] : null;

    /// <summary>Called once per send interval. Finds out what has changed.</summary>
    public void PreServerUpdate()
    {
        if (_lastMsg.Message is not { } state)
            return;
        ApplyCurrentState(state, false, _isChangedBuffer);
        if (!_isChangedBuffer.Contains(true))
            return;
        IsDirty = true;
        int now = NetworkEnviroment.TimeManager.CurrentTime;
        state.time = now;
        foreach (SyncChannel? channel in _syncChannels)
            for (int part = 0; channel != null && part < _isChangedBuffer.Length; part++)
                if (_isChangedBuffer[part])
                {
                    channel.isSynced[part] = false;
                    channel.syncTimings[part] = now;
                }
    }

    /// <summary>Called once per send interval for each client. Sends what the client hasn't confirmed.</summary>
    public void ServerUpdate(int connectionId)
    {
        if (_lastMsg.Message is not { } state)
            return;
        // The transport can use higher ids than there are connections.
        if (connectionId > _syncChannels.Length)
            Array.Resize(ref _syncChannels, connectionId);
        bool isRecording = _networkIdentity.recordStatus == RecordStatus.Record;
        int now = NetworkEnviroment.TimeManager.CurrentTime;
        SyncChannel? channel = _syncChannels[connectionId - 1];
        bool isFirst = channel == null;
        if (channel == null)
            _syncChannels[connectionId - 1] = channel = new(connectionId, GetSyncPartsCount(), now);
        else if (channel.IsSynced)
            return;
        IsDirty = true;
        if (!isFirst && !channel.isCreated && !isRecording)
            return;

        AbstractSyncMessage msg = GetEmptyMessage();
        msg.Copy(state);
        msg.time = now;
        msg.holdPacketUntilConfirmation = isFirst;
        msg.connectionId = connectionId;
        msg.syncObjectId = syncObjectId;
        if (isRecording)
        {
            Record(msg, _networkIdentity.recordStorage[0].syncStream, this);
            channel.IsSynced = true;
            msg.Release();
        }
        else if (_networkIdentity.recordStatus == RecordStatus.None)
            NetworkEnviroment.Server.SendMessage(
                msg,
                connectionId,
                isFirst ? UDPSendType.Reliable : UDPSendType.Unreliable
            );
        else
            msg.Release();
    }

    internal static void Record(AbstractMessage msg, BinaryStream stream, Component owner)
    {
        if (msg.Serialize(stream, -1))
            return;
        stream.Expand(RecordGrowth);
        if (!msg.Serialize(stream, -1))
            Logger.LogErrorFormat(
                "Record storage too small. {0}",
                $"{owner.GetType().Name} {owner.Object.Name}"
            );
    }

    public virtual void OnSyncConfirmationReceived(int time, int connectionId)
    {
        if (GetChannel(connectionId) is not { } channel)
            return;
        for (int part = 0; part < channel.isSynced.Length; part++)
            if (channel.syncTimings[part] <= time)
                channel.isSynced[part] = true;
        channel.isCreated = true;
    }

    /// <summary>Forgets what a client has confirmed, so that a player who returns gets the full state.</summary>
    public virtual void OnDisconnect(int connectionId)
    {
        if (GetChannel(connectionId) != null)
            _syncChannels[connectionId - 1] = null;
    }

    /// <summary>On clients, removes bodies and joints, because the server simulates them.</summary>
    public virtual void PreparePhysicsComponents(bool includeChildren)
    {
        if (!NetworkEnviroment.IsClientBehaviour(_networkIdentity))
            return;
        RemoveAll<Joint>();
        RemoveAll<Body>();

        void RemoveAll<T>()
            where T : Component
        {
            List<T> found = [];
            Object.GetAll(found, includeChildren ? Search.Below : Search.Here, true);
            foreach (T component in found)
                component.Remove();
        }
    }

    /// <summary>Reads a received state. Invalid states are ignored.</summary>
    public void Deserialize(BinaryStream stream, int time, int syncObjectId)
    {
        AbstractSyncMessage msg = GetDeserializedMsg(stream, GetReference(time));
        if (stream.HasFailed)
        {
            msg.Release();
            return;
        }
        msg.time = time;
        msg.syncObjectId = syncObjectId;
        AbstractSyncMessage? newest = _lastReceivedMsg.Message;
        if (newest == null)
            _lastReceivedMsg = new(newest = GetEmptyMessage());
        else if (time < newest.time)
            newest = null;
        newest?.Copy(msg);

        if (_syncMsgs.Length == 0)
            _syncMsgs = new Held<AbstractSyncMessage>[MAX_SYNC_MSGS_COUNT];
        if (_syncMsgsCount == MAX_SYNC_MSGS_COUNT)
            DropOldest(1);
        int at = _syncMsgsCount++;
        for (; at > 0 && TimeOf(at - 1) >= time; at--)
            _syncMsgs[at] = _syncMsgs[at - 1];
        _syncMsgs[at] = new(msg);
    }

    private int TimeOf(int index) => _syncMsgs[index].Message?.time ?? int.MinValue;

    private AbstractSyncMessage? GetReference(int time)
    {
        AbstractSyncMessage? newest = _lastReceivedMsg.Message;
        if (newest == null || time >= newest.time)
            return newest;
        for (int i = _syncMsgsCount - 1; i >= 0; i--)
            if (_syncMsgs[i].Message is { } msg && msg.time <= time)
                return msg;
        return newest;
    }

    private void DropOldest(int count)
    {
        for (int i = 0; i < count; i++)
        {
            _restingMsg.Release();
            _restingMsg = _syncMsgs[i];
        }
        _syncMsgsCount -= count;
        Array.Copy(_syncMsgs, count, _syncMsgs, 0, _syncMsgsCount);
        Array.Clear(_syncMsgs, _syncMsgsCount, count);
    }

    /// <summary>Called in each frame while there are received states. Shows the state at this battle time.</summary>
    public void ClientUpdate(int renderTime)
    {
        if (_syncMsgsCount == 0)
            return;
        Show(renderTime);
        int old = 0;
        while (old < _syncMsgsCount && TimeOf(old) < renderTime - SYNC_MSGS_ALIVE_TIME)
            old++;
        if (old > 0)
            DropOldest(old);
    }

    private void Show(int renderTime)
    {
        int next = 0;
        while (next < _syncMsgsCount && TimeOf(next) < Math.Max(renderTime, _lastInterpolatedMessageTime))
            next++;
        AbstractSyncMessage? from = next > 0 ? _syncMsgs[next - 1].Message : null,
            to = next < _syncMsgsCount ? _syncMsgs[next].Message : null;
        AbstractSyncMessage? last = from ?? (IsMotion ? _restingMsg.Message : null);
        if (to?.time == renderTime)
            Hold(to);
        else if (to == null || renderTime <= GetInterpolationStart(to.time))
        {
            // The last state stays visible, even if a later one has been received.
            if (from?.time >= _lastInterpolatedMessageTime)
                Hold(from);
        }
        else if (last?.time < to.time)
        {
            int start = IsMotion ? Math.Max(last.time, GetInterpolationStart(to.time)) : last.time;
            Interpolate(last, to, (renderTime - start) / (float)(to.time - start));
            _lastInterpolatedMessageTime = to.time;
        }
    }

    /// <summary>
    /// The battle time from which on the object is interpolated towards a state of this <paramref name="time"/>.
    /// </summary>
    private int GetInterpolationStart(int time)
    {
        int interval = NetworkEnviroment.Settings.SyncUpdateIniterval;
        if (!IsMotion)
            return time - 2 * interval;
        // Objects at rest aren't sent: if packets have arrived without this object, it didn't move until then.
        // Recordings are always complete.
        return NetworkEnviroment.IsClient
            ? Math.Max(NetworkEnviroment.Client.GetLastReceivedTickBefore(time), time - SYNC_MSGS_ALIVE_TIME)
            : time - interval;
    }

    private void Hold(AbstractSyncMessage state)
    {
        Interpolate(state, state, 1);
        _lastInterpolatedMessageTime = state.time;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        for (int i = 0; i < _syncMsgsCount; i++)
            _syncMsgs[i].Release();
        _syncMsgsCount = 0;
        _lastMsg.Release();
        _restingMsg.Release();
        _lastReceivedMsg.Release();
    }
}

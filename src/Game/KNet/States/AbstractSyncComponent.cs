namespace KNet;

/// <summary>
/// Replicates part of an object's state. The server captures it at each send interval and sends what a client has not
/// confirmed yet. The client buffers received states and interpolates between them.
/// </summary>
public abstract class AbstractSyncComponent : FastBehaviour
{
    private const int MAX_SYNC_MSGS_COUNT = 100;

    /// <summary>Milliseconds for which a state is kept after its time was rendered.</summary>
    private const int SYNC_MSGS_ALIVE_TIME = 250;

    private const int RecordGrowth = 1024;

    private NetworkIdentity _networkIdentity = null!;
    private bool _isInited;
    private bool _isAwaked;
    public int syncObjectId;

    // Server side.
    private Held<AbstractSyncMessage> _lastMsg;
    private SyncChannel?[] _syncChannels = [];
    private bool[] _isChangedBuffer = [];

    // Client side; sorted by time.
    private Held<AbstractSyncMessage>[] _syncMsgs = [];
    private int _syncMsgsCount;
    private int _lastInterpolatedMessageTime = int.MinValue;
    private Held<AbstractSyncMessage> _lastReceivedMsg;

    /// <summary>The state removed from the buffer last. While an object is at rest, this is its position.</summary>
    private Held<AbstractSyncMessage> _restingMsg;

    public NetworkIdentity NetworkIdentity => _networkIdentity;
    public int SyncMsgsCount => _syncMsgsCount;
    public int LastInterpolatedMessageTime => _lastInterpolatedMessageTime;

    public abstract int GetSyncType();

    public abstract AbstractSyncMessage GetEmptyMessage();

    /// <summary>Serializes the payload for the client that the message is addressed to.</summary>
    public abstract bool Serialize(AbstractSyncMessage msg, BinaryStream stream);

    /// <summary>Copies changed parts of the current state to the message and sets their flags.</summary>
    public abstract void ApplyCurrentState(AbstractSyncMessage msg, bool force, bool[] isChangedBuffer);

    /// <summary>Applies a state interpolated between two received ones; t is between 0 and 1.</summary>
    public abstract void Interpolate(AbstractSyncMessage from, AbstractSyncMessage to, float t);

    /// <summary>Parts marked as unchanged are copied from the reference message.</summary>
    public abstract AbstractSyncMessage GetDeserializedMsg(
        BinaryStream stream,
        AbstractSyncMessage? reference
    );

    /// <summary>Parts are confirmed separately. A confirmed part takes a single bit until it changes.</summary>
    public virtual int GetSyncPartsCount() => 1;

    /// <summary>
    /// For positions and rotations, which must change smoothly: also interpolate across lost states, and from the last
    /// position after a rest.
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

    /// <summary>Called once, when the object is created or registered, whichever happens first.</summary>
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

    /// <summary>Called once per send interval: detects changes.</summary>
    public void PreServerUpdate()
    {
        if (_lastMsg.Message is not { } state)
            return;
        ApplyCurrentState(state, false, _isChangedBuffer);
        if (!_isChangedBuffer.Contains(true))
            return;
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

    /// <summary>Called once per send interval and client: sends the parts that this client has not confirmed.</summary>
    public void ServerUpdate(int connectionId)
    {
        if (_lastMsg.Message is not { } state)
            return;
        // Connection ids of the transport can exceed the current array size.
        if (connectionId > _syncChannels.Length)
            Array.Resize(ref _syncChannels, connectionId);
        bool isRecording = _networkIdentity.recordStatus == RecordStatus.Record;
        int now = NetworkEnviroment.TimeManager.CurrentTime;
        SyncChannel? channel = _syncChannels[connectionId - 1];
        bool isFirst = channel == null;
        if (channel == null)
            _syncChannels[connectionId - 1] = channel = new(connectionId, GetSyncPartsCount(), now);
        else if (channel.IsSynced || !channel.isCreated && !isRecording)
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

    /// <summary>A reconnecting client needs the full state again.</summary>
    public virtual void OnDisconnect(int connectionId)
    {
        if (GetChannel(connectionId) != null)
            _syncChannels[connectionId - 1] = null;
    }

    /// <summary>Removes rigid bodies and joints on clients, which don't simulate replicated objects.</summary>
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

    /// <summary>Deserializes a received state. It is discarded if the stream failed.</summary>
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

    /// <summary>Called each frame while states are buffered: applies the state at this time.</summary>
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
        else if (to == null || renderTime <= BlendsAfter(to.time))
        {
            // Keep applying the latest reached state, even if a later one is already buffered.
            if (from?.time >= _lastInterpolatedMessageTime)
                Hold(from);
        }
        else if (last?.time < to.time)
        {
            int start = IsMotion ? Math.Max(last.time, BlendsAfter(to.time)) : last.time;
            Interpolate(last, to, (renderTime - start) / (float)(to.time - start));
            _lastInterpolatedMessageTime = to.time;
        }
    }

    /// <summary>
    /// Start of the interpolation towards a state with this time. Until then, the previous state applies.
    /// </summary>
    private int BlendsAfter(int time)
    {
        int interval = NetworkEnviroment.Settings.SyncUpdateIniterval;
        if (!IsMotion)
            return time - 2 * interval;
        // Objects at rest send no states, so packets without this object mean that it hasn't moved, whereas missing
        // packets mean that states were lost. Recordings lose none.
        return NetworkEnviroment.IsClient
            ? Math.Max(NetworkEnviroment.Client.LastTickHeardBefore(time), time - SYNC_MSGS_ALIVE_TIME)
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

namespace KNet;

/// <summary>
/// Replicates a piece of an object's state. The authority captures it each send tick and sends what a
/// client has not confirmed; a client keeps the states it gets and shows the time between two of them.
/// </summary>
public abstract class AbstractSyncComponent : FastBehaviour
{
    private const int MAX_SYNC_MSGS_COUNT = 100;

    /// <summary>Milliseconds that a state is kept behind the time shown.</summary>
    private const int SYNC_MSGS_ALIVE_TIME = 250;

    private const int RecordGrowth = 1024;

    private NetworkIdentity _networkIdentity = null!;
    private bool _isInited;
    private bool _isAwaked;
    public int syncObjectId;

    // The authority's side.
    private Held<AbstractSyncMessage> _lastMsg;
    private SyncChannel?[] _syncChannels = [];
    private bool[] _isChangedBuffer = [];

    // The client's side, in order of time.
    private Held<AbstractSyncMessage>[] _syncMsgs = [];
    private int _syncMsgsCount;
    private int _lastInterpolatedMessageTime = int.MinValue;
    private Held<AbstractSyncMessage> _lastReceivedMsg;

    /// <summary>The last state dropped: where an object that rests has been left.</summary>
    private Held<AbstractSyncMessage> _restingMsg;

    public NetworkIdentity NetworkIdentity => _networkIdentity;
    public int SyncMsgsCount => _syncMsgsCount;
    public int LastInterpolatedMessageTime => _lastInterpolatedMessageTime;

    public abstract int GetSyncType();

    public abstract AbstractSyncMessage GetEmptyMessage();

    /// <summary>The payload for the client that the message is addressed to.</summary>
    public abstract bool Serialize(AbstractSyncMessage msg, BinaryStream stream);

    /// <summary>Takes what differs from the live state into the message and flags those parts.</summary>
    public abstract void ApplyCurrentState(AbstractSyncMessage msg, bool force, bool[] isChangedBuffer);

    /// <summary>Shows a moment between two states, t from 0 to 1.</summary>
    public abstract void Interpolate(AbstractSyncMessage from, AbstractSyncMessage to, float t);

    /// <summary>Parts sent as unchanged are those of the reference.</summary>
    public abstract AbstractSyncMessage GetDeserializedMsg(
        BinaryStream stream,
        AbstractSyncMessage? reference
    );

    /// <summary>Parts are confirmed one by one; a confirmed one costs a bit until it changes.</summary>
    public virtual int GetSyncPartsCount() => 1;

    /// <summary>
    /// A motion is shown without stops or jumps: it goes on across lost states, and sets out from where it has rested.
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

    /// <summary>Runs once, at creation or when the world registers the object, whichever is first.</summary>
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

    /// <summary>Once a send tick: finds out what changed.</summary>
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

    /// <summary>Once a send tick and client: sends what that client lacks.</summary>
    public void ServerUpdate(int connectionId)
    {
        if (_lastMsg.Message is not { } state)
            return;
        // The transport may number higher than there are places.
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

    /// <summary>Who comes back starts with the full state.</summary>
    public virtual void OnDisconnect(int connectionId)
    {
        if (GetChannel(connectionId) != null)
            _syncChannels[connectionId - 1] = null;
    }

    /// <summary>Clients never simulate replicated bodies.</summary>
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

    /// <summary>Reads a received state. A stream that failed leaves nothing behind.</summary>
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

    /// <summary>Each frame while there are states: shows the one of this time.</summary>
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
            // The last state reached holds, also when a later one is waiting.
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

    /// <summary>Up to when a state of this time is too far ahead to be shown.</summary>
    private int BlendsAfter(int time)
    {
        int interval = NetworkEnviroment.Settings.SyncUpdateIniterval;
        if (!IsMotion)
            return time - 2 * interval;
        // Nothing is sent of what rests: the object stood while packets came without it. A recording loses none.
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

namespace KNet;

/// <summary>
/// The game server's connections to the players, who must authenticate before they can send anything else.
/// </summary>
public sealed partial class ServerEntity : PeerEntity
{
    /// <summary>A connection. The ids are null until the player has authenticated.</summary>
    public readonly record struct ConnectionData(int connectionId, string? playerId, string? playerSessionId);

    /// <param name="playerData">Additional data from the client.</param>
    public readonly record struct AuthData(
        int connectionId,
        string playerId,
        string playerSessionId,
        BinaryStream playerData
    );

    /// <summary>
    /// How long a connection may exist without authentication, in seconds. Without this limit, silent connections would
    /// keep all players out. A client needs one round trip, and more if packets get lost.
    /// </summary>
    private const double AuthTimeout = 5;

    public sealed class PlayerConnection
    {
        public string? playerId;
        public string? playerSessionId;
        public readonly Connection connection = new();

        /// <summary>Whether the client has loaded the battle and gets its states.</summary>
        public bool isWorldSynced;

        /// <summary>
        /// Whether the client has been sent the objects, but hasn't confirmed yet that it has created them.
        /// </summary>
        internal bool isWorldSent;

        /// <summary>Whether the client was sent states in the last interval.</summary>
        internal bool receivesStates;

        /// <summary>The value of <see cref="Clock.Real"/> when the connection was opened.</summary>
        internal double connectedAt;

        internal void Clear()
        {
            playerId = playerSessionId = null;
            isWorldSynced = isWorldSent = receivesStates = false;
        }
    }

    public event Action<int>? onConnect;
    public event Action<ConnectionData>? onDisconnect;
    public event Action<NetworkErrorData>? onNetworkError;
    public event Action<AuthData>? onAuth;
    public event Action<int, LatencyInfoMessage>? onLatencyInfo;

    /// <summary>Raised when a client has created all objects. The argument is the player's id.</summary>
    public event Action<string>? onWorldSynchronized;

    /// <summary>Handles the game's messages. Returns false to drop the rest of the packet.</summary>
    public Func<MessageReceivedData, bool>? onMessageReceived;

    /// <summary>
    /// Whether a player with this id and this secret session id belongs to the match. If it isn't set, nobody can join.
    /// </summary>
    public Func<string, string, bool>? IsExpected;

    /// <summary>Whether players must load the battle before they can take part.</summary>
    public bool ShouldSynchronizeWorld;

    private readonly BinaryStream _receiveStream = new([]);

    public FixedSizeList<PlayerConnection> Connections { get; private set; } = new(0);

    public override void Init()
    {
        if (Connections.buffer.Length == 0)
        {
            Connections = new(NetworkEnviroment.Settings.MaxServerConnectionsCount);
            while (Connections.Add(new()) >= 0) { }
        }
        base.Init();
    }

    public override void Shutdown()
    {
        if (!Check("Shutdown()"))
            return;
        foreach (PlayerConnection slot in Connections.buffer)
        {
            if (slot.connection.IsActive)
            {
                slot.connection.Shutdown();
                DisconnectTransport(slot.connection.Id);
            }
            slot.Clear();
        }
        onConnect = null;
        onDisconnect = null;
        onNetworkError = null;
        onAuth = null;
        onLatencyInfo = null;
        onWorldSynchronized = null;
        onMessageReceived = null;
        IsExpected = null;
        ShouldSynchronizeWorld = false;
        base.Shutdown();
    }

    /// <summary>
    /// Called in each physics step. Once per send interval, sends the queued messages and closes connections that
    /// haven't authenticated in time.
    /// </summary>
    public void FixedUpdate()
    {
        if (!Check("FixedUpdate()") || !NetworkEnviroment.TimeManager.IsNewUpdate())
            return;
        foreach (PlayerConnection slot in Connections.buffer)
        {
            if (
                slot is { playerId: null, connection.IsActive: true }
                && Clock.Real > slot.connectedAt + AuthTimeout
            )
                Disconnect(slot.connection.Id);
            if (slot.connection.IsActive)
                slot.connection.SendStoredData();
        }
    }

    private PlayerConnection? Find(int connectionId)
    {
        foreach (PlayerConnection slot in Connections.buffer)
            if (slot.connection.IsActive && slot.connection.Id == connectionId)
                return slot;
        return null;
    }

    private PlayerConnection? Find(string? playerId)
    {
        foreach (PlayerConnection slot in Connections.buffer)
            if (playerId != null && slot.connection.IsActive && slot.playerId == playerId)
                return slot;
        return null;
    }

    public string? GetPlayerId(int connectionId) => Find(connectionId)?.playerId;

    public string? GetPlayerSessionId(int connectionId) => Find(connectionId)?.playerSessionId;

    public bool IsPlayerSynced(string? playerId) => IsActive && Find(playerId) is { isWorldSynced: true };

    public void SendMessage(AbstractMessage msg, int connectionId, UDPSendType sendType) =>
        Send(msg, Find(connectionId), sendType);

    public void SendMessage(AbstractMessage msg, string playerId, UDPSendType sendType) =>
        Send(msg, Find(playerId), sendType);

    public void SendMessageIfSynced(AbstractMessage msg, string playerId, UDPSendType sendType) =>
        Send(msg, Find(playerId) is { isWorldSynced: true } slot ? slot : null, sendType);

    private void Send(AbstractMessage msg, PlayerConnection? slot, UDPSendType sendType)
    {
        if (Check("SendMessage()") && slot != null)
            slot.connection.SendMessage(msg, sendType);
        else
            msg.Release();
    }

    /// <summary>Sends a message to all players who have loaded the battle.</summary>
    public void SendMessageToSynced(AbstractMessage msg, UDPSendType sendType)
    {
        if (Check("SendMessage()"))
            foreach (PlayerConnection slot in Connections.buffer)
                if (slot is { isWorldSynced: true, playerId: not null, connection.IsActive: true })
                {
                    msg.Share();
                    slot.connection.SendMessage(msg, sendType);
                }
        msg.Release();
    }

    /// <summary>Asks a player's client to load the battle.</summary>
    public void SynchronizeWorldState(string playerId, ISerializable worldData)
    {
        if (!Check("SynchronizeWorldState()"))
            return;
        if (Find(playerId) is not { } slot)
        {
            Logger.LogErrorFormat("Can't synchronize world state for token = {0}", playerId);
            return;
        }
        slot.isWorldSynced = slot.isWorldSent = false;
        SyncWorldStateMessage msg = AbstractMessage.GetMessage<SyncWorldStateMessage>(
            MessageType.SyncWorldState
        );
        msg.objectsCountToSpawn = NetworkEnviroment.World.SpawnedObjectsCount;
        msg.worldData.Reset();
        if (!worldData.Serialize(msg.worldData))
            Logger.LogError("Too small SyncWorldStateMessage.worldData buffer!");
        slot.connection.SendMessage(msg, UDPSendType.Reliable);
    }

    public void Disconnect(int connectionId)
    {
        DisconnectTransport(connectionId);
        OnDisconnect(connectionId);
    }

    protected internal override void OnConnect(int connectionId)
    {
        Logger.LogFormat("New connection with id = {0} established", connectionId);
        if (Array.Find(Connections.buffer, s => !s.connection.IsActive) is not { } slot)
        {
            Logger.LogWarning("Out of free connections!");
            DisconnectTransport(connectionId);
            return;
        }
        slot.connection.Init(this, connectionId);
        slot.Clear();
        slot.connectedAt = Clock.Real;
        onConnect?.Invoke(connectionId);
    }

    protected internal override void OnDisconnect(int connectionId)
    {
        // The transport also reports connections that were closed by the server itself.
        if (Find(connectionId) is not { } slot)
            return;
        Logger.LogFormat("Connection with id = {0} lost", connectionId);
        onDisconnect?.Invoke(new(connectionId, slot.playerId, slot.playerSessionId));
        slot.connection.Shutdown();
        slot.Clear();
    }

    protected internal override void OnNetworkError(int connectionId, TransportError error, string operation)
    {
        onNetworkError?.Invoke(new(connectionId, error, operation));
        if (Find(connectionId) != null)
            Disconnect(connectionId);
    }
}

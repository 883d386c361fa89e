namespace KNet;

/// <summary>The client's connection to the game server. Also adjusts the client's clock.</summary>
public sealed partial class ClientEntity : PeerEntity
{
    public event Action? onConnect;
    public event Action? onDisconnect;
    public event Action<NetworkErrorData>? onNetworkError;

    /// <summary>
    /// Raised when the server asks the client to load the battle. The stream contains the game's description of it.
    /// </summary>
    public event Action<BinaryStream>? onWorldSyncRequest;

    /// <summary>
    /// Handles the game's messages. Returns true to drop the rest of the packet; on the server, it's the other way
    /// round.
    /// </summary>
    public Func<MessageReceivedData, bool>? onMessageReceived;

    private int _serverConnectionId;
    private Connection? _serverConnection;
    private string _playerId = "";
    private string _playerSessionId = "";
    private ISerializable? _playerAuthData;
    private readonly BinaryStream _receiveStream = new([]);
    private int _objectsCountAnnounced;

    /// <summary>The number of objects that the server still has to send.</summary>
    private int _objectsCountToSpawn;
    private bool _isWorldEmpty;

    private bool IsConnected => _serverConnection is { IsActive: true };

    public override void Init()
    {
        _serverConnection ??= new();
        base.Init();
    }

    public override void Shutdown()
    {
        if (!Check("Shutdown()"))
            return;
        EndConnection();
        onConnect = onDisconnect = null;
        onNetworkError = null;
        onWorldSyncRequest = null;
        onMessageReceived = null;
        _packetTimings.Clear();
        Array.Clear(_receivedTicks);
        _timeRewindDelay = 0;
        _countedTime = _answeredTime = 0;
        _isWorldEmpty = false;
        base.Shutdown();
    }

    /// <summary>Closes the connection, so that another one can be opened.</summary>
    public void Reset()
    {
        if (!Check("Reset()"))
            return;
        EndConnection();
        _serverConnection = new();
    }

    private void EndConnection()
    {
        if (!IsConnected)
            return;
        _serverConnection!.Shutdown();
        DisconnectTransport(_serverConnection.Id);
    }

    /// <param name="playerAuthData">Additional data for the server; null if there is none.</param>
    public void ConnectToServer(
        string playerId,
        string playerSessionId,
        ISerializable? playerAuthData,
        string ip,
        int port
    )
    {
        if (!Check("ConnectToServer()"))
            return;
        Logger.LogFormat("Connecting to {0}:{1}", ip, port);
        _serverConnectionId = Connect(ip, port);
        if (_serverConnectionId == 0)
        {
            Logger.LogErrorFormat("Something went wrong during connection to {0}:{1}", ip, port);
            return;
        }
        _playerId = playerId;
        _playerSessionId = playerSessionId;
        _playerAuthData = playerAuthData;
    }

    public void SendMessage(AbstractMessage msg, UDPSendType sendType)
    {
        if (IsConnected)
            _serverConnection!.SendMessage(msg, sendType);
        else
            msg.Release();
    }

    /// <summary>Called at the end of each frame. Sends the queued messages and adjusts the clock.</summary>
    public void Update()
    {
        if (!Check("Update()"))
            return;
        if (_isWorldEmpty)
        {
            _isWorldEmpty = false;
            NetworkEnviroment.World.CountdownUntilPreparation--;
        }
        if (IsConnected)
            _serverConnection!.SendStoredData();
        UpdateClock();
    }

    /// <summary>Must be called when the level has been loaded. Requests the objects of the battle.</summary>
    public void AcceptWorldSync()
    {
        WorldState world = NetworkEnviroment.World;
        if (world.IsActive)
            world.Shutdown();
        world.Init(false);
        world.CountdownUntilPreparation++;
        _objectsCountToSpawn = _objectsCountAnnounced;
        // There is nothing to wait for. This is reported in the next update, when the caller has subscribed.
        _isWorldEmpty = _objectsCountToSpawn == 0;
        SendMessage(
            AbstractMessage.GetMessage<SyncWorldStateReadyMessage>(MessageType.SyncWorldStateReady),
            UDPSendType.Reliable
        );
    }

    protected internal override void OnConnect(int connectionId)
    {
        if (IsConnected || connectionId != _serverConnectionId)
        {
            Logger.LogWarningFormat("Unknown connectionId = {0} connected", connectionId);
            DisconnectTransport(connectionId);
            return;
        }
        Logger.LogFormat("Server connectionId = {0}", connectionId);
        onConnect?.Invoke();
        _serverConnection!.Init(this, connectionId);
        PlayerAuthMessage msg = AbstractMessage.GetMessage<PlayerAuthMessage>(MessageType.PlayerAuth);
        msg.playerId = _playerId;
        msg.playerSessionId = _playerSessionId;
        msg.playerData.Reset();
        if (_playerAuthData?.Serialize(msg.playerData) == false)
            Logger.LogError("Too small PlayerAuthData buffer!");
        SendMessage(msg, UDPSendType.Reliable);
    }

    protected internal override void OnDisconnect(int connectionId)
    {
        if (!IsConnected || _serverConnection!.Id != connectionId)
        {
            // The server didn't respond, or refused the connection.
            if (connectionId == _serverConnectionId)
                onDisconnect?.Invoke();
            else
                Logger.LogWarningFormat("Unknown connectionId = {0} disconnected", connectionId);
            return;
        }
        _serverConnection.Shutdown();
        onDisconnect?.Invoke();
    }

    protected internal override void OnNetworkError(int connectionId, TransportError error, string operation)
    {
        if (!IsConnected || _serverConnection!.Id != connectionId)
            Logger.LogWarningFormat("Unknown connectionId = {0} generated error = {1}", connectionId, error);
        onNetworkError?.Invoke(new(connectionId, error, operation));
    }
}

namespace KNet;

/// <summary>Base class of client and server. Passes received data and changes of connections to the subclass.</summary>
public abstract class PeerEntity
{
    private readonly record struct DelayedPacket(float delay, int connectionId, byte[] data);

    private readonly byte[] _receiveBuffer = new byte[NetworkConfig.MAX_PACKET_SIZE];
    private readonly List<DelayedPacket> _delayedPackets = [];
    private Transport? _host;

    public bool IsActive { get; private set; }

    public bool IsHostInited => _host != null;

    /// <summary>The port it listens on.</summary>
    public int Port => _host?.Port ?? 0;

    protected internal abstract void OnConnect(int connectionId);

    protected internal abstract void OnDisconnect(int connectionId);

    protected internal abstract void OnNetworkError(int connectionId, TransportError error, string operation);

    protected internal abstract void OnDataReceived(int connectionId, byte[] data, int dataSize);

    public virtual void Init()
    {
        if (IsActive)
            Logger.LogError("Call Shutdown() before Init()");
        IsActive = true;
    }

    public virtual void Shutdown()
    {
        if (!Check("Shutdown()"))
            return;
        IsActive = false;
        _host?.Close();
        _host = null;
        _delayedPackets.Clear();
    }

    protected bool Check(string operation)
    {
        if (!IsActive)
            Logger.LogError("Call Init() before " + operation);
        return IsActive;
    }

    /// <param name="port">0 for any free one.</param>
    public void InitHost(int port, int maxConnectionsNumber)
    {
        if (!Check("InitHost()"))
            return;
        // The format of the packets depends on the content, so only games of the same version may connect.
        Transport host = Transport.Open(
            port,
            maxConnectionsNumber,
            out TransportError error,
            Game.VersionsConfig.gameVersion
        );
        if (LogNetworkError(error, 0, "Open"))
            return;
        _host = host;
        Logger.LogFormat("Host created at port = {0}", host.Port);
    }

    /// <summary>Called in each frame. Handles everything that has arrived.</summary>
    public void ReceiveData()
    {
        if (!Check("ReceiveData()"))
            return;
        ReceiveDelayed();
        while (_host != null && _host.Next(_receiveBuffer, out TransportEvent e))
        {
            switch (e.Kind)
            {
                case TransportEventKind.Data when NetworkEnviroment.Settings.EmulateDelay:
                    int[] delays = NetworkEnviroment.Settings.EmulatedDelays;
                    float delay = delays.Length > 0 ? RandomUtils.PickRandom(delays) / 1000f : 0;
                    _delayedPackets.Add(new(delay, e.Connection, _receiveBuffer[..e.Count]));
                    break;
                case TransportEventKind.Data:
                    HandleReceivedPacket(e.Connection, _receiveBuffer, e.Count);
                    break;
                case TransportEventKind.Connected:
                    Logger.LogFormat("New connectionId = {0}", e.Connection);
                    OnConnect(e.Connection);
                    break;
                case TransportEventKind.Disconnected:
                    Logger.LogFormat("ConnectionId = {0} lost", e.Connection);
                    OnDisconnect(e.Connection);
                    return;
                default:
                    LogNetworkError(e.Error, e.Connection, "Receive");
                    return;
            }
        }
    }

    private void ReceiveDelayed()
    {
        for (int i = 0; i < _delayedPackets.Count; )
        {
            DelayedPacket packet = _delayedPackets[i];
            packet = packet with { delay = packet.delay - Clock.RealDelta };
            if (packet.delay > 0)
            {
                _delayedPackets[i++] = packet;
                continue;
            }
            _delayedPackets.RemoveAt(i);
            HandleReceivedPacket(packet.connectionId, packet.data, packet.data.Length);
        }
    }

    private void HandleReceivedPacket(int connectionId, byte[] data, int dataSize)
    {
        NetworkEnviroment.Info.InTraffic.AddPacketInfo(dataSize);
        NetworkClientProfiler.LogPacket(dataSize);
        OnDataReceived(connectionId, data, dataSize);
    }

    public void SendData(int connectionId, byte[] data, int dataSize, UDPSendType sendType)
    {
        if (!Check("SendData()") || _host == null)
            return;
        TransportError error = _host.Send(
            connectionId,
            data.AsSpan(0, dataSize),
            sendType == UDPSendType.Reliable
        );
        if (!LogNetworkError(error, connectionId, "Send"))
            NetworkEnviroment.Info.OutTraffic.AddPacketInfo(dataSize);
    }

    /// <returns>The connection's id; 0 if an error occurred.</returns>
    protected int Connect(string ip, int port)
    {
        TransportError error = TransportError.WrongHost;
        int id = _host?.Connect(ip, port, out error) ?? 0;
        return LogNetworkError(error, id, "Connect") ? 0 : id;
    }

    protected void DisconnectTransport(int connectionId)
    {
        // The other side may have closed the connection already.
        if (_host?.Disconnect(connectionId) is { } error and not TransportError.WrongConnection)
            LogNetworkError(error, connectionId, "Disconnect");
    }

    /// <returns>Whether there was an error.</returns>
    public bool LogNetworkError(TransportError error, int connectionId, string operation)
    {
        if (error == TransportError.Ok)
            return false;
        Logger.LogFormat("NetworkError {0} during {1} from connection {2}", error, operation, connectionId);
        OnNetworkError(connectionId, error, operation);
        return true;
    }
}

using System.Net;
using System.Net.Sockets;
using LiteNetLib;

namespace Engine;

/// <summary>
/// A network endpoint that sends and receives UDP datagrams, either reliable and ordered or unreliable. Its threads
/// pass events through a queue, which <see cref="Next"/> reads.
/// </summary>
public sealed class Transport : ILiteNetEventListener
{
    /// <summary>Maximum size of a datagram in bytes.</summary>
    public const int MaxSize = 1420;

    private readonly LiteNetManager _manager;
    private readonly Queue<(TransportEvent What, NetPacketReader? Data)> _events = [];
    private readonly int _connections;
    private readonly string _connectionKey;
    private readonly bool _isStepped = AreStepped;
    private double _steppedTo = Clock.Real;

    static Transport() => NetDebug.Logger = new LibraryLog();

    private Transport(int connections, string connectionKey)
    {
        (_connections, _connectionKey) = (connections, connectionKey);
        _manager = new LiteNetManager(this, null)
        {
            DisconnectTimeout = 3500,
            ReconnectDelay = 500,
            MaxConnectAttempts = 6,
            UpdateTime = 5,
            // Room for the largest datagram in one unreliable packet.
            MtuOverride = 1432,
            IPv6Enabled = false,
        };
    }

    /// <summary>Endpoints run without threads, and their time-outs use <see cref="Clock.Real"/>.</summary>
    internal static bool AreStepped { get; set; }

    public bool IsOpen => _manager.IsRunning;

    public int Port => _manager.LocalPort;

    /// <summary>Opens an endpoint on a port (0: any) with a maximum number of connections.</summary>
    /// <param name="connectionKey">Connections between endpoints with different keys are refused.</param>
    public static Transport Open(
        int port,
        int connections,
        out TransportError error,
        string connectionKey = ""
    )
    {
        Transport host = new(connections, connectionKey);
        error =
            port is >= 0 and <= ushort.MaxValue && host.Start(port)
                ? TransportError.Ok
                : TransportError.WrongHost;
        return host;
    }

    /// <summary>
    /// By default the library prints errors with their stack trace to the console; callers get an error code instead.
    /// </summary>
    private sealed class LibraryLog : INetLogger
    {
        public void WriteNet(NetLogLevel level, string text, params object[] values)
        {
            string message = values.Length > 0 ? string.Format(text, values) : text;
            Log.Info("Network: " + message.Split('\n')[0].TrimEnd());
        }
    }

    private bool Start(int port) => _isStepped ? _manager.StartInManualMode(port) : _manager.Start(port);

    /// <summary>Without threads: sends, resends and times out everything that is due.</summary>
    private void CatchUp()
    {
        if (!_isStepped)
            return;
        _manager.ManualUpdate((float)(Clock.Real - _steppedTo) * 1000);
        _steppedTo = Clock.Real;
    }

    /// <summary>
    /// Starts connecting and returns the connection's id; an event reports the result. Returns 0 if it could not
    /// start.
    /// </summary>
    public int Connect(string host, int port, out TransportError error)
    {
        error = TransportError.WrongHost;
        if (!IsOpen)
            return 0;
        error = TransportError.NoSuchAddress;
        if (port is <= 0 or > ushort.MaxValue)
            return 0;
        try
        {
            LiteNetPeer peer = _manager.Connect(host, port, _connectionKey);
            error = TransportError.Ok;
            return peer.Id + 1;
        }
        catch (Exception e) when (e is SocketException or ArgumentException)
        {
            return 0;
        }
    }

    public TransportError Disconnect(int connection)
    {
        if (!IsOpen)
            return TransportError.WrongHost;
        if (!_manager.TryGetPeerById(connection - 1, out LiteNetPeer? peer))
            return TransportError.WrongConnection;
        peer.Disconnect();
        return TransportError.Ok;
    }

    public TransportError Send(int connection, ReadOnlySpan<byte> data, bool reliable)
    {
        if (!IsOpen)
            return TransportError.WrongHost;
        if (data.Length > MaxSize)
            return TransportError.MessageTooLong;
        if (
            !_manager.TryGetPeerById(connection - 1, out LiteNetPeer? peer)
            || peer.ConnectionState != ConnectionState.Connected
        )
            return TransportError.WrongConnection;
        peer.Send(data, reliable ? DeliveryMethod.ReliableOrdered : DeliveryMethod.Unreliable);
        CatchUp();
        return TransportError.Ok;
    }

    /// <summary>Reads the next event and copies its data into the buffer. False if there is none.</summary>
    public bool Next(Span<byte> buffer, out TransportEvent e)
    {
        if (_events.Count == 0 && IsOpen)
        {
            _manager.PollEvents();
            CatchUp();
        }
        if (!_events.TryDequeue(out (TransportEvent What, NetPacketReader? Data) next))
        {
            e = default;
            return false;
        }
        e = next.What;
        if (next.Data is not { } data)
            return true;
        ReadOnlySpan<byte> bytes = data.GetRemainingBytesSpan();
        if (bytes.Length <= buffer.Length)
            bytes.CopyTo(buffer);
        else
            e = new TransportEvent(
                TransportEventKind.Failed,
                e.Connection,
                Error: TransportError.MessageTooLong
            );
        data.Recycle();
        return true;
    }

    /// <summary>Disconnects all peers and closes the endpoint; unread events are lost.</summary>
    public void Close()
    {
        _manager.Stop(true);
        foreach ((_, NetPacketReader? data) in _events)
            data?.Recycle();
        _events.Clear();
    }

    void ILiteNetEventListener.OnPeerConnected(LiteNetPeer peer) =>
        _events.Enqueue((new TransportEvent(TransportEventKind.Connected, peer.Id + 1), null));

    void ILiteNetEventListener.OnPeerDisconnected(LiteNetPeer peer, DisconnectInfo info)
    {
        TransportError error = info.Reason switch
        {
            DisconnectReason.RemoteConnectionClose or DisconnectReason.DisconnectPeerCalled =>
                TransportError.Ok,
            DisconnectReason.Timeout or DisconnectReason.ConnectionFailed => TransportError.Timeout,
            DisconnectReason.UnknownHost => TransportError.NoSuchAddress,
            DisconnectReason.ConnectionRejected or DisconnectReason.InvalidProtocol => TransportError.Refused,
            _ => TransportError.SocketFailed,
        };
        _events.Enqueue(
            (new TransportEvent(TransportEventKind.Disconnected, peer.Id + 1, Error: error), null)
        );
    }

    void ILiteNetEventListener.OnNetworkReceive(
        LiteNetPeer peer,
        NetPacketReader reader,
        DeliveryMethod method
    ) =>
        _events.Enqueue(
            (new TransportEvent(TransportEventKind.Data, peer.Id + 1, reader.AvailableBytes), reader)
        );

    void ILiteNetEventListener.OnNetworkError(IPEndPoint endPoint, SocketError socketError) =>
        _events.Enqueue(
            (new TransportEvent(TransportEventKind.Failed, 0, Error: TransportError.SocketFailed), null)
        );

    void ILiteNetEventListener.OnConnectionRequest(LiteConnectionRequest request)
    {
        if (_manager.ConnectedPeersCount < _connections)
            request.AcceptIfKey(_connectionKey);
        else
            request.Reject();
    }

    void ILiteNetEventListener.OnNetworkReceiveUnconnected(
        IPEndPoint remoteEndPoint,
        NetPacketReader reader,
        UnconnectedMessageType messageType
    ) => reader.Recycle();

    void ILiteNetEventListener.OnNetworkLatencyUpdate(LiteNetPeer peer, int latency) { }

    void ILiteNetEventListener.OnPeerAddressChanged(LiteNetPeer peer, IPEndPoint previousAddress) { }

    void ILiteNetEventListener.OnMessageDelivered(LiteNetPeer peer, object userData) { }
}

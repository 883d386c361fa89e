namespace KNet;

/// <summary>
/// A connection between server and client. Packs queued messages into datagrams. The server also stores which packet
/// contained which messages, until the client has confirmed it.
/// </summary>
public sealed class Connection
{
    private const int MAX_SEND_MSGS_COUNT = 4096;
    private const int MAX_PACKETS_COUNT = 100;

    private readonly List<AbstractMessage>[] _sendData =
    [
        [],
        [],
    ];
    private readonly Packet[] _packets =
    [
        .. Enumerable.Range(0, MAX_PACKETS_COUNT).Select(_ => new Packet()),
    ];
    private readonly BinaryStream _sendStream;
    private PeerEntity _peer = null!;
    private int _currentPacketIndex;
    private int _packetsSent;

    private sealed class Packet
    {
        public bool isNull = true;
        public int id;
        public int time;

        /// <summary>False if it contains a message that must be kept until the client has confirmed it.</summary>
        public bool isReusable = true;
        public readonly List<AbstractMessage> msgs = [];

        public void Clear()
        {
            foreach (AbstractMessage msg in msgs)
                msg.Release();
            msgs.Clear();
            isNull = isReusable = true;
        }
    }

    public Connection() => _sendStream = new(new byte[NetworkEnviroment.Settings.packetSize]);

    /// <summary>The transport's id of the connection.</summary>
    public int Id { get; set; }
    public bool IsActive { get; private set; }

    public void Init(PeerEntity peer, int id)
    {
        if (IsActive)
        {
            Logger.LogError("Call Shutdown() before Init()");
            return;
        }
        _peer = peer;
        Id = id;
        IsActive = true;
    }

    public void Shutdown()
    {
        if (!Check("Shutdown()"))
            return;
        foreach (List<AbstractMessage> queue in _sendData)
            ReleaseAll(queue);
        foreach (Packet packet in _packets)
            packet.Clear();
        IsActive = false;
    }

    private bool Check(string operation)
    {
        if (!IsActive)
            Logger.LogError("Call Init() before " + operation);
        return IsActive;
    }

    private static void ReleaseAll(List<AbstractMessage> queue)
    {
        foreach (AbstractMessage msg in queue)
            msg.Release();
        queue.Clear();
    }

    /// <summary>Queues a message. The connection releases it later.</summary>
    public void SendMessage(AbstractMessage msg, UDPSendType sendType)
    {
        if (!Check("SendMessage()"))
        {
            msg.Release();
            return;
        }
        List<AbstractMessage> queue = _sendData[(int)sendType];
        if (queue.Count >= MAX_SEND_MSGS_COUNT && sendType == UDPSendType.Unreliable)
        {
            ReleaseAll(queue);
            msg.Release();
            return;
        }
        if (queue.Count >= MAX_SEND_MSGS_COUNT)
        {
            Logger.LogErrorFormat("Send buffer too small! Buffer size = {0}", queue.Count);
            SendStoredData();
        }
        if (IsActive)
            queue.Add(msg);
        else
            msg.Release();
    }

    /// <summary>
    /// Sends the queued messages. If the packet numbers are used up, the rest waits for the next call.
    /// </summary>
    public void SendStoredData()
    {
        if (!Check("SendStoredData()"))
            return;
        _packetsSent = 0;
        SendQueue(UDPSendType.Reliable);
        SendQueue(UDPSendType.Unreliable);
    }

    private void SendQueue(UDPSendType sendType)
    {
        List<AbstractMessage> queue = _sendData[(int)sendType];
        if (queue.Count == 0 || _packetsSent == PacketHeader.MaxPackets)
            return;
        if (sendType == UDPSendType.Unreliable)
            queue.Sort(AbstractMessageComparer.Instance);
        StartPacket();
        int lastType = -1,
            done = 0;
        for (; done < queue.Count; done++)
        {
            AbstractMessage msg = queue[done];
            // The object may have been destroyed since the message was queued.
            if (msg.CanSerialize())
            {
                if (!msg.Serialize(_sendStream, lastType))
                {
                    if (_packetsSent == PacketHeader.MaxPackets)
                        break;
                    FinishPacket(sendType, done);
                    if (!IsActive)
                        return;
                    done = 0;
                    StartPacket();
                    if (!msg.Serialize(_sendStream, -1))
                    {
                        Logger.LogWarningFormat("Can't serialize message to send. Type = {0}", msg.Type);
                        msg.Release();
                        lastType = -1;
                        continue;
                    }
                }
                lastType = msg.Type;
            }
            Keep(msg);
        }
        FinishPacket(sendType, done);
    }

    private void Keep(AbstractMessage msg)
    {
        if (!NetworkEnviroment.IsServer)
        {
            msg.Release();
            return;
        }
        Packet packet = _packets[_currentPacketIndex];
        packet.msgs.Add(msg);
        packet.isReusable &= !msg.holdPacketUntilConfirmation;
    }

    private void StartPacket()
    {
        _sendStream.Reset();
        PacketHeader header = new(_packetsSent++, NetworkEnviroment.TimeManager.CurrentTime);
        header.Write(_sendStream);
        if (!NetworkEnviroment.IsServer)
            return;
        _currentPacketIndex = FindPacketIndex();
        Packet packet = _packets[_currentPacketIndex];
        packet.Clear();
        packet.isNull = false;
        packet.id = header.id;
        packet.time = header.time;
    }

    /// <summary>
    /// The index of a free packet. If there is none, the oldest that needn't be confirmed; otherwise the last one used.
    /// </summary>
    private int FindPacketIndex()
    {
        int best = _currentPacketIndex;
        for (int i = 0; i < _packets.Length; i++)
        {
            if (_packets[i].isNull)
                return i;
            if (
                _packets[i].isReusable
                && (!_packets[best].isReusable || _packets[i].time < _packets[best].time)
            )
                best = i;
        }
        return best;
    }

    /// <param name="taken">
    /// The number of messages at the start of the queue that have been written. They are removed before sending: if
    /// that fails, the connection is closed, which releases all messages in the queue.
    /// </param>
    private void FinishPacket(UDPSendType sendType, int taken)
    {
        _sendData[(int)sendType].RemoveRange(0, taken);
        // If there is no space left for this mark, the packet ends with its data.
        _sendStream.WriteMessageType(MessageType.None, -1);
        _peer.SendData(Id, _sendStream.Buffer, (_sendStream.Offset + 7) / 8, sendType);
    }

    /// <summary>Called when the client has confirmed a packet. Notifies the messages in it.</summary>
    public void HandlePacketConfirmation(PacketConfirmationMessage confirmation)
    {
        foreach (Packet packet in _packets)
        {
            if (packet.isNull || packet.time != confirmation.packetTime || packet.id != confirmation.packetId)
                continue;
            foreach (AbstractMessage msg in packet.msgs)
                msg.HandleConfirmation(Id);
            packet.Clear();
            return;
        }
    }
}

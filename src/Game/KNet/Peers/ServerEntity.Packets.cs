namespace KNet;

// Reads the clients' packets.
public sealed partial class ServerEntity
{
    protected internal override void OnDataReceived(int connectionId, byte[] data, int dataSize)
    {
        BinaryStream stream = _receiveStream;
        stream.Init(data, dataSize);
        PacketHeader header = PacketHeader.Read(stream);
        int lastType = -1;
        while (stream.ReadMessageType(lastType, out int type) && type != MessageType.None)
        {
            // Handling a message may have ended the connection.
            if (Find(connectionId) is not { } slot)
                return;
            // Before a player has authenticated, all other messages are ignored.
            if (slot.playerId == null && type != MessageType.PlayerAuth)
                return;
            if (!Handle(slot, new(slot.playerId, type, lastType, header.time, stream)) || stream.HasFailed)
            {
                Drop(header);
                return;
            }
            lastType = type;
        }
        if (stream.HasFailed)
            Drop(header);
    }

    private static void Drop(PacketHeader header) =>
        Logger.LogErrorFormat(
            "Something goes wrong and the packet was droped. PacketId = {0}. PacketTime = {1}",
            header.id,
            header.time
        );

    /// <returns>False to drop the rest of the packet.</returns>
    private bool Handle(PlayerConnection slot, MessageReceivedData data)
    {
        switch (data.msgType)
        {
            case MessageType.PlayerAuth:
                if (!data.TryRead(out PlayerAuthMessage? auth))
                    return false;
                HandlePlayerAuth(auth, slot.connection.Id);
                auth.Release();
                return true;
            case MessageType.LatencyInfo:
                if (!data.TryRead(out LatencyInfoMessage? probe))
                    return false;
                AnswerLatencyInfo(probe, slot.connection);
                probe.Release();
                return true;
            case MessageType.PacketConfirmation:
                if (!data.TryRead(out PacketConfirmationMessage? confirmation))
                    return false;
                slot.connection.HandlePacketConfirmation(confirmation);
                confirmation.Release();
                return true;
            // Each step of the handshake is accepted only once. Otherwise, clients could make the server send all
            // objects again and again.
            case MessageType.SyncWorldStateReady when !slot.isWorldSynced && !slot.isWorldSent:
                slot.isWorldSent = true;
                NetworkEnviroment.World.Replicate(slot.connection);
                return true;
            case MessageType.SyncWorldStateSuccess when slot.isWorldSent:
                (slot.isWorldSent, slot.isWorldSynced) = (false, true);
                onWorldSynchronized?.Invoke(slot.playerId!);
                return true;
            case MessageType.SyncWorldStateReady or MessageType.SyncWorldStateSuccess:
                return false;
            default:
                return onMessageReceived?.Invoke(data) ?? false;
        }
    }

    private void HandlePlayerAuth(PlayerAuthMessage msg, int connectionId)
    {
        if (msg.playerId == "" || IsExpected?.Invoke(msg.playerId, msg.playerSessionId) != true)
        {
            Logger.LogWarningFormat("Connection with id = {0} is not on the roster", connectionId);
            Disconnect(connectionId);
            return;
        }
        // The player comes back while his old connection is still open.
        foreach (PlayerConnection other in Connections.buffer)
            if (
                other.connection.IsActive
                && other.playerId == msg.playerId
                && other.playerSessionId == msg.playerSessionId
            )
                Disconnect(other.connection.Id);
        if (Find(connectionId) is not { } slot)
            return;
        slot.playerId = msg.playerId;
        slot.playerSessionId = msg.playerSessionId;
        slot.isWorldSynced = !ShouldSynchronizeWorld;
        onAuth?.Invoke(new(connectionId, msg.playerId, msg.playerSessionId, msg.playerData));
    }

    private void AnswerLatencyInfo(LatencyInfoMessage probe, Connection connection)
    {
        onLatencyInfo?.Invoke(connection.Id, probe);
        LatencyInfoMessage answer = AbstractMessage.GetMessage<LatencyInfoMessage>(MessageType.LatencyInfo);
        answer.clientTime = probe.clientTime;
        answer.serverTime = NetworkEnviroment.TimeManager.CurrentTime;
        connection.SendMessage(answer, UDPSendType.Unreliable);
    }
}

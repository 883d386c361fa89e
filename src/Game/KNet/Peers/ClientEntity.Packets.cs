namespace KNet;

// Reads the server's packets.
public sealed partial class ClientEntity
{
    protected internal override void OnDataReceived(int connectionId, byte[] data, int dataSize)
    {
        if (!IsConnected || _serverConnection!.Id != connectionId)
        {
            Logger.LogWarningFormat("Received data from unknown connectionId = {0}", connectionId);
            return;
        }
        BinaryStream stream = _receiveStream;
        stream.Init(data, dataSize);
        NetworkClientProfiler.LogPacketNonTyped(dataSize);
        PacketHeader header = PacketHeader.Read(stream);
        int lastType = -1;
        int messageStart = stream.Offset;
        while (stream.ReadMessageType(lastType, out int type) && type != MessageType.None)
        {
            // A handler may have ended the connection.
            if (!Handle(type, lastType, header.time, stream) || stream.HasFailed || !IsConnected)
            {
                Drop(header);
                return;
            }
            lastType = type;
            NetworkClientProfiler.LogPacketByType(type, stream.Offset - messageStart);
            messageStart = stream.Offset;
        }
        if (stream.HasFailed)
        {
            Drop(header);
            return;
        }
        if (_packetTimings.Count < MaxPacketTimings && !_packetTimings.Contains(header.time))
            _packetTimings.Add(header.time);
        PacketConfirmationMessage msg = AbstractMessage.GetMessage<PacketConfirmationMessage>(
            MessageType.PacketConfirmation
        );
        msg.packetId = header.id;
        msg.packetTime = header.time;
        SendMessage(msg, UDPSendType.Reliable);
    }

    private static void Drop(PacketHeader header) =>
        Logger.LogErrorFormat(
            "Something goes wrong and the packet was dropped.\nPacketId = {0}. PacketTime = {1}",
            header.id,
            header.time
        );

    /// <returns>False to drop the packet.</returns>
    private bool Handle(int type, int lastType, int time, BinaryStream stream)
    {
        MessageReceivedData data = new(null, type, lastType, time, stream);
        switch (type)
        {
            case MessageType.LatencyInfo:
                if (!data.TryRead(out LatencyInfoMessage? latency))
                    return false;
                // This message is sent together with the states, but also while no object changes.
                RecordReceivedTick(time);
                HandleLatencyInfo(latency);
                latency.Release();
                return true;
            case MessageType.Spawn:
                if (!data.TryRead(out SpawnMessage? spawn))
                    return false;
                bool isSpawned = HandleSpawnMessage(spawn);
                spawn.Release();
                return isSpawned;
            case MessageType.SyncWorldState:
                if (!data.TryRead(out SyncWorldStateMessage? sync))
                    return false;
                Logger.LogFormat(
                    "Starting to sync world state. Objects to sync = {0}",
                    sync.objectsCountToSpawn
                );
                _objectsCountAnnounced = sync.objectsCountToSpawn;
                onWorldSyncRequest?.Invoke(sync.worldData);
                sync.Release();
                return true;
            case >= MessageType.SyncTransform and <= MessageType.SyncAnimation:
                return !HandleSyncMessage(stream, type, time);
            case >= MessageType.TriggerEmpty and <= MessageType.TriggerAnimator:
                return !HandleTriggerMessage(stream, type, time);
            default:
                return onMessageReceived?.Invoke(data) == false;
        }
    }

    private bool HandleSpawnMessage(SpawnMessage msg)
    {
        WorldState world = NetworkEnviroment.World;
        // Objects are only accepted while the client joins the battle.
        if (
            !world.IsActive
            || _objectsCountToSpawn <= 0
            || NetworkEnviroment.Settings.GetTemplate(msg.templateId) is not { } template
        )
            return false;
        SceneObject spawned = template.Clone();
        List<AbstractSyncComponent> components = [];
        spawned.GetAll(components, Search.Below, true);
        foreach (AbstractSyncComponent component in components)
            component.Init();
        List<ISerializable> parts = [];
        spawned.GetAll(parts, Search.Below, true);
        foreach (ISerializable part in parts)
            part.Deserialize(msg.spawnData);
        if (msg.spawnData.HasFailed)
        {
            spawned.DestroyNow();
            return false;
        }
        if (msg.isLocalAutority)
        {
            List<IAuthorable> owned = [];
            spawned.GetAll(owned, Search.Below, true);
            foreach (IAuthorable part in owned)
                part.MarkLocalAutority();
        }
        world.RegisterObject(spawned);
        if (--_objectsCountToSpawn == 0)
            world.CountdownUntilPreparation--;
        return true;
    }

    /// <summary>Reads the state of a component. The game calls this for its own types of messages.</summary>
    /// <returns>Whether the packet must be dropped.</returns>
    public bool HandleSyncMessage(BinaryStream stream, int msgType, int time)
    {
        if (!Check("HandleSyncMessage()"))
            return true;
        WorldState world = NetworkEnviroment.World;
        if (!world.IsActive)
            return true;
        int index = stream.ReadInt(0, world.GetSyncMappingLength(msgType));
        if (stream.HasFailed || world.GetSyncComponent(msgType, index) is not { } component)
        {
            Logger.LogErrorFormat(
                "Can't find synccomponent! msgType = {0} syncObjectId = {1}",
                msgType,
                index
            );
            return true;
        }
        bool wasIdle = component.SyncMsgsCount == 0;
        component.Deserialize(stream, time, index);
        RecordReceivedTick(time);
        if (wasIdle && component.SyncMsgsCount > 0)
            world.AddSyncComponentToUpdate(component);
        return false;
    }

    /// <summary>Reads an event of a component. The game calls this for its own types of messages.</summary>
    /// <returns>Whether the packet must be dropped.</returns>
    public bool HandleTriggerMessage(BinaryStream stream, int msgType, int time)
    {
        if (!Check("HandleTriggerMessage()"))
            return true;
        WorldState world = NetworkEnviroment.World;
        if (!world.IsActive)
            return true;
        int index = stream.ReadInt(0, world.GetTriggerMappingLength(msgType));
        if (stream.HasFailed || world.GetTriggerComponent(msgType, index) is not { } component)
        {
            Logger.LogErrorFormat(
                "Can't find triggercomponent! msgType = {0} syncObjectId = {1}",
                msgType,
                index
            );
            return true;
        }
        bool wasIdle = component.TriggersCount == 0;
        component.Deserialize(stream, time, index);
        if (wasIdle && component.TriggersCount > 0)
            world.AddTriggerComponentToUpdate(component);
        return false;
    }
}

namespace KNet;

/// <summary>The peer of the game-server role: one slot a player.</summary>
public sealed class ServerEntity
{
    public readonly record struct DisconnectData(int connectionId, string? playerId, string? playerSessionId);

    public sealed class PlayerConnection
    {
        public int connectionId;
        public string? playerId;
        public bool isWorldSynced;
    }

    public event Action<DisconnectData>? onDisconnect;

    public FixedSizeList<PlayerConnection> Connections { get; } = new(0);

    [Pending("makes the slots")]
    public void Init() { }

    [Pending("ends every connection")]
    public void Shutdown() => onDisconnect = null;

    [Pending("says whether that player shows the same world")]
    public bool IsPlayerSynced(string? playerId) => false;

    [Pending("queues the message for one connection")]
    public void SendMessage(AbstractMessage msg, int connectionId, UDPSendType sendType) => msg.Release();

    [Pending("queues the message for one player")]
    public void SendMessage(AbstractMessage msg, string playerId, UDPSendType sendType) => msg.Release();

    [Pending("queues the message for a player whose world is in step")]
    public void SendMessageIfSynced(AbstractMessage msg, string playerId, UDPSendType sendType) =>
        msg.Release();

    [Pending("queues the message for everybody whose world is in step")]
    public void SendMessageToSynced(AbstractMessage msg, UDPSendType sendType) => msg.Release();
}

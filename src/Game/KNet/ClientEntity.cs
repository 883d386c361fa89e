namespace KNet;

/// <summary>The peer of a client: its link to the game server.</summary>
public sealed class ClientEntity
{
    [Pending("gets ready to connect")]
    public void Init() { }

    [Pending("ends the connection")]
    public void Shutdown() { }

    [Pending("queues the message for the server")]
    public void SendMessage(AbstractMessage msg, UDPSendType sendType) => msg.Release();
}

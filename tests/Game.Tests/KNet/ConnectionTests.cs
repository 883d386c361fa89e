using KNet;

namespace Game.Tests.KNet;

public sealed class ConnectionTests : GameTest
{
    /// <summary>One message doesn't fill a packet, a thousand fill several.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(1000)]
    public void A_send_to_who_is_gone_ends_his_connection_and_frees_its_messages(int count)
    {
        const int gone = 7;
        NetworkEnviroment.Init(NetworkType.Server, NetworkConfig.Instance);
        NetworkEnviroment.TimeManager.Init(0);
        NetworkEnviroment.World.Init(false);
        ServerEntity server = NetworkEnviroment.Server;
        server.InitHost(0, 1);
        server.OnConnect(gone);
        Connection connection = server.Connections.buffer[0].connection;
        for (int i = 0; i < count; i++)
            connection.SendMessage(
                AbstractMessage.GetMessage<LatencyInfoMessage>(MessageType.LatencyInfo),
                UDPSendType.Reliable
            );

        connection.SendStoredData();

        Assert.False(connection.IsActive);
        Assert.Equal(0, AbstractMessage.Count(MessageType.LatencyInfo).InUse);
    }
}

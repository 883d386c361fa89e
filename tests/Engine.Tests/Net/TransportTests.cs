namespace Engine.Tests;

public class TransportTests
{
    private readonly byte[] _buffer = new byte[Transport.MaxSize];

    [Fact]
    public void Two_hosts_talk_and_notice_the_end()
    {
        Transport server = Transport.Open(0, 1, out TransportError error);
        Assert.Equal(TransportError.Ok, error);
        Transport client = Transport.Open(0, 0, out _);
        try
        {
            int toServer = client.Connect("127.0.0.1", server.Port, out error);
            Assert.Equal(TransportError.Ok, error);
            int toClient = Wait(server, TransportEventKind.Connected).Connection;
            Assert.Equal(toServer, Wait(client, TransportEventKind.Connected).Connection);

            // A datagram of maximum size arrives unreliably; the reliable ones arrive complete and in order.
            byte[] data = new byte[Transport.MaxSize];
            data[^1] = 77;
            Assert.Equal(TransportError.Ok, client.Send(toServer, data, reliable: false));
            Assert.Equal(Transport.MaxSize, Wait(server, TransportEventKind.Data).Count);
            Assert.Equal(77, _buffer[^1]);
            for (byte i = 0; i < 50; i++)
                server.Send(toClient, [i], reliable: true);
            for (byte i = 0; i < 50; i++)
            {
                Wait(client, TransportEventKind.Data);
                Assert.Equal(i, _buffer[0]);
            }

            // The endpoint accepts only one connection.
            Transport third = Transport.Open(0, 0, out _);
            third.Connect("127.0.0.1", server.Port, out _);
            Assert.Equal(TransportError.Refused, Wait(third, TransportEventKind.Disconnected, server).Error);
            third.Close();

            Assert.Equal(TransportError.MessageTooLong, client.Send(toServer, new byte[1421], true));
            Assert.Equal(TransportError.WrongConnection, client.Send(99, data, true));
            Assert.Equal(TransportError.Ok, client.Disconnect(toServer));
            Assert.Equal(toClient, Wait(server, TransportEventKind.Disconnected).Connection);
        }
        finally
        {
            client.Close();
            server.Close();
        }
        Assert.Equal(TransportError.WrongHost, client.Send(1, [1], true));
    }

    [Fact]
    public void An_endpoint_with_another_connection_key_is_refused()
    {
        Transport server = Transport.Open(0, 1, out _, "new");
        Transport client = Transport.Open(0, 0, out _, "old");
        client.Connect("127.0.0.1", server.Port, out _);
        Assert.Equal(TransportError.Refused, Wait(client, TransportEventKind.Disconnected, server).Error);
        client.Close();
        server.Close();
    }

    [Fact]
    public void A_taken_port_and_an_unknown_address_are_told()
    {
        Transport host = Transport.Open(0, 1, out _);
        Transport.Open(host.Port, 1, out TransportError error).Close();
        Assert.Equal(TransportError.WrongHost, error);
        Assert.Equal(0, host.Connect("127.0.0.1", 70000, out error));
        Assert.Equal(TransportError.NoSuchAddress, error);
        host.Close();
    }

    private TransportEvent Wait(Transport host, TransportEventKind kind, Transport? other = null)
    {
        for (int i = 0; i < 1000; i++)
        {
            other?.Next(_buffer, out _);
            while (host.Next(_buffer, out TransportEvent e))
            {
                if (e.Kind == kind)
                    return e;
            }
            Thread.Sleep(5);
        }
        throw new TimeoutException($"No {kind}");
    }
}

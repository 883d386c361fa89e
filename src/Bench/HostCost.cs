using Engine;
using Game;
using Host;
using KNet;

namespace Bench;

/// <summary>The cost of a game server with ten connected players, without the clients.</summary>
/// <param name="Work">CPU milliseconds per second of battle.</param>
internal sealed record HostCost(double Work)
{
    private const int Players = 10;

    // In seconds. The first ones don't count, because the players only walk and the code is being compiled.
    private const int Warming = 20;
    private const int Battle = 60;

    public static HostCost Measure()
    {
        string[] roster = [.. Enumerable.Range(1, Players).Select(i => $"player{i}")];
        using GameServer server = new(new() { Roster = roster });
        Client[] clients = Array.ConvertAll(roster, id => new Client(id, server.Port));
        Play(Warming);
        return new(Play(Battle) * 1000 / Battle);

        double Play(double seconds)
        {
            double work = 0;
            for (double end = Clock.Real + seconds; Clock.Real < end; )
            {
                // They fight, although nobody steers them.
                foreach (BattleManager.Player player in BattleManager.Instance.Players)
                    player.forceAiControlled = player.playerWantsRespawn = true;
                work -= ProcessorTime.Seconds;
                server.Step();
                work += ProcessorTime.Seconds;
                foreach (Client client in clients)
                    client.Answer();
            }
            if (clients.Any(client => client.Received == 0))
                throw new InvalidOperationException("A player is not connected");
            return work;
        }
    }

    /// <summary>Sends what a playing client sends, but ignores the content of the server's packets.</summary>
    private sealed class Client
    {
        private readonly string _id;
        private readonly Transport _link = Transport.Open(0, 1, out _, VersionsConfig.gameVersion);
        private readonly int _connection;
        private readonly byte[] _received = new byte[Transport.MaxSize];
        private readonly BinaryStream _packet = new(new byte[Transport.MaxSize]);
        private readonly PlayerInputMessage _input = new();
        private readonly LatencyInfoMessage _probe = new();
        private readonly PacketConfirmationMessage _confirmation = new();

        public Client(string id, int port)
        {
            _id = id;
            _connection = _link.Connect("127.0.0.1", port, out _);
        }

        public int Received { get; private set; }

        public void Answer()
        {
            while (_link.Next(_received, out TransportEvent e))
                if (e.Kind == TransportEventKind.Connected)
                    Send(
                        true,
                        new PlayerAuthMessage { playerId = _id, playerSessionId = MatchPlan.SessionOf(_id) }
                    );
                else if (e.Kind == TransportEventKind.Data)
                    Confirm(PacketHeader.Read(new(_received, e.Count)));
            if (Received > 0)
                Send(false, _input, _probe);
        }

        private void Confirm(PacketHeader header)
        {
            Received++;
            (_confirmation.packetId, _confirmation.packetTime) = (header.id, header.time);
            Send(true, _confirmation);
        }

        private void Send(bool isReliable, params ReadOnlySpan<AbstractMessage> messages)
        {
            _packet.Reset();
            new PacketHeader(0, NetworkEnviroment.TimeManager.CurrentTime).Write(_packet);
            foreach (AbstractMessage message in messages)
                message.Serialize(_packet, -1);
            _packet.WriteMessageType(MessageType.None, -1);
            _link.Send(_connection, _packet.Buffer.AsSpan(0, (_packet.Offset + 7) / 8), isReliable);
        }
    }
}

using KNet;

namespace Game.Tests.KNet;

/// <summary>Packets as they should not be: sound ones with flipped bits, cut ones, and noise.</summary>
internal sealed class PacketMutator
{
    private static readonly AbstractMessage[] s_messages =
    [
        new LatencyInfoMessage(),
        new SpawnMessage(),
        new PacketConfirmationMessage { packetId = 3, packetTime = 300 },
        new SyncWorldStateSuccessMessage(),
        new PlayerInputMessage { input = new() { speed = 1 } },
        new GameModeNotificationMessage { args = { "one", "two" } },
        new PlayerStateValueMessage(),
    ];

    private readonly Random _random = new(3);
    private readonly BinaryStream _stream = new(new byte[1350]);

    public void Feed(PeerEntity to, int connectionId, AbstractMessage message)
    {
        _stream.Reset();
        new PacketHeader(0, 0).Write(_stream);
        message.Serialize(_stream, -1);
        to.OnDataReceived(connectionId, _stream.Buffer, (_stream.Offset + 7) / 8);
    }

    public void Feed(PeerEntity to, int connectionId, int packets)
    {
        for (int i = 0; i < packets; i++)
        {
            _stream.Reset();
            new PacketHeader(i & 127, 15 * _random.Next(1000)).Write(_stream);
            for (int n = _random.Next(1, 6); n > 0; n--)
                if (_random.Next(3) == 0)
                    // Replicated state and events: any type, index and payload.
                    _ =
                        _stream.WriteMessageType(_random.Next(8, 66), -1)
                        && _stream.WriteInt(_random.Next(), 30);
                else
                    s_messages[_random.Next(s_messages.Length)].Serialize(_stream, -1);
            byte[] bytes = _stream.Buffer;
            int size = (_stream.Offset + 7) / 8;
            for (int flips = _random.Next(4); flips > 0; flips--)
                bytes[_random.Next(size)] ^= (byte)(1 << _random.Next(8));
            to.OnDataReceived(connectionId, bytes, _random.Next(8) == 0 ? _random.Next(size) : size);
        }
    }
}

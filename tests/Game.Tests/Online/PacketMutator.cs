using KNet;

namespace Game.Tests.Online;

/// <summary>Generates invalid packets: random bytes, and valid packets with flipped bits, truncated or extended.</summary>
/// <param name="sound">Valid packets.</param>
internal sealed class PacketMutator(IReadOnlyList<byte[]> sound)
{
    private readonly Random _random = new(3);
    private readonly byte[] _packet = new byte[NetworkConfig.MAX_PACKET_SIZE];

    public static byte[] Pack(params AbstractMessage[] messages)
    {
        BinaryStream stream = new(new byte[NetworkConfig.MAX_PACKET_SIZE]);
        new PacketHeader(0, NetworkEnviroment.TimeManager.CurrentTime).Write(stream);
        foreach (AbstractMessage message in messages)
            Assert.True(message.Serialize(stream, -1));
        stream.WriteMessageType(MessageType.None, -1);
        return stream.Buffer[..((stream.Offset + 7) / 8)];
    }

    public void Feed(PeerEntity to, int connectionId)
    {
        _random.NextBytes(_packet);
        int size = _random.Next(_random.Next(2) == 0 ? 16 : _packet.Length + 1);
        if (_random.Next(4) > 0)
        {
            byte[] original = sound[_random.Next(sound.Count)];
            original.CopyTo(_packet, 0);
            for (int flips = _random.Next(1, 5); flips > 0; flips--)
                _packet[_random.Next(original.Length)] ^= (byte)(1 << _random.Next(8));
            if (_random.Next(4) > 0)
                size = original.Length;
        }
        to.OnDataReceived(connectionId, _packet, size);
    }
}

namespace KNet;

/// <summary>The header of each datagram.</summary>
/// <param name="id">The number of the packet. Each time the sender sends its queue, it starts again at 0.</param>
/// <param name="time">The sender's battle time.</param>
public readonly record struct PacketHeader(int id, int time)
{
    public const int IdBits = 7;

    /// <summary>The number of packets that can be sent at once, because each needs its own id.</summary>
    public const int MaxPackets = 1 << IdBits;

    public void Write(BinaryStream stream)
    {
        stream.WriteInt(id, IdBits);
        stream.WriteGameTime(time);
    }

    public static PacketHeader Read(BinaryStream stream) =>
        new(stream.ReadInt(IdBits), stream.ReadGameTime());
}

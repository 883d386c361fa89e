namespace KNet;

/// <summary>The header of each packet.</summary>
/// <param name="id">Number of the packet among those sent at the same time.</param>
/// <param name="time">The sender's battle time.</param>
public readonly record struct PacketHeader(int id, int time)
{
    public const int IdBits = 7;

    /// <summary>Maximum number of packets sent at the same time, as ids have a fixed bit width.</summary>
    public const int MaxPackets = 1 << IdBits;

    public void Write(BinaryStream stream)
    {
        stream.WriteInt(id, IdBits);
        stream.WriteGameTime(time);
    }

    public static PacketHeader Read(BinaryStream stream) =>
        new(stream.ReadInt(IdBits), stream.ReadGameTime());
}

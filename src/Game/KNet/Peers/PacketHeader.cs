namespace KNet;

/// <summary>What each datagram begins with.</summary>
/// <param name="id">Its number within one flush of the sender.</param>
/// <param name="time">The sender's battle time.</param>
public readonly record struct PacketHeader(int id, int time)
{
    public const int IdBits = 7;

    /// <summary>As many packets as have a number of their own.</summary>
    public const int MaxPackets = 1 << IdBits;

    public void Write(BinaryStream stream)
    {
        stream.WriteInt(id, IdBits);
        stream.WriteGameTime(time);
    }

    public static PacketHeader Read(BinaryStream stream) =>
        new(stream.ReadInt(IdBits), stream.ReadGameTime());
}

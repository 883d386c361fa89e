namespace KNet;

/// <summary>The client has read a packet to its end.</summary>
public sealed class PacketConfirmationMessage() : AbstractMessage(MessageType.PacketConfirmation)
{
    public int packetId;
    public int packetTime;

    public override void List(Fields f)
    {
        f.Bits(ref packetId, PacketHeader.IdBits);
        f.Time(ref packetTime);
    }
}

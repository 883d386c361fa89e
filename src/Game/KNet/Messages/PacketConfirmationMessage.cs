namespace KNet;

/// <summary>Tells the server that the client has read a packet completely.</summary>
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

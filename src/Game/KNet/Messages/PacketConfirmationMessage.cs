namespace KNet;

/// <summary>Confirms that the client has processed a whole packet.</summary>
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

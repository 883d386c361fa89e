namespace KNet;

public sealed class TrafficInfo
{
    /// <summary>Bytes.</summary>
    public int Amount { get; set; }
    public int Packets { get; private set; }

    public void AddPacketInfo(int packetSize)
    {
        Amount += packetSize;
        Packets++;
    }

    public void Clear() => Amount = Packets = 0;
}

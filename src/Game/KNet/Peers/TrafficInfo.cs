namespace KNet;

public sealed class TrafficInfo
{
    /// <summary>In bytes.</summary>
    public int Amount { get; set; }
    public int Packets { get; private set; }

    public void AddPacketInfo(int packetSize)
    {
        Amount += packetSize;
        Packets++;
    }

    public void Clear() => Amount = Packets = 0;
}

namespace KNet;

public sealed class TrafficInfo
{
    /// <summary>Bytes.</summary>
    public int Amount { get; set; }

    public void AddPacketInfo(int packetSize) => Amount += packetSize;

    public void Clear() => Amount = 0;
}

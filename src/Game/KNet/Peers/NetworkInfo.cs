namespace KNet;

/// <summary>Traffic and timing of the battle connection.</summary>
public sealed class NetworkInfo
{
    private const int TimingsCapacity = 30;

    public TrafficInfo InTraffic { get; } = new();
    public TrafficInfo OutTraffic { get; } = new();

    /// <summary>The round-trip time in milliseconds.</summary>
    public Timings Latency { get; } = new(TimingsCapacity);

    /// <summary>How far the server's clock is ahead, in milliseconds.</summary>
    public Timings Delay { get; } = new(TimingsCapacity);

    /// <summary>The number of received packets that are still ahead of the client's clock.</summary>
    public Timings PacketsCount { get; } = new(TimingsCapacity);

    public bool BadConnection =>
        Latency.Deviation > NetworkEnviroment.Settings.maxComfortableLatencyDeviation
        || Latency.Median > NetworkEnviroment.Settings.maxComfortableLatencyMedian;

    public void Init()
    {
        InTraffic.Clear();
        OutTraffic.Clear();
        Latency.Clear();
        Delay.Clear();
    }
}

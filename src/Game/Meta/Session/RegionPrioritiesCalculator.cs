using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Game;

namespace Utils.GameLift;

/// <summary>
/// Measures the latency to the regions in the background. Priority 1 is the fastest band; each further band is 40 ms
/// wide.
/// </summary>
public sealed class RegionPrioritiesCalculator : SingletonCrossSceneAutoCreate<RegionPrioritiesCalculator>
{
    /// <param name="socketErrorCode">Null for an unexpected response.</param>
    /// <param name="regionErrorsCount">Number of errors in this round, including this one.</param>
    public readonly record struct LatencyMeasurementError(
        string region,
        IPEndPoint endPoint,
        SocketError? socketErrorCode,
        string message,
        long elapsedMilliseconds,
        int regionErrorsCount
    );

    // In milliseconds.
    private const int SuccessUpdateTimeout = 300000;
    private const int FailureUpdateTimeout = 15000;
    private const int PausedUpdateTimeout = 120000;
    private const int SendTimeout = 500;
    private const int ReceiveTimeout = 1500;
    private const int PriorityLatencyInterval = 40;

    private const int MaximumMeasurements = 15;
    private const int DesiredSuccessfulMeasurements = 6;

    /// <summary>Priority of regions that are not measured.</summary>
    private const int DisabledPriority = 8;

    private static readonly byte[] PingMessage = "ping"u8.ToArray();
    private static readonly byte[] PongMessage = "pong"u8.ToArray();

    private readonly ConcurrentQueue<LatencyMeasurementError> errorsQueue = [];
    private readonly ConcurrentDictionary<string, long> _latencies = [];
    private readonly ManualResetEventSlim _quitEvent = new();
    private Dictionary<string, int>? _calculatedPriorities;
    private volatile bool _paused;

    public event Action<Dictionary<string, int>>? RegionPrioritiesUpdated;
    public event Action<LatencyMeasurementError>? OnLatencyMeasurementError;

    protected override void OnStart()
    {
        // Content is loaded on the main thread only.
        RegionPrioritiesConfig config = RegionPrioritiesConfig.Instance;
        new Thread(() => UpdatePrioritiesLoop(config)) { IsBackground = true, Name = "Regions" }.Start();
    }

    protected override void OnPaused(bool isPaused) => _paused = isPaused;

    protected override void OnQuit()
    {
        base.OnQuit();
        _quitEvent.Set();
    }

    protected override void OnDestroyed() => _quitEvent.Set();

    protected override void OnFrame()
    {
        while (errorsQueue.TryDequeue(out LatencyMeasurementError error))
        {
            OnLatencyMeasurementError?.Invoke(error);
            AnalyticsManager.Instance.LatencyMeasurementError(
                error.region,
                $"{error.endPoint}",
                error.socketErrorCode,
                error.message,
                error.elapsedMilliseconds,
                error.regionErrorsCount
            );
        }
        if (Interlocked.Exchange(ref _calculatedPriorities, null) is not { } priorities)
            return;
        foreach (RegionPrioritiesConfig.RegionData region in RegionPrioritiesConfig.Instance.regions)
            if (region.disableRegion)
                priorities[region.name] = DisabledPriority;
        RegionPrioritiesUpdated?.Invoke(priorities);
    }

    /// <summary>Last measured round-trip time in milliseconds; null if the region was never reached.</summary>
    public long? GetLatency(string region) =>
        _latencies.TryGetValue(region, out long latency) ? latency : null;

    /// <summary>Does nothing: the next measurement starts on schedule.</summary>
    public void ForceUpdateRegionPriorities() { }

    private void UpdatePrioritiesLoop(RegionPrioritiesConfig config)
    {
        int pause;
        do
        {
            pause = PausedUpdateTimeout;
            if (_paused)
                continue;
            try
            {
                using UdpClient socket = new(AddressFamily.InterNetwork);
                socket.Client.SendTimeout = SendTimeout;
                socket.Client.ReceiveTimeout = ReceiveTimeout;
                pause = UpdatePriorities(socket, config) ? SuccessUpdateTimeout : FailureUpdateTimeout;
            }
            catch (Exception e)
            {
                Logger.LogException(e);
                pause = FailureUpdateTimeout;
            }
        } while (!_quitEvent.Wait(pause));
    }

    private bool UpdatePriorities(UdpClient socket, RegionPrioritiesConfig config)
    {
        (string name, IPEndPoint[] points, List<long> samples)[] regions = config
            .Regions.Where(region =>
                region.Value.Length > 0 && config.GetRegionData(region.Key) is not { disableRegion: true }
            )
            .Select(region => (name: region.Key, points: region.Value, samples: new List<long>()))
            .ToArray();
        Dictionary<string, int> errors = [];
        for (int pass = 0; pass < MaximumMeasurements; pass++)
            foreach ((string name, IPEndPoint[] points, List<long> samples) in regions)
            {
                if (samples.Count >= DesiredSuccessfulMeasurements)
                    continue;
                if (MeasureLatency(socket, name, points[pass % points.Length], errors) is { } latency)
                    samples.Add(latency);
                if (_quitEvent.IsSet)
                    return false;
            }
        List<(string name, long)> latencies = regions
            .Where(region => region.samples.Count > 0)
            .Select(region => (region.name, region.samples.Order().ElementAt(region.samples.Count / 2)))
            .ToList();
        if (latencies.Count == 0)
            return false;
        foreach ((string region, long latency) in latencies)
            _latencies[region] = latency;
        Interlocked.Exchange(ref _calculatedPriorities, CalculatePriorities(latencies));
        return true;
    }

    private long? MeasureLatency(
        UdpClient socket,
        string region,
        IPEndPoint endPoint,
        Dictionary<string, int> errors
    )
    {
        Stopwatch watch = Stopwatch.StartNew();
        SocketError? code = null;
        string message = "Unexpected response";
        try
        {
            socket.Send(PingMessage, endPoint);
            IPEndPoint from = new(IPAddress.Any, 0);
            byte[] answer;
            // Skips late responses from other regions.
            do
            {
                if (watch.ElapsedMilliseconds > ReceiveTimeout)
                    throw new SocketException((int)SocketError.TimedOut);
                answer = socket.Receive(ref from);
            } while (!from.Equals(endPoint));
            if (answer.AsSpan().SequenceEqual(PongMessage))
                return watch.ElapsedMilliseconds;
        }
        catch (SocketException e)
        {
            (code, message) = (e.SocketErrorCode, e.Message);
        }
        errors[region] = errors.GetValueOrDefault(region) + 1;
        errorsQueue.Enqueue(new(region, endPoint, code, message, watch.ElapsedMilliseconds, errors[region]));
        return null;
    }

    internal static Dictionary<string, int> CalculatePriorities(
        IReadOnlyList<(string region, long latency)> latencies
    )
    {
        Dictionary<string, int> priorities = [];
        int priority = 1;
        long edge = latencies.Min(item => item.latency) + PriorityLatencyInterval;
        foreach ((string region, long latency) in latencies.OrderBy(item => item.latency))
        {
            for (; edge < latency; edge += PriorityLatencyInterval)
                priority++;
            priorities[region] = priority;
        }
        return priorities;
    }
}

/*
 * Counts what a client receives from the game server and shows the rate on screen and in the log.
 * LogPacket feeds the component, creating it if needed, and ProfilePacket gets a rate by comparing
 * running totals with those stored at the last sample. LogPacketNonTyped and LogPacketByType fill
 * separate sliding windows, which OutputStatsToLog prints. The three static Log methods do nothing
 * unless EnableProfiler is set and the program runs as a client.
 */
using Game;
using KNet;

/// <summary>Measures the traffic received from the game server while developer mode is on.</summary>
public sealed class NetworkClientProfiler : Component
{
    /// <summary>Sizes are in bytes for packets and in bits for single messages.</summary>
    public sealed class PacketStatByType
    {
        private const int TimeToKeepMs = 5000;
        private const int Second = 1000;

        private readonly Queue<(int Time, int Size)> _dataByTime = [];

        public long totalBytes { get; private set; }

        private static int Now => (int)(Clock.SinceLoad * 1000);

        public void Log(int dataSize)
        {
            int now = Now;
            totalBytes += dataSize;
            // Added before the clean-up, so Peek finds at least this entry, whose time equals now
            // and ends the loop. At now = 12000 entries before 7000 go; after a scene change, at
            // now = 300, an entry from 11900 goes too.
            _dataByTime.Enqueue((now, dataSize));
            // Also drops later times, because the clock restarts with each scene.
            while (_dataByTime.Peek().Time is var time && (time < now - TimeToKeepMs || time > now))
                _dataByTime.Dequeue();
        }

        /// <summary>
        /// Sums sizes in whatever unit Log was given. The filter is needed because the queue keeps
        /// five seconds and is cleaned only when something arrives.
        /// </summary>
        public int GetReceivedBytesByLastSecond() =>
            _dataByTime.Where(IsRecent).Sum(static entry => entry.Size);

        public int GetNumPacketsByLastSecond() => _dataByTime.Count(IsRecent);

        /// <summary>
        /// The upper bound leaves out entries from before a scene change, whose times can be later
        /// than now.
        /// </summary>
        private static bool IsRecent((int Time, int Size) entry) =>
            entry.Time >= Now - Second && entry.Time <= Now;
    }

    private const int KilobytesPerSample = 20;

    public static NetworkClientProfiler? Instance { get; private set; }

    /// <summary>Creates an instance when the first packet arrives.</summary>
    public static bool AutoCreateInstance = true;
    public static bool EnableProfiler;

    public static Dictionary<int, PacketStatByType> PacketStats { get; } = [];
    public static PacketStatByType PacketStatNonTyped { get; } = new();

    static NetworkClientProfiler() =>
        App.Resetting += () => (AutoCreateInstance, EnableProfiler) = (true, false);

    private string dataRateInfo = "(no data)";
    private int numKB;
    private int numDataReceived;
    private double timeOfFirstData;
    private int numDataReceivedAtTime;
    private int numKBAtTime;
    private int numPacketsReceived;
    private int numPacketsReceivedAtTime;

    [Authored]
    private int labelXCoord = 32;

    [Authored]
    private int labelYCoord = 32;

    private static bool IsCounting => EnableProfiler && NetworkEnviroment.IsClient;

    public static void LogPacket(int dataSize)
    {
        if (!IsCounting)
            return;
        // The packet that creates the component is not passed to it, so its totals begin with the
        // next one.
        if (Instance.Exists())
            Instance.ProfilePacket(dataSize);
        else if (AutoCreateInstance)
            Instance = new SceneObject("NetProfiler").Add<NetworkClientProfiler>();
    }

    public static void LogPacketNonTyped(int size)
    {
        if (IsCounting)
            PacketStatNonTyped.Log(size);
    }

    public static void LogPacketByType(int msgType, int size)
    {
        if (!IsCounting)
            return;
        if (!PacketStats.TryGetValue(msgType, out PacketStatByType? stat))
            PacketStats[msgType] = stat = new();
        stat.Log(size);
    }

    public static void OutputStatsToLog()
    {
        Logger.LogWarning("--- net stat by packets");
        foreach ((int type, PacketStatByType stat) in PacketStats)
            Logger.LogWarning(GetStat(stat, "- msgtype " + type) + " (sizes in bits)");
        Logger.LogWarning(GetStat(PacketStatNonTyped, "- Total") + " (sizes in bytes)");
        Logger.LogWarning("--- end of net stat by packets");
    }

    /// <summary>
    /// The figure after "num received" is the sum of sizes in the last second, not a count; the
    /// total covers everything logged so far.
    /// </summary>
    public static string GetStat(PacketStatByType stat, string customName) =>
        $"{customName} num received: {stat.GetReceivedBytesByLastSecond()}, total: {stat.totalBytes}; num packets per second: {stat.GetNumPacketsByLastSecond()}";

    public void ProfilePacket(int dataSize)
    {
        numDataReceived += dataSize;
        // A kilobyte is 1000 bytes here. The log gets a line only when the whole number changes,
        // not for each packet.
        int kilobytes = numDataReceived / 1000;
        if (kilobytes != numKB)
        {
            numKB = kilobytes;
            Logger.LogWarning(Describe());
        }
        numPacketsReceived++;
        // The first full kilobyte sets a baseline. Once that baseline lies at 0.1 seconds or
        // later, samples are taken only while the count stands at a multiple of 20 KB. Comparing
        // with numKBAtTime keeps further packets in the same kilobyte from starting another
        // sample.
        double now = Clock.SinceLoad;
        // Several packets can arrive in one frame, but a rate needs elapsed time.
        if (
            kilobytes == numKBAtTime
            || now <= timeOfFirstData
            || kilobytes % KilobytesPerSample != 0 && timeOfFirstData >= 0.1
        )
            return;
        // The first sample has nothing to compare with, so it only stores the values below.
        if (numDataReceivedAtTime > 0)
        {
            List<NetworkIdentity> objects = [];
            Scenes.FindAll(objects);
            // With 1200 bytes at 2.0 s and 20100 bytes at 4.0 s, 18900 / 1000 gives 18 in whole
            // numbers, and 18 / 2.0 gives 9 KB per second.
            double span = now - timeOfFirstData;
            int rate = (int)((numDataReceived - numDataReceivedAtTime) / 1000 / span);
            int packets = (int)((numPacketsReceived - numPacketsReceivedAtTime) / span);
            dataRateInfo = $"{rate} KB / sec; packets per sec: {packets}; num net objects: {objects.Count}";
        }
        timeOfFirstData = now;
        numPacketsReceivedAtTime = numPacketsReceived;
        numDataReceivedAtTime = numDataReceived;
        numKBAtTime = kilobytes;
    }

    private string Describe() => $"Net: {numKB} KB received; data rate: {dataRateInfo}";

    protected override void OnOverlay()
    {
        if (!UIManager.EnableDebugUI || !EnableProfiler)
            return;
        NetworkInfo info = NetworkEnviroment.Info;
        TimeManager time = NetworkEnviroment.TimeManager;
        Show(0, Describe());
        Show(25, $"Skirmaro latency median: {info.Latency.Median}, delay {info.Delay.Median}");
        Show(50, $"Network time diff (CurrentTime mod): {time.CurrentTime - time.RealTimeCurrentTime} ms");

        void Show(int y, string text) =>
            DebugHUD.ShadowLabel(new(labelXCoord, labelYCoord + y, App.ScreenSize.X, 23), text, Color.White);
    }
}

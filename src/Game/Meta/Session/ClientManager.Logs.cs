using System.IO.Compression;
using System.Text;

namespace Game;

// The way through a match, told to the studio line by line.
public sealed partial class ClientManager
{
    private const string MatchmakingLog = "log_mm_state";

    /// <summary>Never waits and never fails.</summary>
    public void SendMatchMakingLog(string message)
    {
        if (!LaunchParams.Server && !LaunchParams.Offline)
            LogToMeta(MatchmakingLog, $"Client: {message}, c_state: {_state}");
    }

    public static void SendVideoAdLogImportant(string message)
    {
        if (!LaunchParams.Server && !LaunchParams.Offline)
            LogToMeta(MatchmakingLog, $"Client: {message}");
    }

    /// <summary>Accepted, and not sent.</summary>
    public static void SendVideoAdLog(string message) { }

    /// <summary>Accepted, and not sent.</summary>
    public static void SendMatchMakingLogAssetBundles(string message) { }

    public static void LogToMeta(string kind, string text)
    {
        if (!LaunchParams.Offline)
            MessageQueue.Client.Send(
                "client_logs",
                $"{kind}|{Account.Instance.PlayerId}|{CompressAndBase64(text)}",
                null
            );
    }

    public static string CompressAndBase64(string text)
    {
        using MemoryStream packed = new();
        using (GZipStream zip = new(packed, CompressionLevel.Optimal))
            zip.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.ToArray());
    }

    /// <summary>Seconds between two lines about the server.</summary>
    private const float PingLogInterval = 30;
    private const float LogSendInterval = 3;
    private const float DropDetectInterval = 0.5f;
    private const int DropsInLine = 10;

    private readonly string[] _fpsDrops = new string[DropsInLine];
    private readonly string[] _dropIntervalAvgFps = new string[DropsInLine];
    private double _newPingInfoLogTime;
    private double _newFpsInfoLogTime;
    private double _newFpsDropLogTime;
    private int _currentRecordedFpsDrop;

    // Since the last sample.
    private int _sampledFrames;
    private float _sampledTime;
    private float _longestFrame;

    /// <summary>Each frame of an online battle.</summary>
    private void LogFps()
    {
        float length = Clock.RealDelta;
        _sampledFrames++;
        _sampledTime += length;
        _longestFrame = MathF.Max(_longestFrame, length);
        double now = Clock.Real;
        if (now <= _newFpsDropLogTime || _longestFrame <= 0)
            return;
        _newFpsDropLogTime = now + DropDetectInterval;
        int lowest = (int)(1 / _longestFrame),
            average = (int)(_sampledFrames / _sampledTime);
        (_sampledFrames, _sampledTime, _longestFrame) = (0, 0, 0);
        if (now > _newFpsInfoLogTime)
        {
            _newFpsInfoLogTime = now + LogSendInterval;
            SendMatchMakingLog($"-- fps {FPS}, avg fps {average}, min fps {lowest}");
        }
        _fpsDrops[_currentRecordedFpsDrop] = lowest.ToString();
        _dropIntervalAvgFps[_currentRecordedFpsDrop] = average.ToString();
        if (++_currentRecordedFpsDrop < DropsInLine)
            return;
        _currentRecordedFpsDrop = 0;
        SendMatchMakingLog(
            $"-- dropfps {string.Join(",", _fpsDrops)} -- avgfps {string.Join(",", _dropIntervalAvgFps)} --"
        );
    }

    private void LogPingStats(ServerPlayerStatsMessage message)
    {
        if (Clock.Real <= _newPingInfoLogTime)
            return;
        foreach (ServerPlayerStatsMessage.PlayerStats stats in message.players)
        {
            if (stats.Name != Account.Instance.Name)
                continue;
            _newPingInfoLogTime = Clock.Real + PingLogInterval;
            SendMatchMakingLog(
                $"-- ping {stats.LatencyLatest}, avg ping {stats.LatencyAvg100}, max ping {stats.LatencyMax}"
            );
            return;
        }
    }
}

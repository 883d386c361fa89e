/*
 * Sends throttled diagnostics to the matchmaking log: what the client is loading while it waits,
 * its frame rate and its ping. Frame rates come from one of two sources, depending on the server:
 * the client samples its own frames, or the figures are taken from the server's statistics
 * message. Both sources send through LogFps and share the pause it sets. The client's samples are
 * also collected in two arrays, which are sent as a series when they are full.
 */
using AssetBundles;

namespace Game;

// Periodic analytics messages: loading, frame rate and ping.
public sealed partial class ClientManager
{
    // Intervals between messages, in seconds.
    private const float DebugTickInterval = 7;
    private const float PingLogInterval = 30;
    private const float LogSendInterval = 3;
    private const float ServerFpsLogInterval = 20;

    /// <summary>Sampling interval of the frame rate in seconds.</summary>
    private const float DropFpsDetectInterval = 0.5f;
    private const int NumberOfFpsDropIntervalsToCollect = 10;

    /// <summary>
    /// Both arrays are filled in step at _currentRecordedFpsDrop. They are not cleared after
    /// sending; the next round overwrites them.
    /// </summary>
    private readonly int[] _fpsDrops = new int[NumberOfFpsDropIntervalsToCollect];
    private readonly int[] _dropIntervalAvgFps = new int[NumberOfFpsDropIntervalsToCollect];
    private int _currentRecordedFpsDrop;
    private float _clientLogTickTimer;
    private double _newPingInfoLogTime;
    private double _newFpsInfoLogTime;
    private double _newFpsDropLogTime;

    // Measurements since the last sample.
    private int _sampledFrames;
    private float _sampledTime;
    private float _longestFrame;

    /// <summary>Reports on the developers' server what the player is waiting for.</summary>
    private void LogDebugTick()
    {
        if (
            PrelaunchScene.GameServer != EGameServer.AWS1
            || LaunchParams.Offline
            || _state
                is ClientState.Idle
                    or ClientState.Playing
                    or ClientState.WaitingGameResult
                    or ClientState.WatchingGameResult
        )
            return;
        // Time counts only in the states that pass the check above, and the timer keeps its value
        // in between: 4 seconds of waiting before a battle and 3 after it add up to one message.
        _clientLogTickTimer += Clock.Delta;
        if (_clientLogTickTimer < DebugTickInterval)
            return;
        _clientLogTickTimer = 0;
        SendMatchMakingLog($"(debug tick) asset debug: {AssetBundleManager.GetDebugState()}");
    }

    /// <summary>Called each frame of an online battle.</summary>
    private void LogFpsStatsForPlayTest()
    {
        if (LaunchParams.Offline || PrelaunchScene.GameServer is EGameServer.AWS4 or EGameServer.DUNMERE)
            return;
        float length = Clock.RealDelta;
        _sampledFrames++;
        _sampledTime += length;
        _longestFrame = MathF.Max(_longestFrame, length);
        double now = Clock.Real;
        // Frames keep adding up until the interval is over and one of them had a positive length.
        // Without the second condition the divisions below could divide by zero.
        if (now <= _newFpsDropLogTime || _longestFrame <= 0)
            return;
        _newFpsDropLogTime = now + DropFpsDetectInterval;
        // The longest frame determines the lowest rate: 30 frames in 0.5 seconds, the longest of
        // 0.0625, give a lowest rate of 16 and an average of 60. The casts cut off fractions.
        int lowest = (int)(1 / _longestFrame),
            average = (int)(_sampledFrames / _sampledTime);
        (_sampledFrames, _sampledTime, _longestFrame) = (0, 0, 0);
        if (now > _newFpsInfoLogTime)
            LogFps(FPS, average, lowest, LogSendInterval);
        _fpsDrops[_currentRecordedFpsDrop] = lowest;
        _dropIntervalAvgFps[_currentRecordedFpsDrop] = average;
        // Ten samples of at least half a second each make one message, so a series goes out about
        // every 5 seconds.
        if (++_currentRecordedFpsDrop < NumberOfFpsDropIntervalsToCollect)
            return;
        _currentRecordedFpsDrop = 0;
        SendMatchMakingLog(
            $"-- dropfps {string.Join(",", _fpsDrops)} -- avgfps {string.Join(",", _dropIntervalAvgFps)} --"
        );
    }

    /// <summary>Reports the latency that the game server has measured for this player.</summary>
    private void LogPingStats(ServerPlayerStatsMessage message)
    {
        // The player's own entry is found by name; without one there is nothing to report.
        int own = message.players.FindIndex(player => player.Name == Account.Instance.Name);
        if (own < 0)
            return;
        ServerPlayerStatsMessage.PlayerStats stats = message.players[own];
        if (Clock.Real > _newPingInfoLogTime)
        {
            _newPingInfoLogTime = Clock.Real + PingLogInterval;
            SendMatchMakingLog(
                $"-- ping {stats.LatencyLatest}, avg ping {stats.LatencyAvg100}, max ping {stats.LatencyMax}"
            );
        }
        // LogFpsStatsForPlayTest returns early on AWS4, so the two sources do not compete for the
        // shared _newFpsInfoLogTime.
        if (Clock.Real > _newFpsInfoLogTime && PrelaunchScene.GameServer == EGameServer.AWS4)
            LogFps(stats.FpsLatest, stats.FpsAvg100, stats.FpsMin, ServerFpsLogInterval);
    }

    private void LogFps(int latest, int average, int lowest, float pause)
    {
        // The caller chooses the pause: 3 seconds for the client's own samples, 20 for the
        // server's figures.
        _newFpsInfoLogTime = Clock.Real + pause;
        SendMatchMakingLog($"-- fps {latest}, avg fps {average}, min fps {lowest}");
    }
}

namespace KNet;

// Adjusts the client's battle clock. It has to be so far behind the server's that states arrive before they are shown.
public sealed partial class ClientEntity
{
    /// <summary>Limits <see cref="_packetTimings"/>. A server that works is never that many packets ahead.</summary>
    private const int MaxPacketTimings = 256;

    /// <summary>The times of received packets that are still ahead of the client's clock.</summary>
    private readonly List<int> _packetTimings = [];

    // At a high frame rate, several frames have the same time. If each was measured, the samples would cover less time.

    /// <summary>The client's time when the packets were last counted.</summary>
    private int _countedTime;

    /// <summary>The client's time in the last answer that was measured.</summary>
    private int _answeredTime;

    /// <summary>Time until the clock may be adjusted by a tick again, in seconds.</summary>
    private float _timeRewindDelay;

    /// <summary>The times of the last received packets with states. They are not sorted.</summary>
    private readonly int[] _receivedTicks = new int[64];
    private int _lastReceivedIndex;

    /// <summary>
    /// The time of the last received packet with states before <paramref name="time"/>; 0 if there is none. All packets
    /// in between have been lost.
    /// </summary>
    public int GetLastReceivedTickBefore(int time)
    {
        int last = 0;
        foreach (int tick in _receivedTicks)
            if (tick < time && tick > last)
                last = tick;
        return last;
    }

    private void RecordReceivedTick(int time)
    {
        if (_receivedTicks[_lastReceivedIndex] == time)
            return;
        _lastReceivedIndex = (_lastReceivedIndex + 1) % _receivedTicks.Length;
        _receivedTicks[_lastReceivedIndex] = time;
    }

    private void HandleLatencyInfo(LatencyInfoMessage msg)
    {
        if (msg.clientTime == _answeredTime)
            return;
        _answeredTime = msg.clientTime;
        NetworkInfo info = NetworkEnviroment.Info;
        int now = NetworkEnviroment.TimeManager.CurrentTime;
        info.Latency.Add(now - msg.clientTime);
        info.Delay.Add(msg.serverTime - now);
        AnalyticsManager.Instance.SetLatency(msg.serverTime - msg.clientTime);
        NetworkConfig settings = NetworkEnviroment.Settings;
        if (settings.useNewClientInterpolationDelayAlgorithm)
            return;

        // The clock should be three intervals behind. Between two and four, it is left alone.
        int interval = settings.SyncUpdateIniterval,
            delay = info.Delay.Median;
        if (delay >= 2 * interval && delay <= 4 * interval)
            return;
        int move = delay - 3 * interval;
        if (move != 0 && Math.Abs(move) < 2 * interval)
            move = Math.Sign(move) * settings.MsInFixedUpdate;
        MoveClock(move);
    }

    private void UpdateClock()
    {
        int now = NetworkEnviroment.TimeManager.CurrentTime;
        for (int i = _packetTimings.Count - 1; i >= 0; i--)
            if (_packetTimings[i] < now)
                _packetTimings.RemoveAt(i);
        NetworkInfo info = NetworkEnviroment.Info;
        if (now != _countedTime)
            info.PacketsCount.Add(_packetTimings.Count);
        _countedTime = now;
        NetworkConfig config = NetworkEnviroment.Settings;
        if (!config.useNewClientInterpolationDelayAlgorithm)
            return;

        InterpolationDelaySettings settings = config.interpolationDelaySettings;
        _timeRewindDelay -= Clock.Delta;
        int delay = info.Delay.Median;
        if (Math.Abs(delay) > settings.medianValueForImmediateRewind)
        {
            MoveClock(delay);
            return;
        }
        if (_timeRewindDelay > 0)
            return;
        // The more the latency varies, the more packets must have arrived in advance.
        float spread = settings.deviationCoeff * info.Latency.Deviation / config.SyncUpdateIniterval;
        int inHand = info.PacketsCount.First20;
        if (spread + settings.minAcceptablePacketsCount > inHand)
            MoveClock(-config.MsInFixedUpdate);
        else if (spread + settings.maxAcceptablePacketsCount < inHand)
            MoveClock(config.MsInFixedUpdate);
        else
            return;
        _timeRewindDelay = settings.rewindDelay;
    }

    private static void MoveClock(int by)
    {
        // Battle times are whole ticks, but the measured difference can be any number.
        int tick = NetworkEnviroment.Settings.MsInFixedUpdate;
        by = by / tick * tick;
        NetworkEnviroment.TimeManager.CurrentTime += by;
        NetworkEnviroment.Info.Latency.Modify(by);
        NetworkEnviroment.Info.Delay.Modify(-by);
    }
}

namespace KNet;

// Keeps the local battle clock slightly behind the server's, so that the states to render have already arrived.
public sealed partial class ClientEntity
{
    /// <summary>Limit of buffered packet times, far above the normal number.</summary>
    private const int MaxPacketTimings = 256;

    /// <summary>Battle times of received packets that the local clock has not reached yet.</summary>
    private readonly List<int> _packetTimings = [];

    /// <summary>Seconds until the clock may be adjusted by another tick.</summary>
    private float _timeRewindDelay;

    /// <summary>Ring buffer of the latest send ticks from which packets were received; not sorted.</summary>
    private readonly int[] _ticksHeard = new int[64];
    private int _lastHeardIndex;

    /// <summary>The last received send tick before the given time, or 0. Ticks between the two were lost.</summary>
    public int LastTickHeardBefore(int time)
    {
        int last = 0;
        foreach (int tick in _ticksHeard)
            if (tick < time && tick > last)
                last = tick;
        return last;
    }

    private void NoteTickHeard(int time)
    {
        if (_ticksHeard[_lastHeardIndex] == time)
            return;
        _lastHeardIndex = (_lastHeardIndex + 1) % _ticksHeard.Length;
        _ticksHeard[_lastHeardIndex] = time;
    }

    private void HandleLatencyInfo(LatencyInfoMessage msg)
    {
        NetworkInfo info = NetworkEnviroment.Info;
        int now = NetworkEnviroment.TimeManager.CurrentTime;
        info.Latency.Add(now - msg.clientTime);
        info.Delay.Add(msg.serverTime - now);
        AnalyticsManager.Instance.SetLatency(msg.serverTime - msg.clientTime);
        NetworkConfig settings = NetworkEnviroment.Settings;
        if (settings.useNewClientInterpolationDelayAlgorithm)
            return;

        // Aim for a delay of three send intervals, and tolerate two to four.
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
        info.PacketsCount.Add(_packetTimings.Count);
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
        // The higher the jitter, the more packets must be buffered.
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
        // Battle times are multiples of a tick, but the server's reply can lie between two.
        int tick = NetworkEnviroment.Settings.MsInFixedUpdate;
        by = by / tick * tick;
        NetworkEnviroment.TimeManager.CurrentTime += by;
        NetworkEnviroment.Info.Latency.Modify(by);
        NetworkEnviroment.Info.Delay.Modify(-by);
    }
}

namespace KNet;

// Keeps the local battle clock so far behind the server's that the states to show have arrived.
public sealed partial class ClientEntity
{
    /// <summary>Far more than a sound server is ever ahead.</summary>
    private const int MaxPacketTimings = 256;

    /// <summary>Times of packets that the local clock has yet to reach.</summary>
    private readonly List<int> _packetTimings = [];

    /// <summary>Seconds until the clock may be moved by a tick again.</summary>
    private float _timeRewindDelay;

    /// <summary>The latest send ticks whose states have arrived, in no order.</summary>
    private readonly int[] _ticksHeard = new int[64];
    private int _lastHeardIndex;

    /// <summary>The send ticks between that one and the time given were lost. 0 when there is none.</summary>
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

        // Three intervals behind is the aim, between two and four are good.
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
        // The more the way wavers, the more packets must be in hand.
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
        // Battle times are whole ticks; what the server says may lie between two.
        int tick = NetworkEnviroment.Settings.MsInFixedUpdate;
        by = by / tick * tick;
        NetworkEnviroment.TimeManager.CurrentTime += by;
        NetworkEnviroment.Info.Latency.Modify(by);
        NetworkEnviroment.Info.Delay.Modify(-by);
    }
}

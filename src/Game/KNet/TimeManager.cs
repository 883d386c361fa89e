namespace KNet;

/// <summary>
/// The battle clock, in milliseconds. Each physics step adds one tick, so every battle time is a whole number of ticks.
/// </summary>
public sealed class TimeManager
{
    private const int ToleratedRepeats = 5;

    private int _prevSendTick = int.MinValue;
    private bool _isNewSend;
    private double _fixedUpdateTime;
    private int _initTime;
    private int _initTimeOffset;

    /// <summary>The part of the skipped time that is shorter than a tick, in milliseconds.</summary>
    private float _skipped;

    public int CurrentTime { get; set; }

    /// <summary>Milliseconds from the last physics step to this frame.</summary>
    public int InterpolationAddition { get; private set; }

    public int numTimeCalledTwice;

    private static int RealTime => (int)Math.Ceiling(Clock.Real * 1000);

    /// <summary>The battle time that would result from the real time since the start.</summary>
    public int RealTimeCurrentTime => RealTime + _initTimeOffset - _initTime;

    public void Init(int time)
    {
        CurrentTime = time;
        _prevSendTick = int.MinValue;
        _skipped = 0;
        _initTime = RealTime;
        _initTimeOffset = time;
    }

    /// <summary>Called at the start of each physics step, before everything else in the battle.</summary>
    public void FixedUpdate()
    {
        if (!Clock.InStep)
            Logger.LogError("TimeManager.FixedUpdate called outside actual fixed update!");
        int tick = NetworkEnviroment.Settings.MsInFixedUpdate;
        int step = (int)MathF.Ceiling(Clock.Step * 1000);
        if (step != tick)
            Logger.LogError(
                $"TimeManager.FixedUpdate time step mismatch! Engine: {step}, expected from settings: {tick}"
            );
        double now = Clock.SinceLoad;
        if (MathUtils.IsNearlyEqual((float)(now - _fixedUpdateTime), 0))
        {
            if (numTimeCalledTwice > ToleratedRepeats)
                Logger.LogError("TimeManager.FixedUpdate looks like called twice!");
            else
                numTimeCalledTwice++;
        }
        _isNewSend = false;
        CurrentTime += tick;
        InterpolationAddition = 0;
        _fixedUpdateTime = now;
    }

    /// <summary>Called in each frame.</summary>
    public void Update() => InterpolationAddition = (int)((Clock.SinceLoad - _fixedUpdateTime) * 1000);

    /// <summary>
    /// Called in each frame of a client. A very long frame counts as a shorter one in the game, but the battle on the
    /// server doesn't wait.
    /// </summary>
    public void CatchUpAfterLongFrame()
    {
        int tick = NetworkEnviroment.Settings.MsInFixedUpdate;
        _skipped += MathF.Max(0, Clock.RealDelta - Clock.Delta) * 1000;
        int ticks = (int)(_skipped / tick);
        _skipped -= ticks * tick;
        CurrentTime += ticks * tick;
    }

    /// <summary>
    /// Whether this is the first physics step of a send interval. The result is the same for all callers in that step.
    /// </summary>
    public bool IsNewUpdate()
    {
        NetworkConfig settings = NetworkEnviroment.Settings;
        int interval = NetworkEnviroment.IsClient ? settings.ClientSendInterval : settings.ServerSendInterval;
        int tick = CurrentTime / interval;
        if (tick <= _prevSendTick)
            return _isNewSend;
        _prevSendTick = tick;
        return _isNewSend = true;
    }

    /// <summary>Adds a duration in seconds to a battle time. The result is a whole number of ticks.</summary>
    public int ConvertToGameTime(int startTime, float duration)
    {
        int tick = NetworkEnviroment.Settings.MsInFixedUpdate;
        return startTime + (int)(duration * 1000) / tick * tick;
    }
}

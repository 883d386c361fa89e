/*
 * Sends events to DevToDev and keeps the performance figures that go into them. On clients,
 * OnFrame updates frame rate and ping, which ScreenReports and the battle log then read from the
 * properties. The account level is sent by SetUser and again on each Account.OnChanged, from
 * OnOpened until OnDestroyed. During a battle, a coroutine adds "BattleDynamicLog" until the
 * battle ends or it is stopped.
 */
using KNet;

namespace Game;

/// <summary>
/// Analytics service with typed events from the whole game. Also measures frame rate and latency for other classes.
/// </summary>
public sealed partial class DevToDevManager : AnalyticsWrapper<DevToDevManager>
{
    /// <summary>Interval in seconds over which the lowest frame rate is determined.</summary>
    private const float DropInterval = 0.5f;

    /// <summary>Weight of the previous average in each frame.</summary>
    private const float Smoothing = 0.9f;

    /// <summary>
    /// Lowest frame rate seen so far in the running interval, not yet capped.
    /// </summary>
    private float _dropFpsHolder;
    private float _dropIntervalAvgFpsHolder;
    private int _dropFpsCounter;
    /// <summary>
    /// Real time at which the running interval ends, that is, the last measurement plus
    /// DropInterval.
    /// </summary>
    private double _dropFpsLastMeasure;

    /// <summary>Average frame time in seconds.</summary>
    private float _avg;

    protected override ServicesConfig.Endpoint Endpoint => ServicesConfig.Instance.devToDev;
    protected override string ServiceName => "DevToDev";

    public float SmoothedFps { get; private set; }
    /// <summary>
    /// Derived from averaged frame times, so slow frames weigh more than in SmoothedFps, which
    /// averages rates. Equally weighted frames of 10 and 40 ms average 25 ms, or 40 fps, while
    /// their rates of 100 and 25 average 62.5.
    /// </summary>
    public float AverageFps { get; private set; }
    public float RawFps { get; private set; }

    // Measured over the last interval.
    public float DropFps { get; private set; }
    public float DropIntervalAvgFps { get; private set; }

    public float SmoothedPing { get; private set; }
    public float RawPing { get; private set; }

    /// <summary>Index of the preset with which the player last respawned.</summary>
    public int LastSpawnedCharacterIndex { get; set; }

    /// <summary>Real time in seconds at which matchmaking started.</summary>
    public float MatchingQueueStartTime { get; set; }
    /// <summary>
    /// Used as MapType in the reward event for patches; empty until it is set.
    /// </summary>
    public string LastPlayedMap { get; set; } = "";

    protected override void OnOpened() => Account.OnChanged += UpdateLevel;

    protected override void OnDestroyed()
    {
        // The event is static and would keep this object reachable. Removal works because
        // UpdateLevel is a named method; a lambda written anew here would not match the one added.
        Account.OnChanged -= UpdateLevel;
        base.OnDestroyed();
    }

    protected override void SetUser()
    {
        base.SetUser();
        AddMetric(
            "Registration",
            new() { ["PlayerId"] = Account.Instance.PlayerId, ["TimeSinceStartup"] = Clock.Real }
        );
        // Sends the level right away instead of waiting for the next account change.
        TellLevel("Set");
    }

    private void UpdateLevel() => TellLevel("Update");

    /// <summary>
    /// Runs on every account change, even if the level stayed the same. Without a service, only the
    /// log line is written.
    /// </summary>
    private void TellLevel(string verb)
    {
        int level = Account.Instance.AccountLevel;
        Logger.Log($"{ServiceName}: {verb} user level: {level}");
        Service?.SetLevel(level);
    }

    protected override void OnFrame()
    {
        // MeasureFrames divides by RealDelta, so a frame without elapsed real time must not get
        // there.
        if (NetworkEnviroment.IsServer || Clock.RealDelta <= 0)
            return;
        MeasureFrames();
        int ping = OnlineGameDebug.CurrentPing;
        // Moves a tenth of the way to the new value: from 100, a ping of 200 gives 110.
        SmoothedPing = SmoothedPing * Smoothing + ping * (1 - Smoothing);
        RawPing = ping;
    }

    private void MeasureFrames()
    {
        RawFps = 1 / Clock.RealDelta;
        SmoothedFps = SmoothedFps * Smoothing + RawFps * (1 - Smoothing);
        // Capped before summing, so that one very short frame cannot lift the average above the
        // frame rate limit.
        _dropIntervalAvgFpsHolder += Cap(RawFps);
        _dropFpsCounter++;
        // The frame that ends an interval still counts in its average, but its rate becomes the
        // starting minimum of the next interval.
        if (Clock.Real > _dropFpsLastMeasure)
        {
            DropFps = Cap(_dropFpsHolder);
            DropIntervalAvgFps = _dropIntervalAvgFpsHolder / _dropFpsCounter;
            if (PrelaunchScene.WriteFpsDataIntoLog)
                Logger.LogAnywayFormat(
                    "FPS DATA: Average {0}; Lowest {1}; Time {2}",
                    DropIntervalAvgFps,
                    DropFps,
                    Clock.Real
                );
            _dropIntervalAvgFpsHolder = _dropFpsCounter = 0;
            _dropFpsHolder = RawFps;
            _dropFpsLastMeasure = Clock.Real + DropInterval;
        }
        else
            _dropFpsHolder = MathF.Min(_dropFpsHolder, RawFps);
        // Without elapsed game time AverageFps keeps its last value.
        if (Clock.Delta <= 0)
            return;
        // Dividing by the scale turns game time back into real time, so slow motion does not look
        // like a change in frame rate. Each frame moves the average by 3 % of the difference.
        _avg += (Clock.Delta / Clock.Scale - _avg) * 0.03f;
        AverageFps = 1 / _avg;
    }

    /// <summary>The screen never shows more frames than the frame rate limit.</summary>
    private static float Cap(float fps) => Quality.FrameCap > 0 ? MathF.Min(fps, Quality.FrameCap) : fps;

    private Coroutine? _dynamicDataInBattleRoutine;

    /// <summary>Reports battle performance every few seconds, except on slow devices.</summary>
    public void StartProcessDynamicDataInBattle()
    {
        if (
            !IsSending
            || GraphicsQualityManager.GetCurrentQualityPreset() == GraphicsQualityManager.Preset.Low
        )
            return;
        // Ends an earlier routine first; otherwise two would run and report twice as often.
        StopProcessDynamicDataInBattle();
        _dynamicDataInBattleRoutine = Run(ProcessDynamicDataInBattle());
    }

    public void StopProcessDynamicDataInBattle()
    {
        _dynamicDataInBattleRoutine?.Stop();
        _dynamicDataInBattleRoutine = null;
    }

    private IEnumerator<Wait> ProcessDynamicDataInBattle()
    {
        // Checked again after each wait, so the routine ends by itself within one interval of
        // leaving the battle. The first event is added at once.
        while (ClientManager.Instance.State == ClientState.Playing && BattleManager.Instance.Exists())
        {
            OnlineGameDebug.RequestPingExt(1000);
            Add("BattleDynamicLog", data =>
            {
                // Without a local character, for example between death and respawn, the position
                // is reported as zero.
                Vector3 place = BattleManager.Instance.LocalCharacter.OrNull()?.Object.Position ?? default;
                data["RawFPS"] = (double)RawFps;
                data["RawPing"] = (double)RawPing;
                data["BattleIDMs"] = StatMatchId;
                data["CharacterPositionX"] = (double)place.X;
                data["CharacterPositionY"] = (double)place.Y;
                data["BattleTotal"] = Account.Instance.MatchesCount;
            });
            yield return Wait.Seconds(5);
        }
    }
}

namespace Engine;

/// <summary>
/// Game time, real time and the calendar. During a physics step, game time is a multiple of the step; during a frame
/// it can be up to one step ahead.
/// </summary>
public static class Clock
{
    private const double LongestFrame = 0.1;
    private const double Tolerance = 1e-7;

    private static double _frameNow;
    private static double _stepBase;
    private static long _stepsSinceBase;
    private static double _loadedAt;
    private static float _step = 0.015f;
    private static double _stepLength = 0.015;
    private static float _frameDelta;
    private static TimeProvider _provider = TimeProvider.System;

    public static double Now => InStep ? StepNow : _frameNow;
    public static double SinceLoad => Now - _loadedAt;

    /// <summary>Advances by the seconds passed to <see cref="App.Frame"/>, regardless of <see cref="Scale"/>.</summary>
    public static double Real { get; private set; }
    public static float Delta => InStep ? _step : _frameDelta;
    public static float RealDelta { get; private set; }

    /// <summary>Time scale; 0 pauses physics steps and game time, but nothing else.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Duration of a physics step in seconds.</summary>
    public static float Step
    {
        get => _step;
        set
        {
            _stepBase = StepNow;
            _stepsSinceBase = 0;
            _step = value;
            _stepLength = Exact(value);
        }
    }

    public static bool InStep { get; private set; }
    public static long Frame { get; private set; }
    public static DateTimeOffset Utc => _provider.GetUtcNow();
    public static DateTimeOffset Local => _provider.GetLocalNow();

    internal static long StepCount { get; private set; }

    /// <summary>How much of the next step has passed at the time of the frame, from 0 to 1.</summary>
    internal static float StepPart => (float)Math.Clamp((_frameNow - StepNow) / _stepLength, 0, 1);

    private static double StepNow => _stepBase + _stepsSinceBase * _stepLength;

    internal static void Reset(TimeProvider? provider)
    {
        _provider = provider ?? TimeProvider.System;
        _frameNow = _stepBase = _loadedAt = Real = 0;
        _stepsSinceBase = StepCount = Frame = 0;
        _frameDelta = RealDelta = 0;
        Scale = 1;
        InStep = false;
        Step = 0.015f;
    }

    internal static void BeginFrame(float seconds)
    {
        Frame++;
        RealDelta = seconds;
        double exact = Exact(seconds);
        Real += exact;
        double game = Math.Min(exact, LongestFrame) * Scale;
        _frameDelta = (float)game;
        _frameNow += game;
    }

    /// <summary>Starts the next step if it fits into the frame's time.</summary>
    internal static bool BeginStep()
    {
        if (Scale <= 0 || _frameNow - StepNow + Tolerance < _stepLength)
            return false;
        _stepsSinceBase++;
        StepCount++;
        InStep = true;
        return true;
    }

    internal static void EndStep() => InStep = false;

    internal static void MarkLoad() => _loadedAt = Now;

    // Rounds away the error of single precision: two steps of 0.015 must fit into 0.03f.
    private static double Exact(float seconds) => Math.Round((double)seconds, 7);
}

/*
 * Smooths the frame time and writes the values derived from it to text labels in each frame.
 * OnStart turns vertical sync on and logs unassigned labels, but the overlay runs on without them.
 * OnFrame updates the average, shows the current values and, after a warm-up, their extremes. The
 * FPS label is the one it cannot do without, since a missing one ends OnFrame at once.
 */
using System.Globalization;
using Game;

/// <summary>Shows the frame count, the frame rate, and its minimum and maximum after loading.</summary>
public sealed class PerformanceSceneMeasureOverlay_Cut : Component
{
    /// <summary>
    /// The average starts at 0 and climbs towards the real frame time, so early rates are far too
    /// high. A first frame of 20 ms gives an average of 2 ms, or 500 FPS, which would remain the
    /// maximum for good.
    /// </summary>
    private const int WarmUpFrames = 200;

    [Authored]
    private Text? _fpsLabel;

    [Authored]
    private Text? _msLabel;

    [Authored]
    private Text? _frameLabel;

    [Authored]
    private Text? _resolutionLabel;

    [Authored]
    private Text? _minMaxFpsLabel;

    [Authored]
    private Text? _minMaxMsLabel;

    /// <summary>Displayed next to the resolution.</summary>
    [Authored]
    private float _resolutionMultiplier = 1;

    private float _deltaTime;
    private int _frameCounter;
    /// <summary>
    /// The extremes start at the opposite end of the range, so the first measured value replaces
    /// both.
    /// </summary>
    private float _minFps = float.MaxValue;
    private float _maxFps = float.MinValue;
    private float _minMs = float.MaxValue;
    private float _maxMs = float.MinValue;

    protected override void OnStart()
    {
        Quality.VerticalSync = 1;
        Check(_fpsLabel, nameof(_fpsLabel));
        Check(_msLabel, nameof(_msLabel));
        Check(_frameLabel, nameof(_frameLabel));
        Check(_resolutionLabel, nameof(_resolutionLabel));
        Check(_minMaxFpsLabel, nameof(_minMaxFpsLabel));
        Check(_minMaxMsLabel, nameof(_minMaxMsLabel));

        static void Check(Text? label, string name)
        {
            if (!label.Exists())
                Logger.LogError($"Label {name} not assigned");
        }
    }

    protected override void OnFrame()
    {
        if (!_fpsLabel.Exists())
            return;
        _deltaTime += (Clock.RealDelta - _deltaTime) * 0.1f;
        // Prevents a division by zero while no time has been measured.
        if (_deltaTime <= 0)
            return;
        float fps = 1 / _deltaTime,
            ms = _deltaTime * 1000;
        Vector2 size = App.ScreenSize;
        Show(_resolutionLabel, "{0:0.}X{1:0.} ({2:0.0})", size.X, size.Y, _resolutionMultiplier);
        Show(_fpsLabel, "{0:0.} FPS", fps);
        Show(_msLabel, "{0:0.0} MS", ms);
        Show(_frameLabel, "{0} FRAMES", _frameCounter);
        _fpsLabel.Color = HudFpsMeter.ChooseColor(fps);
        _msLabel.OrNull()?.Color = _fpsLabel.Color;
        // Raised after it was shown, so the label starts at 0. The 201st counted frame is the
        // first to enter the extremes.
        if (++_frameCounter <= WarmUpFrames)
        {
            Show(_minMaxFpsLabel, "NA MIN/MAX FPS");
            Show(_minMaxMsLabel, "NA MIN/MAX MS");
            return;
        }
        (_minFps, _maxFps) = (Math.Min(_minFps, fps), Math.Max(_maxFps, fps));
        (_minMs, _maxMs) = (Math.Min(_minMs, ms), Math.Max(_maxMs, ms));
        Show(_minMaxFpsLabel, "{0:0.}/{1:0.} MIN/MAX FPS", _minFps, _maxFps);
        Show(_minMaxMsLabel, "{0:0.0}/{1:0.0} MIN/MAX MS", _minMs, _maxMs);
    }

    /// <summary>
    /// A missing label skips the formatting too.
    /// </summary>
    private static void Show(Text? label, string format, params object[] values) =>
        label.OrNull()?.Value = string.Format(CultureInfo.InvariantCulture, format, values);
}

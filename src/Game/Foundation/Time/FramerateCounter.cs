namespace Utils;

/// <summary>Measures frames per second twice a second, starting with its first use.</summary>
public sealed class FramerateCounter : SingletonCrossSceneAutoCreate<FramerateCounter>
{
    private const float UPDATE_INTERVAL = 0.5f;

    private float _accum;
    private int _frames;
    private float _timeleft = UPDATE_INTERVAL;

    public float FPS { get; private set; }

    protected override void OnFrame()
    {
        // While the game is paused, the frame time is 0.
        if (Clock.Delta <= 0)
            return;
        _timeleft -= Clock.Delta;
        _accum += Clock.Scale / Clock.Delta;
        _frames++;
        if (_timeleft > 0)
            return;
        FPS = _accum / _frames;
        AnalyticsManager.Instance.SetFPS(FPS);
        _timeleft = UPDATE_INTERVAL;
        _accum = 0;
        _frames = 0;
    }
}

namespace Engine.Desktop;

/// <summary>Lowers the resolution of the scene while the CPU renders it and takes too long.</summary>
internal sealed class AdaptiveQuality
{
    // Average milliseconds per frame above which the resolution is lowered, and below which it is full again.
    private const double Slow = 42,
        Quick = 18,
        Start = 20;

    private double _mean = Start;

    /// <summary>Fraction of the window's resolution.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>Records the rendering time of a frame in milliseconds.</summary>
    public void Record(double time)
    {
        // Limits the effect of single slow frames, for example during loading.
        _mean += (Math.Min(time, 100) - _mean) * 0.05;
        float scale =
            _mean > Slow ? 0.7f
            : _mean < Quick ? 1
            : Scale;
        if (scale == Scale)
            return;
        Scale = scale;
        _mean = Start;
    }
}

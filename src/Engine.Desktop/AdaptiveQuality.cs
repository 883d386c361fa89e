namespace Engine.Desktop;

/// <summary>
/// Adapts multisampling and resolution to the rendering time when the CPU renders, because multisampling doubles its
/// work. Multisampling must leave sixty frames per second.
/// </summary>
internal sealed class AdaptiveQuality
{
    // Samples per pixel, fraction of the window's resolution, and the average milliseconds above which the level is
    // lowered and below which it is raised.
    private static readonly (int Samples, float Scale, double Slow, double Quick)[] Levels =
    [
        (0, 0.7f, double.MaxValue, 18),
        (0, 1, 42, 6),
        (2, 1, 14, 0),
    ];

    private int _level = 1;
    private double _mean = 20;

    public int Samples => Levels[_level].Samples;
    public float Scale => Levels[_level].Scale;

    /// <summary>Records the rendering time of a frame in milliseconds.</summary>
    public void Record(double time)
    {
        // Limits the effect of single slow frames, for example during loading.
        _mean += (Math.Min(time, 100) - _mean) * 0.05;
        int step =
            _mean > Levels[_level].Slow ? -1
            : _mean < Levels[_level].Quick ? 1
            : 0;
        if (step == 0)
            return;
        _level += step;
        _mean = 20;
    }
}

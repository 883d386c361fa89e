namespace Engine.Desktop;

/// <summary>
/// How fine the picture is where no graphics card helps: smooth edges double the work there, so what the last
/// pictures took decides.
/// </summary>
sealed class Effort
{
    // Samples a pixel, part of the window's size, milliseconds above which it gets coarser and below which finer.
    static readonly (int Samples, float Scale, double Slow, double Quick)[] Levels =
    [
        (0, 0.7f, double.MaxValue, 18),
        (0, 1, 42, 10),
        (2, 1, 28, 0),
    ];

    int _level = 1;
    double _mean = 20;

    public int Samples => Levels[_level].Samples;
    public float Scale => Levels[_level].Scale;

    /// <summary>Told how many milliseconds a picture took.</summary>
    public void Learn(double time)
    {
        // One that was held up by something else, as by loading, counts little.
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

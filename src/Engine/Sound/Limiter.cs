namespace Engine;

/// <summary>
/// Keeps loud moments below full scale, where they would distort. It delays the sound by a few milliseconds to turn the
/// volume down before a peak arrives, and turns it up again slowly, so that the change itself is not heard.
/// </summary>
internal sealed class Limiter
{
    /// <summary>The highest level that passes: −1 dBFS.</summary>
    private const float Ceiling = 0.891f;

    /// <summary>How far it looks ahead, in samples per channel: 4 ms.</summary>
    private const int Ahead = Mixer.Rate / 250;

    private const float ReleaseSeconds = 0.12f;
    private static readonly float Release = 1 - MathF.Exp(-1 / (ReleaseSeconds * Mixer.Rate));

    // Ring buffers of the last few milliseconds.
    private readonly float[] _left = new float[Ahead];
    private readonly float[] _right = new float[Ahead];
    private readonly float[] _needed = new float[Ahead];
    private readonly float[] _gains = new float[Ahead];
    private int _at;

    /// <summary>The lowest of <see cref="_needed"/>, and its age in samples.</summary>
    private float _lowest = 1;
    private int _age;
    private float _gain = 1;
    private double _sum = Ahead;

    public Limiter()
    {
        Array.Fill(_needed, 1);
        Array.Fill(_gains, 1);
    }

    public void Process(Span<float> stereo)
    {
        for (int i = 0; i < stereo.Length; i += 2)
        {
            float peak = MathF.Max(MathF.Abs(stereo[i]), MathF.Abs(stereo[i + 1]));
            _needed[_at] = peak > Ceiling ? Ceiling / peak : 1;
            FindLowest();
            _gain = _lowest < _gain ? _lowest : _gain + (_lowest - _gain) * Release;
            // The average turns steps into ramps that end when the peak arrives.
            _sum += _gain - _gains[_at];
            _gains[_at] = _gain;
            float volume = (float)(_sum / Ahead);
            (_left[_at], _right[_at]) = (stereo[i], stereo[i + 1]);
            // Now the oldest sample.
            _at = (_at + 1) % Ahead;
            (stereo[i], stereo[i + 1]) = (_left[_at] * volume, _right[_at] * volume);
        }
    }

    private void FindLowest()
    {
        _age++;
        if (_needed[_at] <= _lowest)
            (_lowest, _age) = (_needed[_at], 0);
        if (_age < Ahead)
            return;
        _lowest = 1;
        for (int i = 0; i < Ahead; i++)
        {
            // From the oldest to the newest.
            float needed = _needed[(_at + 1 + i) % Ahead];
            if (needed <= _lowest)
                (_lowest, _age) = (needed, Ahead - 1 - i);
        }
    }
}

namespace Engine;

/// <summary>A sound described by layers of waveforms. Its samples are synthesized when it is first needed.</summary>
[Folder("sounds")]
public sealed class Sound : Asset
{
    private Task<float[][]>? _rendering;
    private float _length = -1;
    private int _playbacks;

    public List<SoundLayer> Layers { get; set; } = [];

    /// <summary>Peak level, 0 to 1.</summary>
    public float Volume { get; set; } = 0.8f;

    /// <summary>Compression: 0 for none, 3 for a dense sound.</summary>
    public float Press { get; set; }

    /// <summary>Amount of reverb (0 to 1), and its duration in seconds.</summary>
    public float Room { get; set; }
    public float RoomSeconds { get; set; } = 0.4f;

    /// <summary>
    /// Duration of a seamless loop in seconds: patterns repeat to fill it, and the end fades into the start.
    /// </summary>
    public float Circle { get; set; }

    /// <summary>
    /// Number of recordings, which differ in their noise. They take turns, so that automatic fire doesn't sound like one
    /// repeated shot.
    /// </summary>
    public int Variants { get; set; } = 1;

    /// <summary>Duration in seconds at normal pitch.</summary>
    public float Length => _length >= 0 ? _length : _length = SoundSynthesizer.Measure(this);

    /// <summary>Mono samples at <see cref="Mixer.Rate"/>; null while they are synthesized on another thread.</summary>
    internal float[]? Samples => GetSamples(0);

    internal float[]? GetSamples(int variant)
    {
        _rendering ??= Task.Run(Render);
        if (!_rendering.IsCompletedSuccessfully)
            return null;
        // A source may get a sound with fewer variants while it plays.
        float[][] variants = _rendering.Result;
        return variants[variant % variants.Length];
    }

    /// <summary>The variant for a new playback.</summary>
    internal int NextVariant() => _playbacks++ % Math.Max(Variants, 1);

    private float[][] Render()
    {
        try
        {
            float[][] variants = new float[Math.Max(Variants, 1)][];
            for (int i = 0; i < variants.Length; i++)
                variants[i] = SoundSynthesizer.Render(this, i);
            return variants;
        }
        catch (Exception e)
        {
            // The task is never awaited, so the exception would be lost. The sound stays silent.
            Log.Exception(
                new InvalidOperationException($"The sound '{AssetName}' can't be synthesized", e),
                this
            );
            throw;
        }
    }

    protected override void OnLoaded()
    {
        if (Mixer.IsHeard)
            _ = Samples;
    }
}

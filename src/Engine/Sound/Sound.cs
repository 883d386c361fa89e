namespace Engine;

/// <summary>A sound described by layers of waves. What is heard is made from them when it is first needed.</summary>
[Folder("sounds")]
public sealed class Sound : Asset
{
    private Task<float[]>? _rendering;
    private float _length = -1;

    public List<SoundLayer> Layers { get; set; } = [];

    /// <summary>The loudest point, 0 to 1.</summary>
    public float Volume { get; set; } = 0.8f;

    /// <summary>Lifts what is soft towards the loudest point: 0 leaves it, 3 is dense.</summary>
    public float Press { get; set; }

    /// <summary>How much of the room answers (0 to 1), and for how many seconds.</summary>
    public float Room { get; set; }
    public float RoomSeconds { get; set; } = 0.4f;

    /// <summary>Seconds of a piece that runs in a circle: patterns repeat to fill it, the end rings into the start.</summary>
    public float Circle { get; set; }

    /// <summary>Seconds at normal pitch.</summary>
    public float Length => _length >= 0 ? _length : _length = SoundMaker.Measure(this);

    /// <summary>Mono at <see cref="Mixer.Rate"/>; null while it is being made on another thread.</summary>
    internal float[]? Samples
    {
        get
        {
            _rendering ??= Task.Run(Render);
            return _rendering.IsCompletedSuccessfully ? _rendering.Result : null;
        }
    }

    private float[] Render()
    {
        try
        {
            return SoundMaker.Render(this);
        }
        catch (Exception e)
        {
            // Nobody waits for the task, so the exception would be lost. The sound stays silent.
            Log.Exception(new InvalidOperationException($"The sound '{AssetName}' can't be made", e), this);
            throw;
        }
    }

    protected override void OnLoaded()
    {
        if (Mixer.IsHeard)
            _ = Samples;
    }
}

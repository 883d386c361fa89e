namespace Engine;

/// <summary>
/// Plays one sound at a time at its object's position. It advances by the game's real time, with or without an audio
/// device, so that it ends at the same moment everywhere.
/// </summary>
public sealed class SoundSource : Component
{
    private double _time;

    [Authored]
    public Sound? Sound { get; set; }

    [Authored]
    public float Volume { get; set; } = 1;

    [Authored]
    public float Pitch { get; set; } = 1;

    /// <summary>Stereo position, −1 left to 1 right.</summary>
    [Authored]
    public float Pan { get; set; }

    /// <summary>0 ignores the position, 1 is fully positional.</summary>
    [Authored]
    public float SpatialBlend { get; set; }

    /// <summary>Distances in metres up to which it has full volume, and from which on it is silent.</summary>
    [Authored]
    public float MinDistance { get; set; } = 3;

    [Authored]
    public float MaxDistance { get; set; } = 40;

    /// <summary>
    /// Volume by distance, as a fraction of <see cref="MaxDistance"/>. Without a curve, doubling the distance halves
    /// the volume.
    /// </summary>
    [Authored]
    public Curve? Rolloff { get; set; }

    [Authored]
    public bool Loops { get; set; }

    [Authored]
    public bool IsMuted { get; set; }

    /// <summary>0 is the highest priority. Decides which sources are heard if more than a hundred play.</summary>
    [Authored]
    public int Priority { get; set; } = 128;

    [Authored]
    public MixerGroup Group { get; set; }

    /// <summary>Plays automatically each time it is enabled.</summary>
    [Authored]
    public bool PlaysWhenEnabled { get; set; }

    public bool IsPlaying { get; internal set; }

    /// <summary>Playback position in seconds. If set while nothing plays, it is where playback starts next.</summary>
    public float Time
    {
        get => (float)_time;
        set
        {
            _time = Math.Max(value, 0);
            if (IsPlaying)
                Take = Mixer.NextTake();
        }
    }

    /// <summary>The id of this playback. Seeking assigns a new one.</summary>
    internal long Take;

    /// <summary>Which recording of the sound this playback uses.</summary>
    internal int Variant;
    internal bool IsFresh;

    public void Play()
    {
        if (!Sound.Exists())
            return;
        if (IsPlaying)
            _time = 0;
        Take = Mixer.NextTake();
        Variant = Sound.NextVariant();
        IsFresh = true;
        Mixer.Add(this);
    }

    public void Stop()
    {
        _time = 0;
        Mixer.Remove(this);
    }

    protected override void OnEnabled()
    {
        if (PlaysWhenEnabled && !IsPlaying)
            Play();
    }

    protected override void OnDisabled() => Stop();

    /// <summary>
    /// Returns false when the sound has ended. A sound starts with its first sample in the frame in which it was
    /// played.
    /// </summary>
    internal bool Advance(double seconds)
    {
        if (!Sound.Exists())
            return false;
        if (IsFresh)
        {
            IsFresh = false;
            return true;
        }
        _time += seconds * Math.Max(Pitch, 0.01f);
        if (_time < Sound.Length)
            return true;
        if (!Loops || Sound.Length <= 0)
            return false;
        _time %= Sound.Length;
        return true;
    }
}

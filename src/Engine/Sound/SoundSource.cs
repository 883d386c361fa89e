namespace Engine;

/// <summary>
/// Plays one sound at a time from its object's place. Its position moves by the game's real time, with or without a
/// loudspeaker, so that it ends at the same moment everywhere.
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

    /// <summary>−1 left to 1 right.</summary>
    [Authored]
    public float Pan { get; set; }

    /// <summary>0: heard the same everywhere, 1: from its place.</summary>
    [Authored]
    public float SpatialBlend { get; set; }

    /// <summary>Metres up to which it is at full loudness, and from which on it is silent.</summary>
    [Authored]
    public float MinDistance { get; set; } = 3;

    [Authored]
    public float MaxDistance { get; set; } = 40;

    /// <summary>Loudness over the distance as a part of <see cref="MaxDistance"/>; without it, it halves as the distance doubles.</summary>
    [Authored]
    public Curve? Rolloff { get; set; }

    [Authored]
    public bool Loops { get; set; }

    [Authored]
    public bool IsMuted { get; set; }

    /// <summary>0 is the most important. Counts when more than a hundred sounds play.</summary>
    [Authored]
    public int Priority { get; set; } = 128;

    [Authored]
    public MixerGroup Group { get; set; }

    /// <summary>Plays by itself each time it is enabled.</summary>
    [Authored]
    public bool PlaysWhenEnabled { get; set; }

    public bool IsPlaying { get; internal set; }

    /// <summary>Seconds into the sound. Written while nothing plays, it is where the next play starts.</summary>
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

    /// <summary>Number of this play; a jump within the sound counts as a new one.</summary>
    internal long Take;
    internal bool IsFresh;

    public void Play()
    {
        if (!Sound.Exists())
            return;
        if (IsPlaying)
            _time = 0;
        Take = Mixer.NextTake();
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

    /// <summary>False when the sound has ended. Its first frame begins with its first sample.</summary>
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

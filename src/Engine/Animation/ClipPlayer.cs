namespace Engine;

/// <summary>
/// Plays single clips on an object and its descendants. A clip restarts when its object is activated.
/// </summary>
public sealed class ClipPlayer : Animated
{
    private readonly List<string> _names = [];
    private readonly Dictionary<string, BoundClip> _bound = [];
    private Rig? _rig;
    private BoundClip? _clip;
    private double _phase;
    private int _plays;

    [Authored]
    public ClipSet? Clips { get; set; }

    /// <summary>The default clip of <see cref="Play"/>.</summary>
    [Authored]
    public string Clip { get; set; } = "";

    [Authored]
    public float Speed { get; set; } = 1;

    /// <summary>Plays automatically when the object is activated.</summary>
    [Authored]
    public bool PlaysAtOnce { get; set; } = true;

    public bool IsPlaying { get; private set; }

    /// <summary>Length of the current clip in seconds at speed 1.</summary>
    public float Length => Current?.Length ?? 0;

    /// <summary>Playback position in seconds. Setting it applies that pose and raises no events.</summary>
    public float Time
    {
        get => (float)(_phase * Length);
        set
        {
            if (Current is not { } clip)
                return;
            _phase = value / clip.Length;
            Show(clip);
        }
    }

    /// <summary>Raised when the clip has ended, once each time it is played.</summary>
    public event Action? Ended;

    private BoundClip? Current => _clip ??= Find(Clip);

    /// <summary>Plays a clip from the start.</summary>
    public void Play(string? clip = null)
    {
        _clip = Find(clip ?? Clip);
        _plays++;
        _phase = 0;
        IsPlaying = _clip != null;
        if (_clip != null)
            Show(_clip);
    }

    public void Stop() => IsPlaying = false;

    public override void Advance(float seconds)
    {
        if (!IsPlaying || _clip is not { } clip)
            return;
        float rate = Math.Max(0, Speed) / clip.Length;
        double from = _phase > 0 ? _phase : -1e-6;
        double to = _phase + seconds * rate;
        bool ends = !clip.Loops && to >= 1 - 1e-9;
        _phase = ends ? 1 : to;
        Show(clip);
        (int plays, int index) = (_plays, 0);
        while (clip.Next(from, _phase, ref index, out ClipEvent? due))
        {
            ClipEvents.Raise(Object, due);
            if (plays != _plays || !IsRunning)
                return;
        }
        if (!ends)
            return;
        IsPlaying = false;
        Ended?.Invoke();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (PlaysAtOnce && Clip.Length > 0)
            Play();
    }

    protected override void OnDisabled()
    {
        if (!Object.IsActiveInTree)
            Stop();
    }

    private BoundClip? Find(string name)
    {
        if (_bound.TryGetValue(name, out BoundClip? bound))
            return bound;
        if (name.Length == 0 || Clips?.Find(name) is not { } clip)
            return null;
        return _bound[name] = new BoundClip(clip, _names);
    }

    private void Show(BoundClip clip)
    {
        // A clip that is used for the first time may animate further objects; those known already keep their rest
        // pose.
        if (_rig == null || _rig.Count < _names.Count)
            _rig = new Rig(Object, _names, _rig);
        float t = clip.Wrap(_phase);
        for (int i = 0; i < _rig.Count; i++)
        {
            if (clip[i] is { } track)
                _rig.Put(i, track.At(t));
        }
    }
}

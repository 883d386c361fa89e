namespace Utils;

/// <summary>
/// Plays all short sounds through a pool of 100 sources. A sound can outlive the object that started it, and no source
/// is created or destroyed during a battle.
/// </summary>
public sealed class AudioManager : SingletonCrossScene<AudioManager>
{
    /// <summary>A pooled audio source and its playback state.</summary>
    public sealed class Source
    {
        public SoundSource clip = null!;
        public AudioClipPlayer? player;
        public bool follow;

        /// <summary>
        /// True from the start of a clip until its end event was raised, so that the source is not reused early.
        /// </summary>
        internal bool isBusy;
        internal Action? onPlayEnd;
        internal Fade fadeIn;
        internal Fade fadeOut;
        internal bool isStopping;
    }

    internal struct Fade
    {
        public float length;
        public float left;
        public float volume;
    }

    private const int Count = 100;

    /// <summary>Fade-out time in seconds of a loop whose owner is destroyed or inactive.</summary>
    private const float OrphanFade = 0.3f;

    [Authored]
    private SoundSource _audioSourceTemplate = null!;
    private readonly Source[] _sources = new Source[Count];
    private bool _isInited;

    public void Init()
    {
        _isInited = true;
        for (int i = 0; i < Count; i++)
            _sources[i] = new Source { clip = _audioSourceTemplate.Clone(Object, isActive: false) };
    }

    protected override void OnWake()
    {
        if (!_isInited)
            Init();
        base.OnWake();
    }

    public Source? GetFreeSource()
    {
        foreach (Source source in _sources)
            if (!source.isBusy)
                return source;
        return null;
    }

    /// <summary>
    /// Returns the source that plays the clip, or null if there is no pool or all its sources are in use.
    /// </summary>
    public static Source? Play(
        SoundSource template,
        AudioClipPlayer? player,
        Vector3 position,
        bool follow = false,
        float delay = 0,
        float time = 0,
        Action? onPlayEnd = null,
        bool pitch = false,
        float lowPitch = 1,
        float highPitch = 1
    )
    {
        AudioManager manager = Instance;
        if (!manager.Exists())
            return null;
        if (!manager._isInited)
            manager.Init();
        Source? source = manager.GetFreeSource();
        if (source == null || !source.clip.Exists())
            return null;
        SoundSource clip = source.clip;
        clip.Object.Position = position;
        source.player = player;
        source.follow = follow;
        CopySettings(template, clip);
        if (pitch)
            clip.Pitch = Rng.Effects.Range(lowPitch, highPitch);
        source.isBusy = true;
        source.isStopping = false;
        source.onPlayEnd = onPlayEnd;
        source.fadeIn = new Fade
        {
            length = delay,
            left = delay,
            volume = clip.Volume,
        };
        clip.Object.IsActive = true;
        clip.Time = time;
        clip.Play();
        FadeIn(source);
        return source;
    }

    /// <summary>Fades out all sounds that this player started.</summary>
    public static void Stop(AudioClipPlayer player, float delay)
    {
        if (!Instance.Exists())
            return;
        foreach (Source source in Instance._sources)
            if (source.isBusy && source.player == player)
                Stop(source, delay);
    }

    /// <summary>Fades out all sounds in these mixer groups.</summary>
    public static void Stop(MixerGroup[] groups, float delay)
    {
        if (!Instance.Exists())
            return;
        foreach (Source source in Instance._sources)
            if (source.isBusy && Array.IndexOf(groups, source.clip.Group) >= 0)
                Stop(source, delay);
    }

    protected override void OnFrame()
    {
        foreach (Source source in _sources)
        {
            if (!source.isBusy || !source.clip.Exists())
                continue;
            if (source.follow && source.player.Exists())
                source.clip.Object.Position = source.player.Object.Position;
            if (!source.clip.IsPlaying)
                End(source);
            else if (source.isStopping)
                FadeOut(source);
            else if (source.clip.Loops && source.player is { } player && !IsPresent(player))
                Stop(source, OrphanFade);
            else if (source.fadeIn.left > 0)
                FadeIn(source);
        }
    }

    /// <summary>Pooled objects are deactivated, not destroyed.</summary>
    private static bool IsPresent(AudioClipPlayer player) => player.Exists() && player.Object.IsActiveInTree;

    private static void Stop(Source source, float delay)
    {
        source.isStopping = true;
        source.fadeOut = new Fade
        {
            length = delay,
            left = delay,
            volume = source.clip.Volume,
        };
        FadeOut(source);
    }

    private static void FadeIn(Source source)
    {
        ref Fade fade = ref source.fadeIn;
        if (fade.left <= 0)
            return;
        fade.left = MathF.Max(0, fade.left - Clock.Delta);
        source.clip.Volume = fade.volume * (1 - fade.left / fade.length);
    }

    private static void FadeOut(Source source)
    {
        ref Fade fade = ref source.fadeOut;
        if (fade.left > 0)
        {
            fade.left = MathF.Max(0, fade.left - Clock.Delta);
            source.clip.Volume = fade.left * fade.volume / fade.length;
        }
        else
        {
            source.clip.Stop();
        }
    }

    private static void End(Source source)
    {
        Action? ended = source.onPlayEnd;
        source.isBusy = false;
        source.onPlayEnd = null;
        source.player = null;
        source.clip.Object.IsActive = false;
        ended?.Invoke();
    }

    private static void CopySettings(SoundSource from, SoundSource to)
    {
        to.Sound = from.Sound;
        to.Group = from.Group;
        to.IsMuted = from.IsMuted;
        to.Loops = from.Loops;
        to.Priority = from.Priority;
        to.Volume = from.Volume;
        to.Pitch = from.Pitch;
        to.Pan = from.Pan;
        to.SpatialBlend = from.SpatialBlend;
        to.MinDistance = from.MinDistance;
        to.MaxDistance = from.MaxDistance;
        to.Rolloff = from.Rolloff;
    }
}

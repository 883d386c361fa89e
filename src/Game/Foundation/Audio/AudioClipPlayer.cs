namespace Utils;

/// <summary>Plays one of its clips through the source pool, with settings for probability and repetition.</summary>
public sealed class AudioClipPlayer : Component
{
    [Authored]
    private SoundSource[] _clips = [];

    [Authored]
    private bool _follow;

    [Authored]
    private bool _dontPlayTwice;

    /// <summary>While its last clip is playing, returns that source instead of starting another.</summary>
    [Authored]
    private bool _dontReplay;

    [Authored]
    private bool _randomizePitch;

    [Authored]
    private float _lowPitch = 1;

    [Authored]
    private float _highPitch = 1;

    /// <summary>Probability in percent that a call plays anything.</summary>
    [Authored]
    private float _PlayChance = 100;

    private int _prevClipIndex = -1;
    private AudioManager.Source? _lastSourcePlayed;
    private bool _isBusy;
    private Action? _onPlayEnd;

    public event Action? OnPlayEndEvent;

    public void SetClip(SoundSource[] clips) => _clips = clips;

    public void Setfollow(bool follow) => _follow = follow;

    public void SetDontPlayTwice(bool value) => _dontPlayTwice = value;

    public void SetDontReplay(bool value) => _dontReplay = value;

    /// <param name="delay">Fade-in time in seconds; playback starts immediately.</param>
    /// <param name="time">Start position within the clip, in seconds.</param>
    /// <param name="playIfBusy">If false, nothing is played until the last clip has ended.</param>
    /// <param name="position">Defaults to the position of this component.</param>
    public AudioManager.Source? Play(
        float delay = 0,
        float time = 0,
        bool playIfBusy = true,
        Vector3? position = null
    )
    {
        if (!AudioManager.Instance.Exists() || _clips.Length == 0 || (_isBusy && !playIfBusy))
            return null;
        if (
            _dontReplay
            && _lastSourcePlayed is { isBusy: true, isStopping: false } last
            && last.player == this
        )
            return last;
        ChooseClip();
        if (Rng.Effects.Range(0, 100f) > _PlayChance)
            return null;
        _lastSourcePlayed = AudioManager.Play(
            _clips[_prevClipIndex],
            this,
            position ?? Object.Position,
            _follow,
            delay,
            time,
            _onPlayEnd ??= OnPlayEnd,
            _randomizePitch,
            _lowPitch,
            _highPitch
        );
        if (!playIfBusy && _lastSourcePlayed != null)
            _isBusy = true;
        return _lastSourcePlayed;
    }

    public void Stop(float delay = 0) => AudioManager.Stop(this, delay);

    public void OnPlayEnd()
    {
        _isBusy = false;
        OnPlayEndEvent?.Invoke();
    }

    private void ChooseClip()
    {
        if (_prevClipIndex >= _clips.Length)
            _prevClipIndex = -1;
        bool skipsLast = _dontPlayTwice && _prevClipIndex != -1;
        if (skipsLast && _clips.Length == 1)
            return;
        int index = Rng.Effects.Range(0, skipsLast ? _clips.Length - 1 : _clips.Length);
        if (skipsLast && index >= _prevClipIndex)
            index++;
        _prevClipIndex = index;
    }
}

namespace Utils.Audio;

/// <summary>Starts playback after a delay and optionally stops it after another.</summary>
public abstract class TimedAudio : Component
{
    [Authored]
    private float _delay;

    [Authored]
    private float _waitTime;

    /// <summary>Seconds until playback stops; 0 for never.</summary>
    [Authored]
    private float _stopTime;

    [Authored]
    protected AudioClipPlayer? _player;

    protected override void OnWake() => _player = _player.OrNull() ?? Object.Get<AudioClipPlayer>();

    protected IEnumerator<Wait> Play(AudioClipPlayer player)
    {
        yield return Wait.Seconds(_waitTime);
        player.Play(_delay);
        if (_stopTime <= 0)
            yield break;
        yield return Wait.Seconds(_stopTime);
        player.Stop(_delay);
    }
}

namespace Utils.Audio;

/// <summary>Plays after a time, and stops after another.</summary>
public abstract class TimedAudio : Component
{
    [Authored]
    private float _delay;

    [Authored]
    private float _waitTime;

    /// <summary>0: never stopped.</summary>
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

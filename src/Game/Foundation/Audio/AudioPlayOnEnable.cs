namespace Utils.Audio;

/// <summary>Plays each time it is switched on.</summary>
public sealed class AudioPlayOnEnable : Component
{
    [Authored]
    private float _delay;

    [Authored]
    private float _waitTime;

    /// <summary>0: never stopped.</summary>
    [Authored]
    private float _stopTime;

    [Authored]
    private AudioClipPlayer? _player;

    protected override void OnWake() => _player = _player.OrNull() ?? Object.Get<AudioClipPlayer>();

    protected override void OnEnabled()
    {
        if (_player.Exists())
            Run(Play(_player));
    }

    private IEnumerator<Wait> Play(AudioClipPlayer player)
    {
        yield return Wait.Seconds(_waitTime);
        player.Play(_delay);
        if (_stopTime <= 0)
            yield break;
        yield return Wait.Seconds(_stopTime);
        player.Stop(_delay);
    }
}

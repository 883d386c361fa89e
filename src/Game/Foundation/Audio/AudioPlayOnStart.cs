namespace Utils;

/// <summary>Plays once, as soon as there is a pool to play on.</summary>
public sealed class AudioPlayOnStart : Component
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

    protected override void OnStart()
    {
        if (_player.Exists() && !KNet.NetworkEnviroment.IsServer)
            Run(Play(_player));
    }

    private IEnumerator<Wait> Play(AudioClipPlayer player)
    {
        while (!AudioManager.Instance.Exists())
            yield return Wait.Frame;
        yield return Wait.Seconds(_waitTime);
        player.Play(_delay);
        if (_stopTime <= 0)
            yield break;
        yield return Wait.Seconds(_stopTime);
        player.Stop(_delay);
    }
}

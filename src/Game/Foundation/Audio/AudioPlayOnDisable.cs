namespace Utils.Audio;

/// <summary>Plays a sound when its object is deactivated.</summary>
public sealed class AudioPlayOnDisable : Component
{
    [Authored]
    private float _delay;

    [Authored]
    private AudioClipPlayer? _player;

    protected override void OnWake() => _player = _player.OrNull() ?? Object.Get<AudioClipPlayer>();

    protected override void OnDisabled() => _player.OrNull()?.Play(_delay);
}

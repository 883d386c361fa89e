namespace Utils.Audio;

/// <summary>Stops its player's sounds when its object is deactivated.</summary>
public sealed class AudioStopOnDisable : Component
{
    [Authored]
    private float _delay;

    [Authored]
    private AudioClipPlayer? _player;

    protected override void OnWake() => _player = _player.OrNull() ?? Object.Get<AudioClipPlayer>();

    protected override void OnDisabled() => _player.OrNull()?.Stop(_delay);
}

namespace Utils;

/// <summary>Stops its player's sounds when its object is destroyed.</summary>
public sealed class AudioStopOnDestroy : Component
{
    [Authored]
    private float _delay;

    [Authored]
    private AudioClipPlayer? _player;

    protected override void OnDestroyed()
    {
        AudioClipPlayer? player = _player ?? Object.Get<AudioClipPlayer>();
        if (player != null && AudioManager.HasInstance)
            AudioManager.Stop(player, _delay);
    }
}

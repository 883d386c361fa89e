namespace Utils;

/// <summary>The sound of the button on its object.</summary>
public sealed class AudioButton : Component
{
    [Authored]
    private AudioClipPlayer? _player;

    protected override void OnWake()
    {
        _player = _player.OrNull() ?? Object.Get<AudioClipPlayer>();
        Object.Get<Button>().OrNull()?.Clicked.Add(() => _player.OrNull()?.Play());
    }
}

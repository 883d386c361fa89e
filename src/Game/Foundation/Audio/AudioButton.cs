namespace Utils;

/// <summary>Plays a sound when the button on its object is clicked.</summary>
public sealed class AudioButton : Component
{
    [Authored]
    private AudioClipPlayer? _player;

    protected override void OnWake()
    {
        _player = _player.OrNull() ?? Object.Get<AudioClipPlayer>();
        // Registered as a handler of the layout: screens clear the handlers that code has added.
        Object
            .Get<Button>()
            .OrNull()
            ?.Clicked.Calls.Add(new SignalCall { Target = this, Method = nameof(OnClicked) });
    }

    private void OnClicked() => _player.OrNull()?.Play();
}

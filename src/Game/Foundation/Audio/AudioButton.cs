namespace Utils;

/// <summary>The sound of the button on its object.</summary>
public sealed class AudioButton : Component
{
    [Authored]
    private AudioClipPlayer? _player;

    protected override void OnWake()
    {
        _player = _player.OrNull() ?? Object.Get<AudioClipPlayer>();
        // As the layout's own handler: screens clear and refill what code added.
        Object
            .Get<Button>()
            .OrNull()
            ?.Clicked.Calls.Add(new SignalCall { Target = this, Method = nameof(OnClicked) });
    }

    private void OnClicked() => _player.OrNull()?.Play();
}

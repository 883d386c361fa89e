namespace Game.UI2;

/// <summary>Tells when the clip beside it is over; the clip calls it at its end.</summary>
public sealed class AnimationEvent : Component
{
    [Authored]
    private ClipPlayer? _animation;

    /// <summary>Off while the clip moves its children.</summary>
    [Authored]
    private Column? _verticalLayoutGroup;

    public event Action? AnimationEnd;

    public ClipPlayer? Animation => _animation;
    public Column? VerticalLayoutGroup => _verticalLayoutGroup;

    public void OnAnimationEnd()
    {
        if (_verticalLayoutGroup.Exists())
            _verticalLayoutGroup.IsEnabled = true;
        AnimationEnd?.Invoke();
    }
}

namespace Game.UI2;

/// <summary>Raises an event at the end of the animation clip on the same object, which calls it.</summary>
public sealed class AnimationEvent : Component
{
    [Authored]
    private ClipPlayer? _animation;

    /// <summary>Disabled while the clip moves its children.</summary>
    [Authored]
    private Column? _verticalLayoutGroup;

    public event Action? AnimationEnd;

    public ClipPlayer? Animation => _animation;
    public Column? VerticalLayoutGroup => _verticalLayoutGroup;

    [CalledByContent]
    public void OnAnimationEnd()
    {
        if (_verticalLayoutGroup.Exists())
            _verticalLayoutGroup.IsEnabled = true;
        AnimationEnd?.Invoke();
    }
}

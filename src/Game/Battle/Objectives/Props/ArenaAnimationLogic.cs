namespace Game;

/// <summary>Plays an animation clip once at a set time.</summary>
public sealed class ArenaAnimationLogic : TimedProp
{
    [Authored]
    private ClipPlayer _animation = null!;

    private ArenaAnimationLogic() => _startTime = 15;

    protected override void Begin()
    {
        _animation.Ended += () => IsEnabled = false;
        _animation.Play();
    }
}

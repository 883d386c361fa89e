namespace Game;

/// <summary>Sets something in motion at its time.</summary>
public sealed class EnableAnimatorByTime : TimedProp
{
    [Authored]
    private Animator _animator = null!;

    protected override void Begin() => _animator.IsEnabled = true;
}

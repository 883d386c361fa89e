namespace Game;

/// <summary>Enables an animator at a set time.</summary>
public sealed class EnableAnimatorByTime : TimedProp
{
    [Authored]
    private Animator _animator = null!;

    protected override void Begin() => _animator.IsEnabled = true;
}

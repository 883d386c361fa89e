namespace Game;

/// <summary>Props of a skin's special animation.</summary>
public sealed class SpecialAnimationProps : Component
{
    private static readonly int s_start = Animator.Id("Start"),
        s_idle = Animator.Id("Idle");

    /// <summary>The bone that the props are attached to.</summary>
    [Authored]
    public string rootBoneName = "";

    private Animator? _animator;

    protected override void OnWake() => _animator = Object.Get<Animator>();

    /// <param name="start">True when the special animation starts, false when it ends.</param>
    public void Play(bool start) => _animator?.Trigger(start ? s_start : s_idle);
}

namespace Game;

/// <summary>Things that a skin brings along for its special animation.</summary>
public sealed class SpecialAnimationProps : Component
{
    private static readonly int s_start = Animator.Id("Start"),
        s_idle = Animator.Id("Idle");

    /// <summary>The bone that holds them.</summary>
    [Authored]
    public string rootBoneName = "";

    private Animator? _animator;

    protected override void OnWake() => _animator = Object.Get<Animator>();

    /// <param name="start">The animation that they are for plays.</param>
    public void Play(bool start) => _animator?.Trigger(start ? s_start : s_idle);
}

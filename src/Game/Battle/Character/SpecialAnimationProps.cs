namespace Game;

/// <summary>Objects that belong to a special animation of a skin.</summary>
public sealed class SpecialAnimationProps : Component
{
    private static readonly int Start = Animator.Id("Start"),
        Idle = Animator.Id("Idle");

    /// <summary>The name of the bone to which the objects are attached.</summary>
    [Authored]
    public string rootBoneName = "";

    private Animator? _animator;

    protected override void OnWake() => _animator = Object.Get<Animator>();

    /// <param name="start">True when the special animation starts, false when it has ended.</param>
    public void Play(bool start) => _animator?.Trigger(start ? Start : Idle);
}

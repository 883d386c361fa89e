using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Sets a Boolean animation parameter while any of several states is active.</summary>
public sealed class SubStateMachineBoolSetter : StateSetter
{
    // Each animator has its own counter, because they share this object.
    private readonly ConditionalWeakTable<Animator, StrongBox<int>> _counters = [];

    public string boolName { get; set; } = "";
    public bool value { get; set; }
    public bool evaluateOnClient { get; set; }

    public override void Entered(Animator animator) => Count(animator, 1);

    public override void Left(Animator animator) => Count(animator, -1);

    private void Count(Animator animator, int by)
    {
        if (!evaluateOnClient && !IsAuthoritative(animator))
            return;
        int count = _counters.GetOrCreateValue(animator).Value += by;
        animator.Set(Animator.Id(boolName), count >= 1 == value);
    }
}

using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Keeps a bool parameter true while any of several states is active.</summary>
public sealed class SubStateMachineBoolSetter : StateSetter
{
    // One hook instance serves all animators that use the graph, so count active states per animator.
    private readonly ConditionalWeakTable<Animator, StrongBox<int>> _counters = [];

    public string boolName { get; set; } = "";
    public bool value { get; set; }
    public bool evaluateOnClient { get; set; }

    public override void Entered(Animator animator) => Count(animator, 1);

    public override void Left(Animator animator) => Count(animator, -1);

    private void Count(Animator animator, int by)
    {
        if (!evaluateOnClient && !Decides(animator))
            return;
        int count = _counters.GetOrCreateValue(animator).Value += by;
        animator.Set(Animator.Id(boolName), count >= 1 == value);
    }
}

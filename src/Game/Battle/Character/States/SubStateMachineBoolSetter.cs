using System.Runtime.CompilerServices;

namespace Game;

/// <summary>Holds a switch while any of several states is on.</summary>
public sealed class SubStateMachineBoolSetter : StateSetter
{
    // One hook serves every animator of the graph.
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

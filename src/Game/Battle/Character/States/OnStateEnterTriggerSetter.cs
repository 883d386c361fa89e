namespace Game;

/// <summary>Sets a trigger parameter when its animation state starts.</summary>
public sealed class OnStateEnterTriggerSetter : StateSetter
{
    public string triggerName { get; set; } = "";

    public override void Entered(Animator animator)
    {
        if (Decides(animator))
            animator.Trigger(Animator.Id(triggerName));
    }
}

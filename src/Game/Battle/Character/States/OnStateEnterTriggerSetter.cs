namespace Game;

/// <summary>Sets a trigger of the animation when its state begins.</summary>
public sealed class OnStateEnterTriggerSetter : StateSetter
{
    public string triggerName { get; set; } = "";

    public override void Entered(Animator animator)
    {
        if (IsAuthoritative(animator))
            animator.Trigger(Animator.Id(triggerName));
    }
}

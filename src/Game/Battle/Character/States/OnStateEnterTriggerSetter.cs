namespace Game;

/// <summary>Fires a trigger when its state begins.</summary>
public sealed class OnStateEnterTriggerSetter : StateSetter
{
    public string triggerName { get; set; } = "";

    public override void Entered(Animator animator)
    {
        if (Decides(animator))
            animator.Trigger(Animator.Id(triggerName));
    }
}

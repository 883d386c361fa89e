namespace Game;

/// <summary>Sets a Boolean animation parameter when its state begins.</summary>
public sealed class OnStateEnterBoolSetter : StateSetter
{
    public string boolName { get; set; } = "";

    public bool value { get; set; }

    public override void Entered(Animator animator)
    {
        if (IsAuthoritative(animator))
            animator.Set(Animator.Id(boolName), value);
    }
}

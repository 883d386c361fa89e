namespace Game;

/// <summary>Sets a Boolean animation parameter when its state ends.</summary>
public sealed class OnStateExitBoolSetter : StateSetter
{
    public string boolName { get; set; } = "";

    public bool value { get; set; }

    public override void Left(Animator animator)
    {
        if (IsAuthoritative(animator))
            animator.Set(Animator.Id(boolName), value);
    }
}

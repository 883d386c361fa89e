namespace Game;

/// <summary>Sets a bool parameter when its animation state starts.</summary>
public sealed class OnStateEnterBoolSetter : StateSetter
{
    public string boolName { get; set; } = "";

    public bool value { get; set; }

    public override void Entered(Animator animator)
    {
        if (Decides(animator))
            animator.Set(Animator.Id(boolName), value);
    }
}

namespace Game;

/// <summary>Sets a switch when its state ends.</summary>
public sealed class OnStateExitBoolSetter : StateSetter
{
    public string boolName { get; set; } = "";

    public bool value { get; set; }

    public override void Left(Animator animator)
    {
        if (Decides(animator))
            animator.Set(Animator.Id(boolName), value);
    }
}

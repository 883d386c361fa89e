namespace Game;

/// <summary>Sets a number when its state begins.</summary>
public sealed class OnStateEnterFloatSetter : StateSetter
{
    public string floatName { get; set; } = "";

    public float value { get; set; }

    public override void Entered(Animator animator)
    {
        if (Decides(animator))
            animator.Set(Animator.Id(floatName), value);
    }
}

namespace Game;

/// <summary>Sets a numeric animation parameter when its state begins.</summary>
public sealed class OnStateEnterFloatSetter : StateSetter
{
    public string floatName { get; set; } = "";

    public float value { get; set; }

    public override void Entered(Animator animator)
    {
        if (IsAuthoritative(animator))
            animator.Set(Animator.Id(floatName), value);
    }
}

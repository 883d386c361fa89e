namespace Game;

/// <summary>Sets a numeric animation parameter when its state ends.</summary>
public sealed class OnStateExitFloatSetter : StateSetter
{
    public string floatName { get; set; } = "";

    public float value { get; set; }

    public override void Left(Animator animator)
    {
        if (IsAuthoritative(animator))
            animator.Set(Animator.Id(floatName), value);
    }
}

namespace Game;

/// <summary>Sets a number when its state ends.</summary>
public sealed class OnStateExitFloatSetter : StateSetter
{
    public string floatName { get; set; } = "";

    public float value { get; set; }

    public override void Left(Animator animator)
    {
        if (Decides(animator))
            animator.Set(Animator.Id(floatName), value);
    }
}

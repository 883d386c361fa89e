namespace Game;

/// <summary>Sets a float parameter when its animation state starts.</summary>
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

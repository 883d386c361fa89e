namespace Engine;

/// <summary>Sets a parameter when its state is entered, exited or both.</summary>
public sealed class SetParameter : StateHook
{
    public string Parameter { get; set; } = "";

    public float? Enter { get; set; }

    public float? Leave { get; set; }

    private int _id;

    public override void Entered(Animator animator) => Write(animator, Enter);

    public override void Left(Animator animator) => Write(animator, Leave);

    private void Write(Animator animator, float? value)
    {
        if (value is not { } v)
            return;
        if (_id == 0)
            _id = Animator.Id(Parameter);
        animator.Set(_id, v);
    }
}

namespace Game;

/// <summary>Frees the character when the state of getting out is over.</summary>
public sealed class UnmountFinishTrigger : StateHook
{
    [Pending("frees the character from its seat")]
    public override void Left(Animator animator) { }
}

namespace Game;

/// <summary>Seats the character when the state of getting in is over.</summary>
public sealed class MountFinishTrigger : StateHook
{
    [Pending("seats the character")]
    public override void Left(Animator animator) { }
}

namespace Game;

/// <summary>Seats the character when the state of getting in is over.</summary>
public sealed class MountFinishTrigger : StateHook
{
    public override void Left(Animator animator) =>
        animator.Object.Get<Character>()?.controllable.OrNull()?.OnEnterFinish();
}

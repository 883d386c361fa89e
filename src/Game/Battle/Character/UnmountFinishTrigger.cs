namespace Game;

/// <summary>Frees the character when the state of getting out is over.</summary>
public sealed class UnmountFinishTrigger : StateHook
{
    public override void Left(Animator animator) =>
        animator.Object.Get<Character>()?.controllable.OrNull()?.OnExitFinish();
}

namespace Game;

/// <summary>Releases the character when the animation of leaving a vehicle ends.</summary>
public sealed class UnmountFinishTrigger : StateHook
{
    public override void Left(Animator animator) =>
        animator.Object.Get<Character>()?.controllable.OrNull()?.OnExitFinish();
}

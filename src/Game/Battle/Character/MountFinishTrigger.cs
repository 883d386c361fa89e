namespace Game;

/// <summary>Seats the character when the animation of entering a vehicle ends.</summary>
public sealed class MountFinishTrigger : StateHook
{
    public override void Left(Animator animator) =>
        animator.Object.Get<Character>()?.controllable.OrNull()?.OnEnterFinish();
}

namespace Game;

/// <summary>Tells the character that he has left his seat, when this animation state ends.</summary>
public sealed class UnmountFinishTrigger : StateHook
{
    public override void Left(Animator animator) =>
        animator.Object.Get<Character>()?.controllable.OrNull()?.OnExitFinish();
}

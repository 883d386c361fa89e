namespace Game;

/// <summary>Tells the character that he has entered his seat, when this animation state ends.</summary>
public sealed class MountFinishTrigger : StateHook
{
    public override void Left(Animator animator) =>
        animator.Object.Get<Character>()?.controllable.OrNull()?.OnEnterFinish();
}

namespace Game;

/// <summary>Keeps a hand on a grip while this animation state is active.</summary>
public sealed class IKEnabler : StateHook
{
    [Authored]
    private Limb _ikType;

    [Authored]
    private string _targetName = "";

    public override void Entered(Animator animator) => EnableIK(animator, true);

    public override void Left(Animator animator) => EnableIK(animator, false);

    private void EnableIK(Animator animator, bool enable) =>
        animator.Object.Get<Character>()?.ik.ChangeIKState(enable, _ikType, _targetName);
}

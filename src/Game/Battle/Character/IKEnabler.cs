namespace Game;

/// <summary>Holds a hand to a grip while the animation state runs.</summary>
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

namespace Game;

/// <summary>Has a hand hold on to a grip of the character, or of what it uses, while the state lasts.</summary>
public sealed class IKEnabler : StateHook
{
    [Authored]
    private Limb _ikType;

    [Authored]
    private string _targetName = "";

    [Pending("takes hold of the grip")]
    public override void Entered(Animator animator) { }

    [Pending("lets go of it")]
    public override void Left(Animator animator) { }
}

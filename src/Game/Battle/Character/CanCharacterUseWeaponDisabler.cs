namespace Game;

/// <summary>No weapon can be used while the animator is in a state that carries this.</summary>
public sealed class CanCharacterUseWeaponDisabler : StateHook
{
    [Pending("forbids the character its weapon")]
    public override void Entered(Animator animator) { }

    [Pending("allows it again")]
    public override void Left(Animator animator) { }
}

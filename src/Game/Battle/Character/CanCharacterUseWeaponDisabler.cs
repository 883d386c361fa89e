using KNet;

namespace Game;

/// <summary>Disables weapons while the animation state is active.</summary>
public sealed class CanCharacterUseWeaponDisabler : StateHook
{
    public override void Entered(Animator animator) => ChangeCanUseWeapon(animator, true);

    public override void Left(Animator animator) => ChangeCanUseWeapon(animator, false);

    private static void ChangeCanUseWeapon(Animator animator, bool enter)
    {
        // Models in menu previews have no character.
        if (
            animator.Object.Get<Character>() is { } character
            && !NetworkEnviroment.IsClientBehaviour(character.NetworkIdentity)
        )
            character.weapon.SetCanUseWeapon(enter);
    }
}

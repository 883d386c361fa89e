using KNet;

namespace Game;

/// <summary>Weapons rest while the animation state runs.</summary>
public sealed class CanCharacterUseWeaponDisabler : StateHook
{
    public override void Entered(Animator animator) => ChangeCanUseWeapon(animator, true);

    public override void Left(Animator animator) => ChangeCanUseWeapon(animator, false);

    private static void ChangeCanUseWeapon(Animator animator, bool enter)
    {
        // Who poses in a menu is no character.
        if (
            animator.Object.Get<Character>() is { } character
            && !NetworkEnviroment.IsClientBehaviour(character.NetworkIdentity)
        )
            character.weapon.SetCanUseWeapon(enter);
    }
}

using KNet;

namespace Game;

/// <summary>Keeps the character from using weapons while this animation state is active.</summary>
public sealed class CanCharacterUseWeaponDisabler : StateHook
{
    public override void Entered(Animator animator) => ChangeCanUseWeapon(animator, true);

    public override void Left(Animator animator) => ChangeCanUseWeapon(animator, false);

    private static void ChangeCanUseWeapon(Animator animator, bool enter)
    {
        // The animator may belong to a model in a menu, which is no character.
        if (
            animator.Object.Get<Character>() is { } character
            && !NetworkEnviroment.IsClientBehaviour(character.NetworkIdentity)
        )
            character.weapon.SetCanUseWeapon(enter);
    }
}

using KNet;

namespace Game;

/// <summary>Writes a parameter as its state begins or ends, where the character is decided.</summary>
public abstract class StateSetter : StateHook
{
    /// <summary>Whether this animator's character is more than a copy.</summary>
    protected static bool Decides(Animator animator) =>
        animator.Object.Get<Character>() is { } character
        && !NetworkEnviroment.IsClientBehaviour(character.NetworkIdentity);
}

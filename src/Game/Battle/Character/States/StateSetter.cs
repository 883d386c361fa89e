using KNet;

namespace Game;

/// <summary>
/// Base class of animation states that set a parameter. They do nothing on clients, which receive the parameters.
/// </summary>
public abstract class StateSetter : StateHook
{
    /// <summary>Whether this peer decides about the animator's character.</summary>
    protected static bool IsAuthoritative(Animator animator) =>
        animator.Object.Get<Character>() is { } character
        && !NetworkEnviroment.IsClientBehaviour(character.NetworkIdentity);
}

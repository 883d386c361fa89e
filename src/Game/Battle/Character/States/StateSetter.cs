using KNet;

namespace Game;

/// <summary>Sets an animator parameter when its state starts or ends. Only runs on the server and offline.</summary>
public abstract class StateSetter : StateHook
{
    /// <summary>Whether this process controls the animator's character, as opposed to a client-side copy.</summary>
    protected static bool Decides(Animator animator) =>
        animator.Object.Get<Character>() is { } character
        && !NetworkEnviroment.IsClientBehaviour(character.NetworkIdentity);
}

namespace Game.CharacterLogic;

/// <summary>
/// Base class of a character's logic components. The character calls all hooks, in the order of its list.
/// </summary>
public abstract class AbstractLogic : FastBehaviour
{
    protected Character _c = null!;

    /// <summary>Called when the character has found its components.</summary>
    public virtual void OnAttach(Character character) => _c = character;

    /// <summary>
    /// Called once when the network is ready. Networked objects spawned here take the next free network ids.
    /// </summary>
    public virtual void OnBegin(ref int freeNetworkId) { }

    public virtual void OnDeath(Health.DeathInfo info) { }

    public virtual void OnRevive() { }

    public virtual void SetActive(bool enabled) { }

    /// <summary>Called each physics step on the server and offline; some steps are full updates.</summary>
    public virtual void ServerUpdate(bool fullUpdate) { }

    /// <summary>Called each frame, after animation, on clients and offline.</summary>
    public virtual void ClientUpdate() { }

    /// <summary>Called after each animator update to apply root motion.</summary>
    public virtual void AnimatorMoveEvent(float dt) { }
}

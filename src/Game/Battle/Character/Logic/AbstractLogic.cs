namespace Game.CharacterLogic;

/// <summary>
/// Base class of the components that implement a character's behaviour. The character calls these methods, always in
/// the same order of components.
/// </summary>
public abstract class AbstractLogic : FastBehaviour
{
    protected Character _c = null!;

    /// <summary>Called when the character has found all its components.</summary>
    public virtual void OnAttach(Character character) => _c = character;

    /// <summary>
    /// Called once, when the network is ready. Created network objects must use ids from <paramref
    /// name="freeNetworkId"/> on, and increase it.
    /// </summary>
    public virtual void OnBegin(ref int freeNetworkId) { }

    public virtual void OnDeath(Health.DeathInfo info) { }

    public virtual void OnRevive() { }

    public virtual void SetActive(bool enabled) { }

    /// <summary>
    /// Called in each physics step on the server and offline. Costly searches are only made in full updates.
    /// </summary>
    public virtual void ServerUpdate(bool fullUpdate) { }

    /// <summary>Called in each frame on clients and offline, after the animation.</summary>
    public virtual void ClientUpdate() { }

    /// <summary>Called after the animator has calculated how far the animation moves the character.</summary>
    public virtual void AnimatorMoveEvent(float dt) { }
}

/*
 * Defines the hooks through which a character drives its parts; they do nothing unless overridden,
 * except OnAttach, which stores the character.
 */
namespace Game.CharacterLogic;

/// <summary>One side of a character's behaviour.</summary>
public abstract class AbstractLogic : FastBehaviour
{
    protected Character _c = null!;

    /// <summary>
    /// An override must call this one or set _c itself, otherwise _c stays null.
    /// </summary>
    public virtual void OnAttach(Character character) => _c = character;

    public virtual void OnBegin(ref int freeNetworkId) { }

    public virtual void OnDeath(Health.DeathInfo info) { }

    public virtual void OnRevive() { }

    public virtual void SetActive(bool enabled) { }

    public virtual void ServerUpdate(bool fullUpdate) { }

    public virtual void ClientUpdate() { }

    public virtual void AnimatorMoveEvent(float dt) { }
}

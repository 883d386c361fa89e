namespace Game.CharacterLogic;

/// <summary>One concern of a character. All hooks are called by the character, in the order of its list.</summary>
public abstract class AbstractLogic : FastBehaviour
{
    protected Character _c = null!;

    /// <summary>The character has found its components.</summary>
    public virtual void OnAttach(Character character) => _c = character;

    /// <summary>Once, when the network is ready. What spawns networked objects takes ids from the free one on.</summary>
    public virtual void OnBegin(ref int freeNetworkId) { }

    public virtual void OnDeath(Health.DeathInfo info) { }

    public virtual void OnRevive() { }

    public virtual void SetActive(bool enabled) { }

    /// <summary>Each physics step where the battle is decided; now and then a full update.</summary>
    public virtual void ServerUpdate(bool fullUpdate) { }

    /// <summary>Each frame where the battle is shown, after animation.</summary>
    public virtual void ClientUpdate() { }

    /// <summary>The animator moved the character by root motion.</summary>
    public virtual void AnimatorMoveEvent(float dt) { }
}

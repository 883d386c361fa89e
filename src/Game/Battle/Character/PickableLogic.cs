/*
 * Acts as the character's IPickableCollector: GetItem answers null for each type, Pick and Drop
 * change no state, and the network identity is the one of _c.
 */
using KNet;

namespace Game.CharacterLogic;

/// <summary>What the character carries.</summary>
public sealed class PickableLogic : AbstractLogic, IPickableCollector
{
    [Pending("takes an item")]
    public void Pick(PickableItem item, bool force) { }

    [Pending("lets an item go")]
    public void Drop(PickableItem item) { }

    [Pending("the first carried item of a type")]
    public PickableItem? GetItem(PickableItemType type) => null;

    public NetworkIdentity GetNetworkIdentity() => _c.NetworkIdentity;
}

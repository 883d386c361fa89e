using KNet;

namespace Game.CharacterLogic;

/// <summary>Carries flags, money cases and backpacks.</summary>
public sealed class PickableLogic : AbstractLogic, IPickableCollector
{
    [Authored]
    private ControllableType[] _openControllables = [];

    [Pending("takes an item")]
    public void Pick(PickableItem item, bool force) { }

    [Pending("lets go of an item")]
    public void Drop(PickableItem item) { }

    [Pending("lets go of what is carried")]
    public void DropCurrentPickable() { }

    [Pending("the carried item of a kind")]
    public PickableItem? GetItem(PickableItemType type) => null;

    public NetworkIdentity GetNetworkIdentity() => _c.NetworkIdentity;
}

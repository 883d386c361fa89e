using KNet;

namespace Game;

/// <summary>Who carries items.</summary>
public interface IPickableCollector
{
    void Pick(PickableItem item, bool force);

    void Drop(PickableItem item);

    PickableItem? GetItem(PickableItemType type);

    NetworkIdentity GetNetworkIdentity();
}

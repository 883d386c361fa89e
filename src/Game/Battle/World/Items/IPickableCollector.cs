using KNet;

namespace Game;

/// <summary>Something that can carry items.</summary>
public interface IPickableCollector
{
    void Pick(PickableItem item, bool force);

    void Drop(PickableItem item);

    PickableItem? GetItem(PickableItemType type);

    NetworkIdentity GetNetworkIdentity();
}

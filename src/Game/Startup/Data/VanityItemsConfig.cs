/*
 * Finds vanity items by id through a table built on the first lookup; an unknown id gives null.
 */
namespace Game;

public sealed class VanityItemsConfig : ConfigSingleton<VanityItemsConfig>
{
    public VanityItemData[] items = [];

    private readonly IdTable<VanityItemData, VanityItemIdEnum> _itemsCache = new(row => row.id.value);

    public VanityItemData? GetItem(int id) => _itemsCache.Get(id, items);

    public VanityItemData? GetItem(VanityItemId id) => GetItem(id.value);
}

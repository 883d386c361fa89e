namespace Game;

/// <summary>The catalogue of kits and their contents.</summary>
public sealed class KitsConfig : ConfigSingleton<KitsConfig>
{
    public KitData[] kits = [];
    public KitItemsListData[] kitItemsLists = [];
    public float AlreadyOwnedHeroCardsWeightMultiplier = 2;

    private readonly IdTable<KitData, KitIdEnum> _kitsCache = new(row => row.id.value);
    private readonly IdTable<KitItemsListData, KitItemsListIdEnum> _listsCache = new(row => row.id.value);

    public KitData? GetKit(KitId id) => _kitsCache.Get(id.value, kits);

    public KitItemsListData? GetKitItemsListData(KitItemsListId id) =>
        _listsCache.Get(id.value, kitItemsLists);
}

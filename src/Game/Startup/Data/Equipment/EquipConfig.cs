/*
 * Resolves equipment ids, rarities, parameters and icons from authored tables. Items are found
 * through a dictionary built at the first lookup, while the other tables are searched row by row
 * at each call.
 */
namespace Game;

/// <summary>The catalogue of equipment.</summary>
public sealed class EquipConfig : ConfigSingleton<EquipConfig>
{
    public sealed class ParameterDesc
    {
        public EquipItemParameter parameter;
        public string name = "";
        public string description = "";
        public Sprite? icon;
    }

    public sealed class RarityMappingData
    {
        public EquipItemRarity equipRarity;
        public ItemRarity itemRarity;
    }

    public sealed class IconDesc
    {
        public EquipItemType type;
        public Sprite? icon;
        public Sprite? icon_big;
    }

    public EquipItemData[] items = [];

    /// <summary>Number of levels by which items from kits may exceed the player's best hero.</summary>
    public int ItemCanBeGreaterThanMaxHeroBy = 5;
    public ParameterDesc[] parameters = [];
    public RarityMappingData[] rarityMapping = [];
    public IconDesc[] icons = [];

    private Dictionary<EquipItemId, EquipItemData>? _itemsCache;

    public EquipItemData? GetItem(EquipItemId id)
    {
        // Built once, so items added or replaced afterwards are not found. If an id is repeated,
        // the last row wins.
        if (_itemsCache == null)
        {
            _itemsCache = [];
            foreach (EquipItemData item in items)
                _itemsCache[item.id] = item;
        }
        return _itemsCache.GetValueOrDefault(id);
    }

    /// <summary>
    /// The first matching row wins, and a rarity without a row counts as Common.
    /// </summary>
    public ItemRarity GetRarity(EquipItemRarity rarity) =>
        Array.Find(rarityMapping, row => row.equipRarity == rarity)?.itemRarity ?? ItemRarity.Common;

    /// <summary>
    /// Searches from the end, so the last of several rows for a parameter wins; null if there is
    /// none.
    /// </summary>
    public ParameterDesc? GetParameterDescription(EquipItemParameter parameter) =>
        Array.FindLast(parameters, row => row.parameter == parameter);

    /// <summary>The item's own icon, or that of its type.</summary>
    public Sprite? GetItemIcon(EquipItemData item) =>
        item.icon.Exists() ? item.icon : TypeIcon(item.type)?.icon;

    public Sprite? GetItemIconBig(EquipItemData item) =>
        item.icon.Exists() || TypeIcon(item.type) is not { } byType ? item.icon_big : byType.icon_big;

    /// <summary>
    /// Null for an unknown id, and also if neither the item nor its type has an icon.
    /// </summary>
    public Sprite? GetItemIcon(EquipItemId id) => GetItem(id) is { } item ? GetItemIcon(item) : null;

    /// <summary>
    /// The last row for a type wins, so a row further down overrides an earlier one.
    /// </summary>
    private IconDesc? TypeIcon(EquipItemType type) => Array.FindLast(icons, row => row.type == type);
}

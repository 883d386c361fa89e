namespace Game;

// The clan shop.
public sealed partial class ClansConfig
{
    public sealed class ClanShopItem
    {
        public enum Type
        {
            Avatar,
            ClanFlag,
            ClanIcon,
            WeaponSkin,
        }

        public int id;
        public bool enabled = true;
        public Type type;

        // The type determines which of these ids is used.
        public AvatarId avatarId;
        public ClanFlagId clanFlagId;
        public ClanIconId clanIconId;
        public WeaponClass weaponClass;
        public WeaponSkinId weaponSkinId;

        /// <summary>Price in clan currency.</summary>
        public int basePrice;

        /// <summary>Identifies the item, to detect duplicates.</summary>
        internal (Type, int, int) Thing =>
            type switch
            {
                Type.Avatar => (type, avatarId.value, 0),
                Type.ClanFlag => (type, clanFlagId.value, 0),
                Type.ClanIcon => (type, clanIconId.value, 0),
                _ => (type, weaponSkinId.value, weaponClass.value),
            };
    }

    public List<ClanShopItem> clanShopItems = [];

    private Dictionary<int, ClanShopItem>? _clanShopItemsCache;

    public ClanShopItem? GetClanShopItem(int id)
    {
        if (_clanShopItemsCache == null)
        {
            _clanShopItemsCache = [];
            foreach (ClanShopItem item in clanShopItems)
                if (!_clanShopItemsCache.TryAdd(item.id, item))
                    Logger.LogErrorFormat("Duplicate id {0} in the clan shop", item.id);
        }
        return _clanShopItemsCache.GetValueOrDefault(id);
    }

    public IEnumerable<string> Check()
    {
        foreach (ClanShopItem item in clanShopItems)
        {
            if (item.id < 0 || clanShopItems.Count(other => other.id == item.id) != 1)
                yield return $"Each item of the clan shop needs a number of its own: {item.id}";
            if (item.Thing.Item2 == 0 || clanShopItems.Count(other => other.Thing == item.Thing) != 1)
                yield return $"Item {item.id} of the clan shop sells nothing, or the same as another";
            if (item.type == ClanShopItem.Type.WeaponSkin && item.weaponClass.value == 0)
                yield return $"Item {item.id} of the clan shop needs the class of the weapon";
            if (item.basePrice <= 0)
                yield return $"Item {item.id} of the clan shop needs a price";
        }
    }
}

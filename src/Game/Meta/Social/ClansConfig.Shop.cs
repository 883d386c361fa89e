namespace Game;

// What clans buy.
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

        // Those of its type.
        public AvatarId avatarId;
        public ClanFlagId clanFlagId;
        public ClanIconId clanIconId;
        public WeaponClass weaponClass;
        public WeaponSkinId weaponSkinId;

        /// <summary>In clan currency.</summary>
        public int basePrice;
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
                    Logger.LogErrorFormat("Two items of the clan shop have the id {0}", item.id);
        }
        return _clanShopItemsCache.GetValueOrDefault(id);
    }
}

namespace Game;

// Items owned by the clan, and which of them the player has not viewed yet.
public static partial class Clan
{
    private const string PREF_CLAN_ID = "pref_clan_id";
    private const string PREF_CLAN_ITEM_ID = "pref_clan_item_id_";

    /// <summary>An item owned by the clan.</summary>
    private sealed class Item(int id, int itemId, bool isNew) : Account.IItem
    {
        /// <summary>Id in the clan shop; 0 for free items.</summary>
        public readonly int itemId = itemId;
        public bool isNew = isNew;

        public int ItemId => id;
    }

    // Indexed by id.
    private static Item?[] _clanIconsCache = [];
    private static Item?[] _clanFlagsCache = [];
    private static Item?[] _clanAvatarsCache = [];
    private static readonly Dictionary<WeaponClass, Item?[]> ClanWeaponSkinsCache = [];

    private static void InitItems(Meta.Clan clan)
    {
        ClansConfig config = ClansConfig.Instance;
        Account account = Account.Instance;
        string clanId = clan.clanInfo.clanId;
        bool isOtherClan = IsNewClanId(clanId);
        bool needsSaving = false;
        List<Item> icons = [.. config.freeClanIcons.Select(icon => new Item(icon.value, 0, false))],
            flags = [.. config.freeClanFlags.Select(flag => new Item(flag.value, 0, false))],
            avatars = [];
        Dictionary<WeaponClass, List<Item>> skins = [];

        foreach (int itemId in clan.itemIds)
        {
            if (config.GetClanShopItem(itemId) is not { } item)
                continue;
            (int id, bool isUseless, List<Item>? list) = item.type switch
            {
                ClansConfig.ClanShopItem.Type.Avatar => (
                    item.avatarId.value,
                    account.IsAvatarUseless(item.avatarId),
                    avatars
                ),
                ClansConfig.ClanShopItem.Type.ClanFlag => (item.clanFlagId.value, false, flags),
                ClansConfig.ClanShopItem.Type.ClanIcon => (item.clanIconId.value, false, icons),
                ClansConfig.ClanShopItem.Type.WeaponSkin => (
                    item.weaponSkinId.value,
                    account.IsWeaponSkinUseless(item.weaponSkinId),
                    skins.TryGetValue(item.weaponClass, out List<Item>? known)
                        ? known
                        : skins[item.weaponClass] = []
                ),
                _ => (0, false, null),
            };
            if (list == null)
                continue;
            bool isNew = !isOtherClan && !isUseless && !AlreadyHasItem(itemId, clanId);
            list.Add(new(id, itemId, isNew));
            if (isNew)
                continue;
            SerializeItemId(itemId, clanId, false);
            needsSaving = true;
        }
        if (needsSaving)
            Prefs.Save();
        CacheUtils.UpdateCache(ref _clanIconsCache, icons);
        CacheUtils.UpdateCache(ref _clanFlagsCache, flags);
        CacheUtils.UpdateCache(ref _clanAvatarsCache, avatars);
        ClanWeaponSkinsCache.Clear();
        foreach ((WeaponClass weaponClass, List<Item> list) in skins)
        {
            Item?[] cache = [];
            CacheUtils.UpdateCache(ref cache, list);
            ClanWeaponSkinsCache[weaponClass] = cache;
        }
    }

    private static Item?[] SkinsOf(WeaponClass weaponClass) =>
        ClanWeaponSkinsCache.GetValueOrDefault(weaponClass) ?? [];

    private static bool IsNew(Item?[] items, int id) => items.ElementAtOrDefault(id)?.isNew == true;

    public static bool IsNewClanIcon(ClanIconId id) => IsNew(_clanIconsCache, id.value);

    public static bool IsNewClanFlag(ClanFlagId id) => IsNew(_clanFlagsCache, id.value);

    public static bool IsNewClanAvatar(AvatarId id) => IsNew(_clanAvatarsCache, id.value);

    public static bool IsNewClanWeaponSkin(WeaponSkinId id, WeaponClass weaponClass) =>
        IsNew(SkinsOf(weaponClass), id.value);

    public static bool HasNewClanAvatars() => Array.Exists(_clanAvatarsCache, item => item?.isNew == true);

    public static bool HasNewClanWeaponSkins(WeaponClass weaponClass) =>
        Array.Exists(SkinsOf(weaponClass), item => item?.isNew == true);

    public static void SetClanIconIsNotNew(ClanIconId id) => See(_clanIconsCache, id.value, true);

    public static void SetClanFlagIsNotNew(ClanFlagId id) => See(_clanFlagsCache, id.value, true);

    /// <param name="needUpdate">Whether to raise the account's change event.</param>
    public static void SetClanAvatarIsNotNew(AvatarId id, bool needUpdate) =>
        See(_clanAvatarsCache, id.value, needUpdate);

    /// <param name="needUpdate">Whether to raise the account's change event.</param>
    public static void SetClanWeaponSkinIsNotNew(WeaponSkinId id, WeaponClass weaponClass, bool needUpdate) =>
        See(SkinsOf(weaponClass), id.value, needUpdate);

    public static void ResetAllClanAvatarsAlerts() => SeeAll(_clanAvatarsCache);

    public static void ResetAllClanWeaponSkinsAlerts(WeaponClass weaponClass) => SeeAll(SkinsOf(weaponClass));

    private static void See(Item?[] items, int id, bool needUpdate)
    {
        if (items.ElementAtOrDefault(id) is not { isNew: true } item)
            return;
        item.isNew = false;
        SerializeItemId(item.itemId, ClanInfo?.clanId ?? "", true);
        if (needUpdate)
            Account.ForceOnChangedFromClan();
    }

    private static void SeeAll(Item?[] items)
    {
        if (!Array.Exists(items, item => item?.isNew == true))
            return;
        for (int id = 0; id < items.Length; id++)
            See(items, id, false);
        Account.ForceOnChangedFromClan();
    }

    /// <param name="weaponClass">Only used for skins.</param>
    public static bool HasItem(int id, ClansConfig.ClanShopItem.Type type, WeaponClass weaponClass) =>
        (
            type switch
            {
                ClansConfig.ClanShopItem.Type.Avatar => _clanAvatarsCache,
                ClansConfig.ClanShopItem.Type.ClanFlag => _clanFlagsCache,
                ClansConfig.ClanShopItem.Type.ClanIcon => _clanIconsCache,
                ClansConfig.ClanShopItem.Type.WeaponSkin => SkinsOf(weaponClass),
                _ => [],
            }
        ).ElementAtOrDefault(id) != null;

    /// <summary>True if the clan differs from the last one seen on this device.</summary>
    public static bool IsNewClanId(string clanId) =>
        !Prefs.Has(PREF_CLAN_ID) || Prefs.GetString(PREF_CLAN_ID) != clanId;

    /// <summary>True if the player has already viewed the item in this clan.</summary>
    public static bool AlreadyHasItem(int itemId, string clanId) =>
        Prefs.Has(PREF_CLAN_ITEM_ID + itemId) && Prefs.GetString(PREF_CLAN_ITEM_ID + itemId) == clanId;

    public static void SerializeItemId(int itemId, string clanId, bool needSave)
    {
        Prefs.Set(PREF_CLAN_ITEM_ID + itemId, clanId);
        if (needSave)
            Prefs.Save();
    }

    public static void SerializeClanId(string clanId)
    {
        Prefs.Set(PREF_CLAN_ID, clanId);
        Prefs.Save();
    }
}

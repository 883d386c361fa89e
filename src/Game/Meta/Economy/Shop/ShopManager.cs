namespace Game;

/// <summary>The current contents of the shop and its persistent state.</summary>
public sealed partial class ShopManager : SingletonCrossSceneAutoCreate<ShopManager>
{
    private static readonly TimeSpan UpdateInterval = TimeSpan.FromMinutes(10);

    private Dictionary<EShopCategory, List<ShopItem>> itemsByCategory = [];
    private readonly HashSet<int> _activeOffers = [];

    /// <summary>Kits bought in this session; the account only contains them after the server's next response.</summary>
    private readonly HashSet<KitId> _localPurchasedKitsList = [];
    private DateTime shopUpdateTimeUtc;

    /// <summary>Rebuilds all cards.</summary>
    public void UpdateData()
    {
        shopUpdateTimeUtc = Clock.Utc.UtcDateTime + UpdateInterval;
        _activeOffers.Clear();
        Dictionary<EShopCategory, List<ShopItem>> built = [];
        foreach (EShopCategory category in ShopConfig.Instance.shopItemCategories)
        {
            List<ShopItem> cards = [.. ShopConfig.Instance.GetItems(category)];
            foreach (ShopItem card in cards)
                if (card.itemData.cachedOfferId > 0)
                    _activeOffers.Add(card.itemData.cachedOfferId);
            built[category] = cards;
        }
        itemsByCategory = built;
    }

    /// <summary>True if ten minutes have passed or a card has expired.</summary>
    public bool ShouldUpdateShopByTimeout()
    {
        DateTime now = Clock.Utc.UtcDateTime;
        if (shopUpdateTimeUtc < now)
            return true;
        shopUpdateTimeUtc = now + UpdateInterval;
        foreach (List<ShopItem> cards in itemsByCategory.Values)
        foreach (ShopItem card in cards)
        {
            if (!card.hasTimeout)
                continue;
            if (card.timeoutEndTimeUtc < now)
            {
                shopUpdateTimeUtc = now;
                return true;
            }
            if (card.timeoutEndTimeUtc < shopUpdateTimeUtc)
                shopUpdateTimeUtc = card.timeoutEndTimeUtc;
        }
        if (ShopConfig.ShopItemOfferSlot.saleOfferUpdateTimeUtc < shopUpdateTimeUtc)
            shopUpdateTimeUtc = ShopConfig.ShopItemOfferSlot.saleOfferUpdateTimeUtc;
        return shopUpdateTimeUtc < now;
    }

    public static bool GetItemsOfCategory(EShopCategory category, out List<ShopItem> items)
    {
        bool isThere = Instance.itemsByCategory.TryGetValue(category, out List<ShopItem>? cards);
        items = [.. cards ?? []];
        return isThere;
    }

    public bool IsActiveOffer(int offerId) => _activeOffers.Contains(offerId);

    public bool IsKitPurchasedIncludingLastPurchase(KitId kitId) =>
        Account.Instance.WasKitPurchased(kitId) || _localPurchasedKitsList.Contains(kitId);

    /// <summary>
    /// Marks a purchase and saves that at once, because the game may be closed while the chest opens. Every screen that
    /// sells shop items calls this.
    /// </summary>
    public void OnItemPurchased(ShopItem? card)
    {
        if (card == null)
            return;
        if (card.currentKit != null)
            _localPurchasedKitsList.Add(card.currentKit.id);
        if (card.itemRotatedSlot != null)
        {
            card.showAlreadyPurchasedOverlay = true;
            card.itemRotatedSlot.AddPurchasedItem(card.itemRotatedSlotIndex);
        }
        bool hasChanged = card.itemRotatedSlot != null || card.hasBonus;
        if (hasChanged)
            UpdateData();
        if (ShopOfferConfig.Instance.IsOneTimeOffer(card.itemData))
            ShopNotificationsManager.Instance.OnOneTimeOfferPurchased(null);
        else
            SaveShopDataChanges(null, null);
        if (hasChanged)
            UIManager.Instance.OrNull()?.ForceScreensToUpdateData();
    }

    /// <summary>
    /// The item's card in the shop, so that a purchase elsewhere is marked there; a new card if the shop doesn't show it.
    /// </summary>
    public ShopItem GetCard(ShopItemData item) =>
        itemsByCategory.Values.SelectMany(cards => cards).FirstOrDefault(card => card.itemData == item)
        ?? ItemToCard(item);

    public static ShopItem ItemToCard(ShopItemData item)
    {
        bool isBonus =
            item.kitsByPurchaseCount
            && !Instance.IsKitPurchasedIncludingLastPurchase(item.kitPurchaseBonusX2);
        (KitId kit, ShopItemCardId preset) =
            !item.kitsByPurchaseCount ? (item.id, item.uiCardPreset)
            : isBonus ? (item.kitPurchaseBonusX2, item.uiCardBonusX2)
            : (item.kitPurchaseDefault, item.uiCardDefault);
        ShopItem card = new()
        {
            itemData = item,
            currentKit = KitsConfig.Instance.GetKit(kit),
            uiLayoutPreset = ShopUiConfig.Instance.GetCardById(preset),
            hasBonus = isBonus,
        };
        if (card.currentKit is { sale: true } sold)
        {
            card.hasDiscount = true;
            card.discountPercent =
                sold.salePrice == 0 || sold.basePrice == 0
                    ? 100
                    : (int)MathF.Floor(100 - (float)sold.salePrice / sold.basePrice * 100);
        }
        return card;
    }

    public static ShopItem CreateVideoAdItem(ShopItemData item) =>
        new()
        {
            itemType = EShopItemType.VideoAd,
            currentKit = KitsConfig.Instance.GetKit(item.id),
            uiLayoutPreset = ShopUiConfig.Instance.GetCardById(item.uiCardPreset),
            itemData = new() { uiItemPreviewList = item.uiItemPreviewList },
        };

    public static ShopItem CreateDailyBonusItem(DailyBonusItemListData day, ShopItemUiData[] preview)
    {
        DateTime next = Account.Instance.NextDailyRewardTime;
        bool canTake = Clock.Utc.UtcDateTime > next;
        return new()
        {
            itemType = EShopItemType.DailyBonus,
            itemsList = KitsConfig.Instance.GetKitItemsListData(day.id),
            canTakeReward = canTake,
            itemData = new() { uiItemPreviewList = preview },
            uiLayoutPreset = ShopUiConfig.Instance.GetCardById(day.uiCardPreset),
            chestType = KitData.ChestVisualType.lootbox_daily_rare,
            hasTimeout = !canTake,
            timeoutEndTimeUtc = next,
        };
    }

    /// <summary>True if the kit contains a single vanity item that the player already owns.</summary>
    public static bool DoesKitContainsAlreadyUnlockedVanityItem(KitId kitId)
    {
        if (
            KitsConfig.Instance.GetKit(kitId) is not { } kit
            || KitsConfig.Instance.GetKitItemsListData(kit.itemsListId)?.items is not [var item]
        )
            return false;
        Account account = Account.Instance;
        return item.type switch
        {
            KitRewardType.Flag => account.IsFlagUnlocked(item.flagId),
            KitRewardType.WeaponSkin => account.IsWeaponSkinUnlocked(item.weaponSkinId),
            KitRewardType.Avatar => account.IsAvatarUnlocked(item.avatarId),
            KitRewardType.HeroSkin => account.IsHeroSkinUnlocked(item.heroSkinId),
            _ => false,
        };
    }

    /// <summary>True if the kit contains only shards, and no hero can use them.</summary>
    public static bool HasOnlyUselessShards(KitId kitId) =>
        KitsConfig.Instance.GetKit(kitId) is { additionalListIds: [] } kit
        && KitsConfig.Instance.GetKitItemsListData(kit.itemsListId) is { items.Length: > 0 } list
        && Array.TrueForAll(list.items, item =>
            item.type is KitRewardType.HeroShards or KitRewardType.HeroRarityShards
        )
        && KitData.IsUseless(list.id, inShop: true);
}

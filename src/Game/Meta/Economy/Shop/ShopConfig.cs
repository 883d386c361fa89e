namespace Game;

/// <summary>The contents of the shop and the rules by which they change.</summary>
public sealed partial class ShopConfig : ConfigSingleton<ShopConfig>
{
    public sealed class ShopColor
    {
        public ShopItemCard.ShopUiColor colorType;
        public Color color;
    }

    public sealed class RewardImage
    {
        public KitRewardImage KitRewardImage;
        public Sprite? sprite;
    }

    public ShopItemOfferSlot[] saleOffers = [];
    public ShopItemDisplayOfferSlot[] displayOffers = [];
    public int displayOfferUpdatePeriodSeconds = 86400;
    public ShopItemDailyBonus dailyBonus = new();
    public ShopItemSet? videoAd;

    /// <summary>Minimum time between two rewards for watching advertisements.</summary>
    public int videoAdCooldownSeconds = 14400;
    public int videoAdBonusViewsCount = 5;
    public KitId videoAdBonusRewardKit;
    public ShopItemSet? dailyOfferBattlePassKits;
    public ShopItemDailyOfferSlot[] dailyOffers = [];
    public int dailyOfferUpdatePeriodSeconds = 86400;
    public ShopItemSet? chests;
    public ShopItemSet? hardCurrency;
    public ShopItemSet? softCurrency;

    /// <summary>Categories in the order in which they are created.</summary>
    public EShopCategory[] shopItemCategories = [];

    /// <summary>Cache of categories that never change.</summary>
    private readonly Dictionary<EShopCategory, List<ShopItem>> _cache = [];

    public static ShopItemData[] GetItemsWithoutDisabledOnes(ShopItemData[] items) =>
        Array.FindAll(items, item => !item.hideItem);

    public List<ShopItemSetBase> GetSortedSources(EShopCategory category)
    {
        ShopItemOfferSlot.saleOfferUpdateTimeUtc = Clock.Utc.UtcDateTime.AddHours(1);
        ShopItemSetBase?[] sources =
        [
            .. saleOffers,
            .. displayOffers,
            .. dailyOffers,
            videoAd,
            dailyBonus,
            dailyOfferBattlePassKits,
            chests,
            hardCurrency,
            softCurrency,
        ];
        return
        [
            .. sources
                .OfType<ShopItemSetBase>()
                .Where(source => source.ItemCategory == category)
                .OrderBy(source => source.orderInCategory),
        ];
    }

    public List<ShopItem> GetItems(EShopCategory category)
    {
        if (_cache.TryGetValue(category, out List<ShopItem>? cached))
            return cached;
        List<ShopItem> cards = [];
        bool canBeCached = true;
        foreach (ShopItemSetBase source in GetSortedSources(category))
        {
            if (source.doNotAddAnyItems)
                continue;
            if (source == videoAd)
            {
                if (videoAd.items.Length == 0)
                    continue;
                cards.Add(ShopManager.CreateVideoAdItem(videoAd.items[0]));
                canBeCached = false;
            }
            else if (source == dailyBonus)
            {
                if (Account.Instance.GetDailyBonusReward() is not { } day)
                    continue;
                cards.Add(ShopManager.CreateDailyBonusItem(day, dailyBonus.uiItemPreviewList));
                canBeCached = false;
            }
            else
                canBeCached &= AddCards(source, cards);
        }
        foreach (ShopItem card in cards)
            card.itemCategory = category;
        if (canBeCached)
            _cache[category] = cards;
        return cards;
    }

    private static bool AddCards(ShopItemSetBase source, List<ShopItem> cards)
    {
        ShopItemData[] items = source.GetItems(out bool canBeCached);
        for (int i = 0; i < items.Length; i++)
        {
            ShopItem card = ShopManager.ItemToCard(items[i]);
            source.ProcessCard(card, i);
            cards.Add(card);
        }
        return canBeCached;
    }

    public KitItemsListData.Item[] GetDailyReward(int index)
    {
        DailyBonusItemListData[] days = dailyBonus.dailyBonusRewards;
        return days.Length == 0
            ? []
            : KitsConfig.Instance.GetKitItemsListData(days[index % days.Length].id)?.items ?? [];
    }

    public KitItemsListData.Item[] GetNextDailyReward() =>
        GetDailyReward(Account.Instance.ClaimedDailyRewards);
}

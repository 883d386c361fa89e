/*
 * Builds and runs one list of kits, whose contents depend on the authored tab type. GetKits picks
 * and sorts the kits from the game config, and GetItemsData filters them and turns them into rows,
 * with the reward rows first on the Sales tab. Enable refreshes the rows and marks the requested
 * kit, and UpdateTab refreshes them again when a limited kit runs out. Clicks go to OnItemClick
 * for rows and to OnMemberClick for kits inside an open group, and both can lead to TryToBuyKit.
 */
using Game.Meta;
using KitRow = Game.UI.KitScrollItemView.ItemData;
using RowType = Game.UI.KitScrollItemView.ItemData.ItemType;

namespace Game.UI;

/// <summary>A tab of the legacy shop that lists kits of one kind.</summary>
public sealed partial class KitsScreenTab : AbstractScreenTab
{
    public enum Type
    {
        Sales,
        HardCurrency,
        SoftCurrency,
        Shards,
        EventKits,
        EventCurrency,
    }

    [Authored]
    private Type _type;

    /// <summary>
    /// Kits that still had time left when GetItemsData last ran. UpdateTab polls them to notice
    /// when one runs out.
    /// </summary>
    private KitData[] _limitedTimeKits = [];

    /// <summary>
    /// Null if the configured id has no kit, and then the ads row is left out.
    /// </summary>
    private static KitData? AdsKit =>
        KitsConfig.Instance.GetKit(PlayerProgressionConfig.Instance.InstantAdsRewardKitId);

    /// <summary>
    /// Both are needed: the account must have the reward available, and an ad must be ready to
    /// play.
    /// </summary>
    public static bool ShouldShowInstantAds() =>
        Account.Instance.InstantRewardAvailable && AdvertisingManager.IsRewardedAdReady;

    /// <summary>
    /// For Sales, a ready periodic reward is enough. Otherwise the ads kit must exist, be available
    /// and have new data itself. Reading this calls UpdateTimer, which can raise the timer's
    /// onChange event.
    /// </summary>
    public override bool HasNewData =>
        _type switch
        {
            Type.Shards => Find(GameConfig.Instance.shardKits)
                .Any(kit =>
                    kit.type == KitData.Type.GroupHeroShards
                    && Account.Instance.IsFirstUnlockedHero(kit.heroId)
                ),
            Type.Sales => PeriodicRewardTimer.UpdateTimer().isReady
                || AdsKit is { } ads && ShouldShowInstantAds() && ads.HasNewData(),
            _ => false,
        };

    /// <summary>
    /// Ids without a kit give null, which OfType drops, so a config entry can't put an empty row in
    /// the list.
    /// </summary>
    private static IEnumerable<KitData> Find(GameConfig.Kit[] kits) =>
        kits.Select(kit => KitsConfig.Instance.GetKit(kit.id)).OfType<KitData>();

    /// <summary>
    /// Keeps timed offers that haven't ended; a kit whose timer is 0 is left out.
    /// </summary>
    private static IEnumerable<KitData> FindRunning(GameConfig.Kit[] kits) =>
        Find(kits).Where(kit => kit.Timer > 0);

    /// <summary>
    /// Clan kits stay on top in config order, outside the sorting. On the Sales tab priority beats
    /// a sale: a kit with priority 5 at full price comes before one with priority 3 at half price.
    /// The sort is stable, so kits equal in all keys keep their order, with running offers before
    /// the others.
    /// </summary>
    private IEnumerable<KitData> GetKits()
    {
        GameConfig config = GameConfig.Instance;
        return _type switch
        {
            Type.Sales => Find(config.clanKits)
                .Concat(
                    FindRunning(config.specialOfferKits)
                        .Concat(Find(config.saleKits))
                        .OrderByDescending(kit => kit.sortPriority)
                        .ThenByDescending(kit => kit.OnSale)
                        .ThenByDescending(kit => kit.GetSalePercent())
                ),
            Type.HardCurrency => Find(config.hardCurrencyKits),
            Type.SoftCurrency => Find(config.softCurrencyKits),
            Type.Shards => Find(config.shardKits),
            Type.EventKits => FindRunning(config.eventOfferKits)
                .Concat(Find(config.eventKits))
                .OrderByDescending(kit => kit.OnSale)
                .ThenByDescending(kit => kit.GetSalePercent()),
            Type.EventCurrency => Find(config.eventCurrencyKits),
            _ => [],
        };
    }

    protected override object?[] GetItemsData()
    {
        KitData[] kits = [.. GetKits().Where(kit => ShouldShowKit(kit, true))];
        // Kits already at 0 are left out, so a 0 seen later in UpdateTab means that the time ran
        // out while the kit was listed.
        _limitedTimeKits = Array.FindAll(kits, kit => kit.Timer > 0);
        List<object?> rows = [];
        if (_type == Type.Sales)
        {
            // Reward rows shift the kits down, so a row's index isn't an index into kits. Enable
            // and OnItemClick therefore go through ItemsData.
            rows.Add(new KitRow { type = RowType.PeriodicReward });
            if (ShouldShowInstantAds() && AdsKit is { } ads)
                rows.Add(new KitRow { type = RowType.AdsReward, kitData = ads });
        }
        rows.AddRange(kits.Select(kit => new KitRow { kitData = kit }));
        return [.. rows];
    }

    /// <summary>
    /// Gives the members of a group row. Unknown ids are dropped too, because ShouldShowKit is
    /// false for null. A row without a kit, such as the periodic reward, gives an empty list.
    /// </summary>
    protected override object?[] GetActiveItemData(object? item) =>
        item is KitRow { kitData: { } group }
            ?
            [
                .. group
                    .groupKits.Select(id => KitsConfig.Instance.GetKit(id))
                    .Where(kit => ShouldShowKit(kit, true)),
            ]
            : [];

    public override void Init()
    {
        base.Init();
        // The content for group members is optional, and without it there is no handler to attach.
        if (_activeItemContent.Exists())
            _activeItemContent.onClick += (dataIndex, _) => OnMemberClick(dataIndex);
    }

    /// <summary>
    /// An index outside the shown members, or content without data, is ignored.
    /// </summary>
    private void OnMemberClick(int dataIndex)
    {
        if (_activeItemContent!.Data?.ElementAtOrDefault(dataIndex) is KitData kit)
            TryToBuyKit(kit, UIConfig.Instance.GetRarityColorSet(kit.rarity).color, false);
    }

    /// <param name="dataId">The kit to scroll to, or −1 for the start of the list.</param>
    public override void Enable(int dataId)
    {
        base.Enable(dataId);
        // Must come before the loop, which marks and scrolls to rows by their place in ItemsData.
        OnDataChanged();
        if (dataId == -1)
            _itemsContent.OrNull()?.ScrollTo(0, true);
        for (int i = 0; i < ItemsData.Length; i++)
        {
            if (ItemsData[i] is not KitRow { kitData: { } kit } row)
                continue;
            // The ads row carries a kit as well, and this keeps it from being marked or scrolled
            // to.
            if (row.type != RowType.Kit)
                continue;
            // Written for each kit row, so the mark from an earlier visit is cleared when another
            // kit is requested. TryToBuyKit sends this mark with the purchase.
            kit.isRecommendation = kit.id.value == dataId;
            if (kit.isRecommendation)
                _itemsContent.OrNull()?.ScrollTo(i, true);
        }
    }

    /// <summary>Removes kits whose time has run out.</summary>
    public override void UpdateTab()
    {
        base.UpdateTab();
        // Without an expired kit the list is left alone, so an open group isn't closed on each
        // update.
        if (!Array.Exists(_limitedTimeKits, kit => kit.Timer == 0))
            return;
        // The rows are refreshed first, then running tasks are stopped and the open group is
        // hidden, so that Show starts from the new list.
        OnDataChanged();
        StopTasks();
        OnHideItemDataButtonClick(null, true);
        Run(Show(null));
    }

    public override void OnItemClick(int dataIndex)
    {
        if (ItemsData[dataIndex] is not KitRow row)
            return;
        // The order of the cases matters: the ads row also has a kit and would otherwise match a
        // purchase case, and a group must be caught before the last case, which would try to buy
        // it.
        switch (row)
        {
            case { type: RowType.AdsReward }:
                if (!ServerConnection.CanAsk(loggedIn: true))
                    UIManager.Instance.ShowConnectToChangeAccountMessage();
                break;
            case { type: RowType.PeriodicReward }:
                OnPeriodicRewardClick();
                break;
            case { kitData: { IsGroupKit: true } group }:
                // Opening the group clears the hero's first unlocked state, which HasNewData
                // checks for the Shards tab.
                if (group.type == KitData.Type.GroupHeroShards)
                    Account.Instance.SetHeroNotFirstUnlocked(group.heroId);
                base.OnItemClick(dataIndex);
                break;
            case { kitData: { } kit }:
                TryToBuyKit(kit, UIConfig.Instance.goldColor, false);
                break;
        }
    }
}

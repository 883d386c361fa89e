/*
 * Builds the rows of permanent clan upgrades: tag colour, member limit for the clan's currency,
 * member limit by donation and an extra mission slot. GetItemsData calls one Get method for each;
 * a method returns null when its upgrade has no level left, and nulls are dropped from the list.
 * Levels and prices come from ClansConfig and QuestsConfig, the current state from Clan.
 * GetActiveItemData adds details for the tag colour row.
 */
using Game.Meta;
using ItemData = Game.UI.ClanShopScrollItemView.ItemData;

namespace Game.UI;

/// <summary>Permanent upgrades for the clan.</summary>
public sealed class DefaultClanKitsTab : AbstractScreenTab
{
    [Authored]
    private CustomCanvasGroup _shopIsEmptyGroup = null!;

    /// <summary>
    /// False until the first ResetAll; until then GetItemsData returns an empty list without
    /// reading clan data.
    /// </summary>
    private bool _initialized;

    public override bool HasNewData => false;

    private static ClansConfig Rules => ClansConfig.Instance;
    /// <summary>
    /// Copied into permitted on the rows. Other roles still see those rows, but a click gets the
    /// refusal.
    /// </summary>
    private static bool IsLeader => Clan.Role == ClanMember.Role.Leader;

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        ResetAll(true);
    }

    public override void Enable(int dataId)
    {
        base.Enable(dataId);
        ResetAll(true);
    }

    public void ResetAll(bool callDataChanged)
    {
        // Set before OnDataChanged, so that a read of the items caused by that call is not turned
        // away.
        _initialized = true;
        if (callDataChanged)
            OnDataChanged();
    }

    protected override object?[] GetItemsData()
    {
        // Leaves before the empty-shop group is touched, so having no clan is not shown as having
        // nothing left to buy.
        if (!_initialized || Clan.IsEmpty || Clan.ClanInfo is not { } clan)
            return [];
        // The order here is the order of the returned rows.
        ItemData?[] items = [GetTagColor(clan), GetMembersLimit(clan), GetDonation(clan), GetExtraMission()];
        // OfType skips nulls, which removes the upgrades that are not on offer.
        ItemData[] offered = [.. items.OfType<ItemData>()];
        bool isEmpty = offered.Length == 0;
        _shopIsEmptyGroup.SetActive(isEmpty, !isEmpty, isEmpty);
        return offered;
    }

    private static ItemData? GetTagColor(ClanInfo clan)
    {
        // With 4 colours, a clan at index 2 is offered index 3; at index 3 the next would be 4,
        // past the end, so there is no row.
        int next = clan.tagColor + 1;
        return next >= Rules.tagColors.Length
            ? null
            : new()
            {
                type = ItemData.Type.ClanTagColor,
                name = "clan_shop_item_clantag_upgrade_name",
                tagColorData = new()
                {
                    desiredTagColor = next,
                    clanTag = clan.tag,
                    tagColor = Rules.tagColors[next],
                    permitted = IsLeader,
                },
            };
    }

    /// <summary>
    /// The level reached is also the index of the next price: with 3 prices, levels 0 to 2 give a
    /// row and level 3 gives null. isTop keeps its default of false, because a finished upgrade has
    /// no row.
    /// </summary>
    private static ItemData? GetMembersLimit(ClanInfo clan) =>
        Clan.ShopCapacityLevel >= Rules.shopMembersLimitLevelPrices.Length
            ? null
            : new()
            {
                type = ItemData.Type.ClanMembersLimit,
                name = "clan_settings_members_limit",
                membersLimitData = new()
                {
                    capacityIncrement = (uint)Rules.membersLimitIncrement,
                    desiredClanCapacity = clan.capacity + Rules.membersLimitIncrement,
                    price = Rules.shopMembersLimitLevelPrices[Clan.ShopCapacityLevel],
                    permitted = IsLeader,
                },
            };

    private static ItemData? GetDonation(ClanInfo clan)
    {
        // Needs a level that is left and a role with the clanMembersLimit permission under the
        // clan's entry policy. This row's data has no permitted flag, so members without the
        // permission do not get the row at all.
        if (
            Clan.DonationCapacityLevel >= Rules.donationMembersLimitLevels.Length
            || !Rules.GetPermissionSet(clan.entryPolicy, Clan.Role).clanMembersLimit
        )
            return null;
        // Read only after the bounds check above. The level also picks the currency: progress is
        // the clan's soft or hard amount, to match its price type.
        ClansConfig.MembersLimitLevel level = Rules.donationMembersLimitLevels[Clan.DonationCapacityLevel];
        return new()
        {
            type = ItemData.Type.AccumulativeClanMembersLimit,
            name = "clan_settings_members_limit",
            accumulativeMembersLimitData = new()
            {
                currentClanCapacity = clan.capacity,
                capacityIncrement = (uint)Rules.membersLimitIncrement,
                progress = level.priceType == PriceType.Soft ? Clan.SoftCurrency : Clan.HardCurrency,
                limitLevel = level,
            },
        };
    }

    private static ItemData? GetExtraMission()
    {
        ClanMissionsPoolData[] pools = QuestsConfig.Instance.clanMissionsPools;
        // The slot count doubles as the index of the next pool: a clan with 2 slots is offered
        // pools[2], if there is one.
        int next = Clan.MissionSlotsCount;
        return next >= pools.Length
            ? null
            : new()
            {
                type = ItemData.Type.ExtraClanMission,
                name = "clan_shop_item_clanmission_name",
                extraMissionData = new()
                {
                    poolLevel = next,
                    price = pools[next].price,
                    mission = pools[next].clanMissions.FirstOrDefault(),
                    permitted = IsLeader,
                },
            };
    }

    /// <summary>All colours of the clan's tag.</summary>
    protected override object?[]? GetActiveItemData(object? item) =>
        item is ItemData { type: ItemData.Type.ClanTagColor }
            ?
            [
                .. Rules.tagColors.Select(color => new ClanShopScrollActiveItemView.ItemData
                {
                    type = ClanShopScrollActiveItemView.ItemData.Type.TagColor,
                    tagColorData = new() { tagColor = color },
                }),
            ]
            : null;
}

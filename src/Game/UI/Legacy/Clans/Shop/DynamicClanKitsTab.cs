/*
 * Builds the rows of the clan's limited-time shop and keeps its countdown current. GetItemsData
 * reads the clan's items, switches the empty-shop group and passes each item through MakeItem,
 * which pairs a row type with the one payload field that belongs to it. UpdateTab works apart from
 * the rows: it only rewrites the timer labels and asks for the clan again once the shop has
 * expired.
 */
using ItemData = Game.UI.ClanShopScrollItemView.ItemData;
using ShopType = Game.ClansConfig.ClanShopItem.Type;

namespace Game.UI;

/// <summary>Temporary offers of the clan's shop, sorted by price.</summary>
public sealed class DynamicClanKitsTab : AbstractScreenTab
{
    [Authored]
    private Text[] _timerLabels = [];

    [Authored]
    private CustomCanvasGroup _shopIsEmptyGroup = null!;

    public override bool HasNewData => false;

    protected override object?[]? GetActiveItemData(object? item) => null;

    protected override object?[] GetItemsData()
    {
        // Returns before the empty-shop group is touched, so without a clan that group keeps its
        // last state.
        if (Clan.IsEmpty)
            return [];
        ClansConfig.ClanShopItem[] items = Clan.GetClanShopItems();
        bool isEmpty = items.Length == 0;
        _shopIsEmptyGroup.SetActive(isEmpty, !isEmpty, isEmpty);
        // The sort is stable, so items of equal price keep the order in which the clan lists them.
        return [.. items.Select(MakeItem).OrderBy(item => item.price)];
    }

    private static ItemData MakeItem(ClansConfig.ClanShopItem item)
    {
        const string ForAll = "clan_shop_desc_unlocks_for_all_members";
        ClanShopItemSubview.Data sold = new(
            item.id,
            Clan.GetClanShopItemPrice(item.id),
            Clan.Role == Meta.ClanMember.Role.Leader
        );
        ItemData row = new() { price = sold.price };
        // A type without a case here still gives a row, with its price but no name or payload.
        switch (item.type)
        {
            case ShopType.Avatar:
                (row.type, row.name, row.avatarData) = (ItemData.Type.Avatar, "kitreward_avatar", sold);
                break;
            case ShopType.ClanFlag:
                (row.type, row.name, row.flagData) = (ItemData.Type.Flag, "clan_settings_flag", sold);
                break;
            case ShopType.ClanIcon:
                (row.type, row.name, row.iconData) = (ItemData.Type.Icon, "clan_settings_icon", sold);
                break;
            case ShopType.WeaponSkin:
                (row.type, row.name, row.weaponSkinData) = (
                    ItemData.Type.WeaponSkin,
                    "weapon_skin_string",
                    sold
                );
                break;
        }
        row.description = item.type is ShopType.Avatar or ShopType.WeaponSkin ? ForAll : "";
        return row;
    }

    public override void UpdateTab()
    {
        base.UpdateTab();
        double left = (Clan.ShopExpirationTime - Clock.Utc.UtcDateTime).TotalSeconds;
        if (left <= 0)
            Clan.GetMyClan();
        // The cast drops the fraction, so 59.9 seconds are formatted as 59, and a time that has
        // passed counts as 0.
        foreach (Text label in _timerLabels)
            label.Value = TimeFormatter.Format(Math.Max(0, (long)left));
    }
}

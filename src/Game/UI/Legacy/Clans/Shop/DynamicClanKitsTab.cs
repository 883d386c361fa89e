using ItemData = Game.UI.ClanShopScrollItemView.ItemData;
using ShopType = Game.ClansConfig.ClanShopItem.Type;

namespace Game.UI;

/// <summary>What the clan's shop offers for now, the cheapest first.</summary>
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
        if (Clan.IsEmpty)
            return [];
        ClansConfig.ClanShopItem[] items = Clan.GetClanShopItems();
        bool isEmpty = items.Length == 0;
        _shopIsEmptyGroup.SetActive(isEmpty, !isEmpty, isEmpty);
        return [.. items.Select(MakeItem).OrderBy(item => item.price)];
    }

    private static ItemData MakeItem(ClansConfig.ClanShopItem item)
    {
        int price = Clan.GetClanShopItemPrice(item.id);
        bool permitted = Clan.Role == Meta.ClanMember.Role.Leader;
        ItemData data = new() { price = price };
        switch (item.type)
        {
            case ShopType.Avatar:
                data.type = ItemData.Type.Avatar;
                data.name = "kitreward_avatar";
                data.description = "clan_shop_desc_unlocks_for_all_members";
                data.avatarData = new()
                {
                    itemId = item.id,
                    price = price,
                    permitted = permitted,
                };
                break;
            case ShopType.ClanFlag:
                data.type = ItemData.Type.Flag;
                data.name = "clan_settings_flag";
                data.flagData = new()
                {
                    itemId = item.id,
                    price = price,
                    permitted = permitted,
                };
                break;
            case ShopType.ClanIcon:
                data.type = ItemData.Type.Icon;
                data.name = "clan_settings_icon";
                data.iconData = new()
                {
                    itemId = item.id,
                    price = price,
                    permitted = permitted,
                };
                break;
            case ShopType.WeaponSkin:
                data.type = ItemData.Type.WeaponSkin;
                data.name = "weapon_skin_string";
                data.description = "clan_shop_desc_unlocks_for_all_members";
                data.weaponSkinData = new()
                {
                    itemId = item.id,
                    price = price,
                    permitted = permitted,
                };
                break;
        }
        return data;
    }

    public override void UpdateTab()
    {
        base.UpdateTab();
        double left = (Clan.ShopExpirationTime - Clock.Utc.UtcDateTime).TotalSeconds;
        if (left <= 0)
            Clan.GetMyClan();
        foreach (Text label in _timerLabels)
            label.Value = TimeFormatter.Format(Math.Max(0, (long)left));
    }
}

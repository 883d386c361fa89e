/*
 * Sells a higher member limit for the clan's currency. Show displays the added places and the
 * price, and OnClick passes a question about those places and the request to ClanPurchase.Buy,
 * which checks permission and balance before asking.
 */
using ItemData = Game.UI.ClanShopScrollItemView.ItemData;

namespace Game.UI;

/// <summary>Raises the member limit for the clan's currency.</summary>
public sealed class ClanShopMembersLimitView : RowSubview<ItemData, ClanShopMembersLimitView.Data>
{
    public sealed class Data
    {
        /// <summary>
        /// The whole limit after the purchase: with 20 places and an increment of 5 this is 25. The
        /// request sends this value, while the label and the question show the increment.
        /// </summary>
        public int desiredClanCapacity;
        public uint capacityIncrement;
        public int price;
        public bool isTop;
        public bool permitted;
    }

    [Authored]
    private Text _incrementLabel = null!;

    [Authored]
    private Text _priceLabel = null!;

    [Authored]
    private SceneObject _buyButton = null!;

    protected override Data? Pick(ItemData row) => row.membersLimitData;

    protected override void Show(Data data)
    {
        // At the top level the button and the increment are both hidden; OnClick checks isTop
        // again for clicks on the row.
        _buyButton.IsActive = _incrementLabel.Object.IsActive = !data.isTop;
        _incrementLabel.Value = $"+{data.capacityIncrement}";
        _priceLabel.Value = UIConfig.FormatClanCurrency(data.price);
    }

    protected override void OnClick(Data data)
    {
        if (!data.isTop)
            ClanPurchase.Buy(
                "clan_settings_members_limit",
                UIConfig.Instance.goldColor,
                data.price,
                data.permitted,
                ClanPurchase.AskForPlaces(UIConfig.FormatClanCurrency(data.price), data.capacityIncrement),
                (done, failed) =>
                    Clan.BuyClanCapacityIncrease((byte)data.desiredClanCapacity, data.price, done, failed)
            );
    }
}

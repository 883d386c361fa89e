/*
 * Sells one more mission slot for the clan's currency. Show sets a fixed description and the
 * price, and OnClick hands price, permission and request to ClanPurchase.Buy, which does the
 * checks and the dialogs.
 */
using ItemData = Game.UI.ClanShopScrollItemView.ItemData;

namespace Game.UI;

/// <summary>Adds one concurrent clan mission.</summary>
public sealed class ClanShopExtraMissionView : RowSubview<ItemData, ClanShopExtraMissionView.Data>
{
    public sealed class Data
    {
        /// <summary>
        /// Index of the mission pool on sale, equal to the number of slots the clan has now.
        /// </summary>
        public int poolLevel;
        public int price;
        public bool isTop;
        public bool permitted;
        public ClanMissionData? mission;
    }

    private const string Name = "clan_shop_item_clanmission_name";

    [Authored]
    private Text _descriptionLabel = null!;

    [Authored]
    private Text _priceLabel = null!;

    protected override Data? Pick(ItemData row) => row.extraMissionData;

    protected override void Show(Data data)
    {
        _descriptionLabel.Value = TextsManager.GetText("clan_shop_item_clanmission_desc");
        _priceLabel.Value = UIConfig.FormatClanCurrency(data.price);
    }

    protected override void OnClick(Data data)
    {
        Color gold = UIConfig.Instance.goldColor;
        // With no higher level left to buy, a click does nothing, not even show a refusal.
        if (!data.isTop)
            ClanPurchase.Buy(
                Name,
                gold,
                data.price,
                data.permitted,
                ClanPurchase.AskToBuy(Name, data.price, gold),
                (done, failed) => Clan.BuyClanMissionSlot(data.poolLevel, data.price, done, failed)
            );
    }
}

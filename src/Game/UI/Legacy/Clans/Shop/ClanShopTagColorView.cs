/*
 * Offers the next colour for the clan's tag. Show previews the tag in that colour with its price,
 * and OnClick hands the price, the permission and the request to ClanPurchase.Buy, which checks
 * and asks before anything is sent.
 */
using ItemData = Game.UI.ClanShopScrollItemView.ItemData;

namespace Game.UI;

/// <summary>Buys the next colour for the clan's tag.</summary>
public sealed class ClanShopTagColorView : RowSubview<ItemData, ClanShopTagColorView.Data>
{
    public sealed class Data
    {
        /// <summary>
        /// Index of the offered colour in the configured list; the request sends this index, not
        /// the colour.
        /// </summary>
        public int desiredTagColor;
        public string clanTag = "";
        /// <summary>
        /// The offered colour, not the current one; it also supplies the price.
        /// </summary>
        public required ClansConfig.TagColor tagColor;
        public bool isTop;
        public bool permitted;
    }

    private const string Name = "clan_shop_item_clantag_upgrade_name";

    [Authored]
    private Text _tagLabel = null!;

    [Authored]
    private Text _priceLabel = null!;

    [Authored]
    private Text _descriptionLabel = null!;

    [Authored]
    private SceneObject _buyButton = null!;

    protected override Data? Pick(ItemData row) => row.tagColorData;

    protected override void Show(Data data)
    {
        // Only the button depends on isTop; the tag, price and description are filled in either
        // way.
        _buyButton.IsActive = !data.isTop;
        _tagLabel.Value = ClansConfig.FormatClanTag(data.clanTag, data.tagColor.color);
        _priceLabel.Value = UIConfig.FormatClanCurrency(data.tagColor.price);
        _descriptionLabel.Value = TextsManager.GetText("clan_shop_item_clantag_upgrade_desc");
    }

    protected override void OnClick(Data data)
    {
        (int price, Color color) = (data.tagColor.price, data.tagColor.color);
        if (!data.isTop)
            ClanPurchase.Buy(
                Name,
                color,
                price,
                data.permitted,
                ClanPurchase.AskToBuy(Name, price, color),
                (done, failed) => Clan.BuyClanTagColor((byte)data.desiredTagColor, price, done, failed)
            );
    }
}

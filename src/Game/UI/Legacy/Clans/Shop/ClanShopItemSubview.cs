/*
 * Shared base for shop rows that sell one configured item: a derived class picks its record from
 * the row and draws the item in ShowItem, while this class shows the price and handles the click.
 */
namespace Game.UI;

/// <summary>An item of the clan shop's rotating offers.</summary>
public abstract class ClanShopItemSubview
    : RowSubview<ClanShopScrollItemView.ItemData, ClanShopItemSubview.Data>
{
    /// <param name="permitted">The player may spend the clan's currency.</param>
    public sealed record Data(int itemId, int price, bool permitted);

    [Authored]
    private Text _priceLabel = null!;

    protected abstract void ShowItem(ClansConfig.ClanShopItem item);

    protected override void Show(Data data)
    {
        _priceLabel.Value = UIConfig.FormatClanCurrency(data.price);
        // An id without a configured item still shows its price, but ShowItem is skipped and so
        // never gets null.
        if (ClansConfig.Instance.GetClanShopItem(data.itemId) is { } item)
            ShowItem(item);
    }

    protected override void OnClick(Data data)
    {
        if (data.permitted)
            Clan.TryToBuyClanShopItem(data.itemId, data.price);
        else
            ClanPurchase.Refuse();
    }
}

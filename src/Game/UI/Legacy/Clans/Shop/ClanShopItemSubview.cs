namespace Game.UI;

/// <summary>One of the things in the clan's shop that change from time to time.</summary>
public abstract class ClanShopItemSubview : RowFace<ClanShopScrollItemView.ItemData, ClanShopItemSubview.Data>
{
    /// <param name="permitted">The player may spend the clan's coins.</param>
    public sealed record Data(int itemId, int price, bool permitted);

    [Authored]
    private Text _priceLabel = null!;

    protected abstract void ShowItem(ClansConfig.ClanShopItem item);

    protected override void Show(Data data)
    {
        _priceLabel.Value = UIConfig.FormatClanCurrency(data.price);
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

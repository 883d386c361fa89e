/*
 * Shows the shard amount and price of one kit in a group. The amount comes from the kit's first
 * item, which has to be HeroShards. Fill stores both price texts and UpdateView chooses between
 * them, so a sale that starts or ends shows without a new Fill.
 */
namespace Game.UI;

/// <summary>A kit within a group: an amount of shards and its price.</summary>
public sealed class GroupKitElementScrollItemView : LegacyRow<KitData>
{
    [Authored]
    private Text _shardsLabel = null!;

    [Authored]
    private Text _priceLabel = null!;

    [Authored]
    private Text _oldPriceLabel = null!;

    private string _basePrice = "",
        _salePrice = "";

    protected override void Fill(KitData kit)
    {
        if (
            KitsConfig.Instance.GetKitItemsListData(kit.itemsListId)
            is not { items: [{ type: KitRewardType.HeroShards } shards, ..] }
        )
            return;
        UIConfig config = UIConfig.Instance;
        string color = UIConfig.GetHexColor(config.GetRarityColorSet(kit.rarity).color);
        _shardsLabel.Value = $"<color={color}>{shards.minValue}{config.gearCurrencySign}</color>";
        (_basePrice, _salePrice) = (kit.GetBasePriceString(), kit.GetSalePriceString());
    }

    public override void UpdateView()
    {
        base.UpdateView();
        if (Data is not KitData kit)
            return;
        // Both are needed: a kit on sale with a sale price of 0 keeps its base price, and no old
        // price is shown.
        bool isLower = kit.OnSale && kit.salePrice > 0;
        _oldPriceLabel.IsEnabled = isLower;
        _oldPriceLabel.Value = _basePrice;
        _priceLabel.Value = isLower ? _salePrice : _basePrice;
    }
}

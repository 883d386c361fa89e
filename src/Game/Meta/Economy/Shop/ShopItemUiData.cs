namespace Game;

/// <summary>Something that a card shows of a kit.</summary>
public sealed class ShopItemUiData
{
    public KitItemsListData.Item item = new();
    public float chancePercentBase100;
}

namespace Game;

/// <summary>An item in a card's preview of the kit.</summary>
public sealed class ShopItemUiData
{
    public KitItemsListData.Item item = new();
    public float chancePercentBase100;
}

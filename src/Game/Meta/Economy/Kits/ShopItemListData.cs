namespace Game;

/// <summary>A list of rewards and the shop card that shows it.</summary>
public class ShopItemListData
{
    public KitItemsListId id;
    public ShopItemCardId uiCardPreset;
}

namespace Game;

/// <summary>A shop card in its current state.</summary>
public sealed class ShopItem
{
    public KitData? currentKit;
    public ShopItemData itemData = new();

    /// <summary>Only set for the daily bonus.</summary>
    public KitItemsListData? itemsList;
    public bool canTakeReward;
    public EShopItemType itemType;
    public EShopCategory itemCategory;
    public ShopItemCard? uiLayoutPreset;
    public bool hasTimeout;
    public DateTime timeoutEndTimeUtc = Clock.Utc.UtcDateTime;
    public bool showAlreadyPurchasedOverlay;

    /// <summary>The slot that the card belongs to, and its index there.</summary>
    public ShopConfig.ShopItemRotatedSlot? itemRotatedSlot;
    public int itemRotatedSlotIndex;
    public bool hasDiscount;
    public int discountPercent;
    public int bonusNumPurchased;
    public bool hasBonus;
    public KitData.ChestVisualType chestType = KitData.ChestVisualType.None;
}

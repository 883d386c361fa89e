namespace Game;

/// <summary>A card as the shop shows it now.</summary>
public sealed class ShopItem
{
    public KitData? currentKit;
    public ShopItemData itemData = new();

    /// <summary>Of the daily bonus alone.</summary>
    public KitItemsListData? itemsList;
    public bool canTakeReward;
    public EShopItemType itemType;
    public EShopCategory itemCategory;
    public ShopItemCard? uiLayoutPreset;
    public bool hasTimeout;
    public DateTime timeoutEndTimeUtc = Clock.Utc.UtcDateTime;
    public bool showAlreadyPurchasedOverlay;

    /// <summary>Where the card comes from, and its place there.</summary>
    public ShopConfig.ShopItemRotatedSlot? itemRotatedSlot;
    public int itemRotatedSlotIndex;
    public bool hasDiscount;
    public int discountPercent;
    public int bonusNumPurchased;
    public bool hasBonus;
    public KitData.ChestVisualType chestType = KitData.ChestVisualType.None;
}

namespace Game;

/// <summary>A kit in the shop's catalogue.</summary>
public class ShopItemData
{
    public KitId id;

    /// <summary>Id of the offer through which a slot shows this item; 0 for none.</summary>
    [NonSerialized]
    public int cachedOfferId;
    public ShopItemCardId uiCardPreset;
    public float weightForRandom = 1;

    /// <summary>Not shown in the shop.</summary>
    public bool hideItem;

    /// <summary>The first purchase uses another kit than later ones.</summary>
    public bool kitsByPurchaseCount;
    public KitId kitPurchaseBonusX2;
    public ShopItemCardId uiCardBonusX2;
    public KitId kitPurchaseDefault;
    public ShopItemCardId uiCardDefault;
    public ShopItemUiData[] uiItemPreviewList = [];

    public bool IsContextOfferConditionsMet => false;
}

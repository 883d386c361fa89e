namespace Game;

/// <summary>Appearance of a shop card.</summary>
public sealed class ShopItemCard
{
    public enum Type
    {
        SoftCurrency,
        HardCurrency,
        BattlePass,
        SetOfItems,
        Chest,
        VideoAdChest,
        FreeChest,
        HeroChest,
        HorizontalItems,
        DisplayOffers,
        SmallOffers,
        None,
    }

    public enum ShopUiColor
    {
        Black,
        White,
        Yellow,
        Green,
    }

    public ShopItemCardId id;
    public Type type;
    public bool showOfferTimer = true;
    public Sprite? customBackgroundSprite;
    public string discontTextId = "";
    public ShopUiColor discountColor;
    public string bonusTextId = "";
    public ShopUiColor bonusColor;
    public string bestBuyTextId = "";
    public ShopUiColor bestBuyColor;
    public string multiplierTextId = "";
    public ShopUiColor multiplierColor;

    public bool ShowDiscount => discontTextId.Length > 0;
    public bool ShowBonusColor => bonusTextId.Length > 0;
    public bool ShowBuyText => bestBuyTextId.Length > 0;
    public bool ShowMultiplier => multiplierTextId.Length > 0;
}

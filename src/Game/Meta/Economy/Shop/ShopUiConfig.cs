namespace Game;

/// <summary>Cards, colours and images of the shop.</summary>
public sealed class ShopUiConfig : ConfigSingleton<ShopUiConfig>
{
    public ShopConfig.ShopColor[] shopItemColors = [];
    public ShopItemCard[] shopItemCardPresets = [];
    public ShopConfig.RewardImage[] uiRewardImages = [];
    public Sprite? HardCurrencyIcon;
    public Sprite? SoftCurrencyIcon;
    public Sprite? VideoAdIcon;
    public ShopItemCardId HorizontalLayout;
    public ShopItemCardId SmallDoubleLayout;

    public ShopItemCard? GetCardById(ShopItemCardId id) =>
        Array.Find(shopItemCardPresets, card => card.id == id);

    public Sprite? GetRewardSprite(KitRewardImage kind) =>
        Array.Find(uiRewardImages, image => image.KitRewardImage == kind)?.sprite;
}

/*
 * Adds a discount, a description, a counter and a frame for weapon skins to the common card. The
 * base SetData calls ShowPicture on the way, so the sprite is final before the skin frame takes it
 * over.
 */
namespace Game.UI2;

/// <summary>A chest or a discounted kit.</summary>
public class ShopOfferCard : ShopCard
{
    [Authored]
    private SceneObject? _discount;

    [Authored]
    private Text? _discountPercent;

    [Authored]
    private Text? _counter;

    [Authored]
    private Text? _description;

    /// <summary>Frame for the pattern of a weapon skin, which replaces the kit's image.</summary>
    [Authored]
    private SceneObject? _skinRoot;

    [Authored]
    private Image? _skinImage;

    /// <summary>Shows the kit's alternative image.</summary>
    [Authored]
    private bool _alternative;

    public override ShopCard SetData(
        ShopItem item,
        Action<ShopItem, Action<ShopItem>?>? whatsInside,
        Action<ShopItem>? buy
    )
    {
        base.SetData(item, whatsInside, buy);
        UiElements.Show(_discount, item.hasDiscount);
        UiElements.Write(_discountPercent, TextsManager.GetTextFormat("shop_discount", item.discountPercent));
        // Only one-time kits that haven't been purchased show the counter, which is why its number
        // is fixed at 1.
        UiElements.Show(_counter, item is { currentKit.isOneTime: true, showAlreadyPurchasedOverlay: false });
        UiElements.Write(_counter, TextsManager.GetTextFormat("shop_items_left", 1));
        UiElements.Write(_description, Text(item.currentKit?.description ?? ""));

        // A prefab without the frame shows a weapon skin in the ordinary image.
        bool isSkin = _skinRoot.Exists() && FirstReward?.type == KitRewardType.WeaponSkin;
        _image.IsEnabled = !isSkin;
        UiElements.Show(_skinRoot, isSkin);
        UiElements.Show(_skinImage, _image.Sprite);
        return this;
    }

    /// <summary>
    /// The alternative image wins over both the chest and the kit's image, but only if the kit has
    /// one.
    /// </summary>
    protected override void ShowPicture(KitData kit)
    {
        base.ShowPicture(kit);
        if (_alternative && kit.kitAlternativeSprite.Exists())
            _image.Sprite = kit.kitAlternativeSprite;
    }
}

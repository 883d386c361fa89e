namespace Game.UI2;

/// <summary>A chest, or a kit with a discount.</summary>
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

    /// <summary>Frames the pattern of a weapon skin, in place of the picture.</summary>
    [Authored]
    private SceneObject? _skinRoot;

    [Authored]
    private Image? _skinImage;

    /// <summary>Shows the kit's other picture.</summary>
    [Authored]
    private bool _alternative;

    public override ShopCard SetData(
        ShopItem item,
        Action<ShopItem, Action<ShopItem>?>? whatsInside,
        Action<ShopItem>? buy
    )
    {
        base.SetData(item, whatsInside, buy);
        Part.Show(_discount, item.hasDiscount);
        Part.Write(_discountPercent, TextsManager.GetTextFormat("shop_discount", item.discountPercent));
        Part.Show(_counter, item.currentKit is { isOneTime: true });
        Part.Write(_counter, TextsManager.GetTextFormat("shop_items_left", 1));
        Part.Write(_description, Text(item.currentKit?.description ?? ""));

        bool isSkin = _skinRoot.Exists() && FirstReward?.type == KitRewardType.WeaponSkin;
        _image.IsEnabled = !isSkin;
        Part.Show(_skinRoot, isSkin);
        Part.Show(_skinImage, _image.Sprite);
        return this;
    }

    protected override void ShowPicture(KitData kit)
    {
        base.ShowPicture(kit);
        if (_alternative && kit.kitAlternativeSprite.Exists())
            _image.Sprite = kit.kitAlternativeSprite;
    }
}

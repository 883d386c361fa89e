namespace Game.UI2;

/// <summary>One thing in the shop, with its price and its time.</summary>
public class ShopCard : Component
{
    [Authored]
    private ShopItemCard.Type _type;

    [Authored]
    protected Text _title = null!;

    [Authored]
    protected Text _price = null!;

    [Authored]
    protected Image _priceIcon = null!;

    /// <summary>Before the sale.</summary>
    [Authored]
    private Text? _oldPrice;

    [Authored]
    protected Image _image = null!;

    [Authored]
    private Text? _timer;

    /// <summary>In the colour of the rarity.</summary>
    [Authored]
    private Image[] _colors = [];

    [Authored]
    private Button? _whatsInside;

    [Authored]
    protected Button _buy = null!;

    [Authored]
    private SceneObject? _purchasedItemOverlay;

    protected ShopItem? _shopItem;

    public ShopItemCard.Type CardType => _type;
    public ShopItem? Item => _shopItem;

    private static bool IsShopOpen => GameUI.CurrentScreenType == UIScreens.ShopScreen;

    public virtual ShopCard SetData(
        ShopItem item,
        Action<ShopItem, Action<ShopItem>?>? whatsInside,
        Action<ShopItem>? buy
    )
    {
        _shopItem = item;
        if (item.itemCategory == EShopCategory.DailyOffers)
            item.hasTimeout = false;
        _buy.Clicked.Clear();
        _buy.Clicked.Add(() => buy?.Invoke(item));
        _buy.IsInteractable = !item.showAlreadyPurchasedOverlay;
        Part.Show(_purchasedItemOverlay, item.showAlreadyPurchasedOverlay);
        if (_whatsInside.Exists())
        {
            _whatsInside.Clicked.Clear();
            _whatsInside.Clicked.Add(() => whatsInside?.Invoke(item, buy));
            _whatsInside.Object.IsActive = whatsInside != null;
        }
        Part.Show(_timer, item.hasTimeout);
        Part.Show(_oldPrice, item.currentKit is { OnSale: true });
        if (item.currentKit is { } kit)
            ShowKit(kit, item);
        else
            Tint(ItemRarity.Common);
        return this;
    }

    private void ShowKit(KitData kit, ShopItem item)
    {
        _title.Value = Text(
            kit.name.StartsWith("hat", StringComparison.OrdinalIgnoreCase) ? "offer_hat"
            : kit.name == "" ? kit.id.GetName() ?? ""
            : kit.name
        );
        Part.Write(_oldPrice, kit.basePrice);
        ShowPicture(kit);
        Tint(kit.rarity);
        if (item.showAlreadyPurchasedOverlay)
        {
            SetPrice(Text("shop_sold"), null, Color.White);
            return;
        }
        ShopUiConfig look = ShopUiConfig.Instance;
        bool isHard = kit.type == KitData.Type.Hard;
        SetPrice(
            UIConfig.Delimit(kit.GetActualVirtualPrice()),
            isHard ? look.HardCurrencyIcon : look.SoftCurrencyIcon,
            isHard ? UiKit.Gem : UiKit.Coin
        );
    }

    protected virtual void ShowPicture(KitData kit)
    {
        (_image.Sprite, _image.Color) = UIConfig.Instance.GetChestLook(kit.id);
        if (kit.kitContentSprite.Exists())
            _image.Sprite = kit.kitContentSprite;
    }

    protected void SetPrice(string price, Sprite? icon, Color color)
    {
        _price.Value = price;
        _priceIcon.Object.IsActive = icon.Exists();
        _priceIcon.Sprite = icon;
        _priceIcon.Color = color;
    }

    protected void Tint(ItemRarity rarity)
    {
        Color color = UIConfig.Instance.GetRarityColorSet(rarity).color;
        foreach (Image image in _colors)
            image.Color = color.WithAlpha(image.Color.A);
    }

    /// <summary>Each frame while the shop is open.</summary>
    protected virtual void UpdateCard()
    {
        if (!_timer.Exists() || _shopItem is not { hasTimeout: true } item)
            return;
        TimeSpan left = item.timeoutEndTimeUtc - Clock.Utc.UtcDateTime;
        _timer.Value = TimeTexts.Left(left);
    }

    protected override void OnFrame()
    {
        if (_shopItem != null && IsShopOpen)
            UpdateCard();
    }

    protected static string Text(string key) => TextsManager.GetText(key) ?? "";
}

/*
 * Base of the shop's cards. SetData stores the item, connects the buttons and then shows either a
 * kit with its price or a chest without one. Afterwards OnFrame calls UpdateCard while the shop
 * screen is open, which keeps the remaining time current. Derived cards call the base SetData
 * first and then adjust the result, and can override ShowPicture and UpdateCard.
 */
namespace Game.UI2;

/// <summary>A shop item with price and remaining time.</summary>
public class ShopCard : Component
{
    [Authored]
    private ShopItemCard.Type _type;

    /// <summary>Determines the size of the card: some are half as high as the others.</summary>
    [Authored]
    private ShopItemCardId _layout;

    [Authored]
    protected Text _title = null!;

    [Authored]
    protected Text _price = null!;

    [Authored]
    protected Image _priceIcon = null!;

    /// <summary>The price without the discount.</summary>
    [Authored]
    private Text? _oldPrice;

    [Authored]
    protected Image _image = null!;

    [Authored]
    protected Text? _timer;

    /// <summary>Images in the colour of the rarity.</summary>
    [Authored]
    private Image[] _colors = [];

    [Authored]
    private Button? _whatsInside;

    /// <summary>
    /// SetData, ShowChest and the UpdateCard of some derived cards set whether it can be pressed;
    /// the last one to run decides.
    /// </summary>
    [Authored]
    protected Button _buy = null!;

    [Authored]
    private SceneObject? _purchasedItemOverlay;

    /// <summary>
    /// Null until SetData. FirstReward allows for that, but UpdateCard doesn't.
    /// </summary>
    protected ShopItem? _shopItem;

    public ShopItemCard.Type CardType => _type;
    public ShopItemCardId Layout => _layout;
    public ShopItem? Item => _shopItem;

    /// <summary>The first item of its kit.</summary>
    protected KitItemsListData.Item? FirstReward =>
        KitsConfig
            .Instance.GetKitItemsListData(_shopItem?.currentKit?.itemsListId ?? default)
            ?.items.FirstOrDefault();

    private static bool IsShopOpen => GameUI.CurrentScreenType == UIScreens.ShopScreen;

    public virtual ShopCard SetData(
        ShopItem item,
        Action<ShopItem, Action<ShopItem>?>? whatsInside,
        Action<ShopItem>? buy
    )
    {
        // Has to be set before anything that reads FirstReward, which goes through this field.
        _shopItem = item;
        // Changes the shared item and not just this card, so the timer stays hidden in later
        // updates too.
        if (item.itemCategory == EShopCategory.DailyOffers)
            item.hasTimeout = false;
        // SetData can run again on the same card. Without clearing, one click would also buy the
        // item shown before.
        _buy.Clicked.Clear();
        _buy.Clicked.Add(() => buy?.Invoke(item));
        _buy.IsInteractable = !item.showAlreadyPurchasedOverlay;
        UiElements.Show(_purchasedItemOverlay, item.showAlreadyPurchasedOverlay);
        if (_whatsInside.Exists())
        {
            _whatsInside.Clicked.Clear();
            // Passes the buy callback on, so that the preview can offer the purchase as well.
            _whatsInside.Clicked.Add(() => whatsInside?.Invoke(item, buy));
            _whatsInside.Object.IsActive = whatsInside != null;
        }
        ShowTimer(item);
        // The old price appears only for a kit on sale that can still be bought; ShowKit fills in
        // its text either way.
        UiElements.Show(
            _oldPrice,
            item is { itemType: not EShopItemType.DailyBonus, currentKit.OnSale: true }
                && !item.showAlreadyPurchasedOverlay
        );
        // A video ad is shown as a chest even if it has a kit.
        if (item is { itemType: not EShopItemType.VideoAd, currentKit: { } kit })
            ShowKit(kit, item);
        else
            ShowChest(item);
        return this;
    }

    /// <summary>Items that aren't kits have no price.</summary>
    private void ShowChest(ShopItem item)
    {
        Tint(ItemRarity.Common);
        if (item.itemType == EShopItemType.VideoAd)
        {
            Account account = Account.Instance;
            _title.Value = Text("kit_video_reward");
            // Shows a claim text when the bonus is ready, otherwise the progress, such as 2 of 5
            // videos.
            SetPrice(
                account.CanClaimVideoAdBonus
                    ? Text("videoad_bonus_claim")
                    : TextsManager.GetTextFormat(
                        "videoad_bonus_watch_hint",
                        account.VideoAdBonusProgress,
                        ShopConfig.Instance.videoAdBonusViewsCount
                    ),
                ShopUiConfig.Instance.VideoAdIcon,
                Color.White
            );
            // Replaces the state from SetData, which looks only at the purchase overlay.
            _buy.IsInteractable = item.canTakeReward;
        }
        else if (item.itemType == EShopItemType.DailyBonus)
        {
            // Only for a daily bonus without a kit; one with a kit goes through ShowKit.
            _title.Value = Text("shop_dailybonus");
            SetPrice(Text("shop_claim"), null, Color.White);
            _image.Sprite = UIConfig.Instance.GetChestPicture(ShopConfig.Instance.dailyBonus.chestVisualType);
            _buy.IsInteractable = item.canTakeReward;
        }
        else
            _image.Sprite = UIConfig.Instance.GetChestPicture(item.chestType);
    }

    private void ShowKit(KitData kit, ShopItem item)
    {
        _title.Value = GetName(kit);
        UiElements.Write(_oldPrice, UIConfig.Delimit(kit.basePrice));
        ShowPicture(kit);
        Tint(kit.rarity);
        // Comes before the other prices, so a purchased kit says that it is sold, whatever its
        // type.
        if (item.showAlreadyPurchasedOverlay)
        {
            SetPrice(Text("shop_sold"), null, Color.White);
            return;
        }
        // Daily rewards can't be bought, so don't show the price of their kit.
        if (item.itemType == EShopItemType.DailyBonus)
        {
            SetPrice(Text("shop_claim"), null, Color.White);
            return;
        }
        ShopUiConfig look = ShopUiConfig.Instance;
        bool isHard = kit.type == KitData.Type.Hard;
        // The colour is that of the currency, moved 45% of the way to white.
        SetPrice(
            UIConfig.Delimit(kit.GetActualVirtualPrice()),
            isHard ? look.HardCurrencyIcon : look.SoftCurrencyIcon,
            Color.Lerp(isHard ? UiKit.Gem : UiKit.Coin, Color.White, 0.45f)
        );
    }

    /// <summary>
    /// Names starting with "hat" in any case, such as "Hat_03", share one title. A kit without a
    /// name uses the name of its id, and any other name serves as the text key itself.
    /// </summary>
    public static string GetName(KitData kit) =>
        Text(
            kit.name.StartsWith("hat", StringComparison.OrdinalIgnoreCase) ? "offer_hat"
            : kit.name == "" ? kit.id.GetName() ?? ""
            : kit.name
        );

    /// <summary>
    /// The chest look supplies the sprite and the colour. The kit's own image replaces only the
    /// sprite, so the colour of the look still applies to it.
    /// </summary>
    protected virtual void ShowPicture(KitData kit)
    {
        (_image.Sprite, _image.Color) = UIConfig.Instance.GetChestLook(kit.id);
        if (kit.kitContentSprite.Exists())
            _image.Sprite = kit.kitContentSprite;
    }

    /// <summary>
    /// A null icon hides the icon object, which leaves a text such as "claim" on its own.
    /// </summary>
    protected void SetPrice(string price, Sprite? icon, Color color)
    {
        _price.Value = price;
        _priceIcon.Object.IsActive = icon.Exists();
        _priceIcon.Sprite = icon;
        _priceIcon.Color = color;
    }

    /// <summary>
    /// Keeps each image's own alpha.
    /// </summary>
    protected void Tint(ItemRarity rarity)
    {
        Color color = UIConfig.Instance.GetRarityColorSet(rarity).color;
        foreach (Image image in _colors)
            image.Color = color.WithAlpha(image.Color.A);
    }

    /// <summary>Called each frame while the shop is open.</summary>
    protected virtual void UpdateCard() => ShowTimer(_shopItem!);

    /// <summary>
    /// Counts down to the item's end time in UTC. Items without a timeout get no text, only a
    /// hidden timer.
    /// </summary>
    private void ShowTimer(ShopItem item)
    {
        UiElements.Show(_timer, item.hasTimeout);
        if (item.hasTimeout)
            UiElements.Write(
                _timer,
                TimeTexts.Hours("shop_timer", item.timeoutEndTimeUtc - Clock.Utc.UtcDateTime)
            );
    }

    /// <summary>
    /// The null check covers frames before the first SetData; the screen check avoids updates while
    /// the shop isn't visible.
    /// </summary>
    protected override void OnFrame()
    {
        if (_shopItem != null && IsShopOpen)
            UpdateCard();
    }

    protected static string Text(string key) => TextsManager.GetText(key);
}

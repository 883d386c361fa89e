namespace Game.UI;

/// <summary>A kit on offer, with its price and remaining time.</summary>
public sealed class PurchaseOfferView : Component
{
    /// <summary>Icon and name of a weapon class.</summary>
    public sealed class WeaponClassView
    {
        public SceneObject? root;
        public Image? image;
        public Text? label;

        public void SetActive(bool flag) => UiElements.Show(root, flag);

        public void Init(WeaponClass weaponClass)
        {
            UiElements.Write(
                label,
                TextsManager.GetText(UIConfig.Instance.GetWeaponHUDWeaponClassName(weaponClass))
            );
            if (!image.Exists())
                return;
            image.Sprite = UIConfig.Instance.GetWeaponHUDImages(weaponClass)?.weaponSprite;
            image.IsEnabled = image.Sprite.Exists();
        }
    }

    private const int ShardsTab = 3;

    [Authored]
    private Text _buyButtonLabel = null!;

    [Authored]
    private SceneObject _oldPriceRoot = null!;

    [Authored]
    private Text _oldPriceLabel = null!;

    [Authored]
    private Text _title = null!;

    [Authored]
    private Text _description = null!;

    [Authored]
    private Text _saleTimer = null!;

    [Authored]
    private KitBundleView _kitBundleView = null!;

    [Authored]
    private KitWeaponView _weaponView = null!;

    [Authored]
    private UiRect[] _flipableElements = [];

    private OffersConfig.Offer? _offer;
    private OffersConfig.Offer.Context? _context;
    private KitData? _rewardKit;
    private Action? _done;

    private bool IsTimed => _offer is { type: not OffersConfig.Offer.Type.Default };

    /// <param name="done">Called when the offer was bought, declined or has expired.</param>
    public void Init(OffersConfig.Offer offer, OffersConfig.Offer.Context? context, Action done)
    {
        (_offer, _context, _done) = (offer, context, done);
        _rewardKit = KitsConfig.Instance.GetKit(offer.rewardKitId);
        new FlipElements(_flipableElements).FlipAnchors(
            TextsManager.CurrentLanguage == TextsManager.Language.Arabic
        );
        if (_rewardKit is not { } kit)
            return;
        string basePrice = kit.GetBasePriceString(),
            salePrice = kit.GetSalePriceString();
        int percent = kit.GetSalePercent();
        bool isLower = kit.OnSale && percent > 0 && salePrice != "",
            isWeapon = kit.visualType == KitData.VisualType.Weapon,
            isForShards = kit.visualType == KitData.VisualType.HeroUpgradeShards;
        _description.Value = TextsManager.GetText(offer.description);
        _description.IsEnabled = !isWeapon;
        _buyButtonLabel.Value =
            IsTimed && kit.IsGroupKit
                ? TextsManager.GetText("dialog_message_buy_in_shop")
                : $"{TextsManager.GetText("dialog_message_buy_for")} {(isLower ? salePrice : basePrice)}";
        _oldPriceRoot.IsActive = isLower;
        _oldPriceLabel.Value = isLower ? basePrice : "";
        _saleTimer.IsEnabled = IsTimed && kit.Timer > 0;
        SetTitle(
            isWeapon ? NameWeapon(kit) : TextsManager.GetText(kit.name),
            isForShards ? kit.OnSale
                : isWeapon ? kit.OnSale && percent > 0
                : isLower,
            isWeapon ? kit.profitMult : percent
        );
        _weaponView.Object.IsActive = isWeapon;
        _kitBundleView.Object.IsActive = !isWeapon && kit.visualType != KitData.VisualType.None;
        if (isWeapon)
            _weaponView.SetData(kit);
        else if (_kitBundleView.Object.IsActive)
            _kitBundleView.SetData(kit, UIManager.Instance.CharacterRenderer2, !isForShards);
    }

    private void SetTitle(string title, bool showProfit, int profit)
    {
        UIConfig config = UIConfig.Instance;
        string suffix = showProfit
            ? $"<color={config.RedColorHex}> {TextsManager.GetTextFormat("offer_profit_value", profit)}</color>"
            : "";
        _title.Value = $"<color={config.WhiteColorHex}>{title}</color>{suffix}";
    }

    private static string NameWeapon(KitData kit)
    {
        UIConfig config = UIConfig.Instance;
        if (GameDataConfig.Instance.GetWeapon(kit.weaponId) is not { } weapon)
            return "";
        string color = weapon.isPremium ? config.GoldColorHex : config.WhiteColorHex,
            name =
                $"{TextsManager.GetText(weapon.firstName)} <color={color}>{TextsManager.GetText(weapon.lastName)}</color>";
        return GameDataConfig.Instance.GetWeaponSkin(kit.weaponSkinId) is { } skin
            ? $"{name}<color={UIConfig.GetHexColor(config.GetRarityColorSet(skin.rarity).color)}> {TextsManager.GetText(skin.name)}</color>"
            : name;
    }

    protected override void OnFrame()
    {
        if (_offer == null || _rewardKit == null)
            return;
        if (_kitBundleView.Object.IsActive)
            _kitBundleView.OnUpdate();
        if (!IsTimed)
            return;
        int left = _rewardKit.Timer;
        _saleTimer.Value = TimeFormatter.Format(left);
        if (left == 0)
            Decline(false);
    }

    [CalledByContent]
    private void OnDeclineButtonClick() => Decline(true);

    /// <param name="addOffer">The offer may be recommended again.</param>
    private void Decline(bool addOffer)
    {
        if (_offer is not { } offer || UIManager.Instance.IsBusy)
            return;
        AnalyticsManager.Instance.OfferClick(offer, _context, false);
        if (_rewardKit != null && addOffer)
        {
            RecommendationsConfig.Instance.AddOfferToRecommnedationList(offer.id);
            if (IsTimed)
                Account.ForceOnChangedFromOfferView();
        }
        _offer = null;
        _done?.Invoke();
    }

    [CalledByContent]
    private void OnBuyButtonClick()
    {
        if (_offer is not { } offer || _rewardKit is not { } kit || UIManager.Instance.IsBusy)
            return;
        if (IsTimed && kit.IsGroupKit)
        {
            // The shop opens below the popup.
            _done?.Invoke();
            UIManager.Instance.ActivateKitScreen(ShardsTab, kit.id.value, false);
            return;
        }
        KitsScreenTab.TryToBuyKit(kit, UIConfig.Instance.GetRarityColorSet(kit.rarity).color, true, _done);
        AnalyticsManager.Instance.OfferClick(offer, _context, true);
    }

    /// <summary>Called after the popup was hidden.</summary>
    public void OnHided()
    {
        _offer = null;
        _weaponView.Release();
        _kitBundleView.Disable();
    }
}

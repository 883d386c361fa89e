using static Game.UI.UpgradeRecommendationLogic;

namespace Game.UI;

/// <summary>Shows free coins to new players, and later kits and offers they can afford.</summary>
public sealed class OffersBanner : RotatingBanner
{
    [Authored]
    private Text _caption = null!;

    [Authored]
    private Image _border = null!;

    [Authored]
    private SceneObject _defaultViewRoot = null!;

    [Authored]
    private SceneObject _supplyDropRoot = null!;

    [Authored]
    private Text _supplyDropUpperText = null!;

    [Authored]
    private Text _supplyDropLowerText = null!;

    [Authored]
    private SceneObject _supplyDropFX = null!;

    [Authored]
    private Text _descriptionLabel = null!;

    [Authored]
    private Text _priceLabel = null!;

    [Authored]
    private Text _salePrice = null!;

    [Authored]
    private Text _saleText = null!;

    [Authored]
    private Text _saleTimer = null!;

    [Authored]
    private KitBundleView _kitBundleView = null!;

    [Authored]
    private Picture _weaponView = null!;

    [Authored]
    private Image _weaponClassImage = null!;

    /// <summary>Background of the price; the banner's light has the same colour.</summary>
    [Authored]
    private Image _subholderImage = null!;

    /// <summary>Shows "buy" if there is no discount.</summary>
    [Authored]
    private Text _readyToLabel = null!;

    [Authored]
    private Color _saleColor = Color.White;

    [Authored]
    private Color _readyToColor = Color.White;

    [Authored]
    private Color _borderDefaultColor = Color.White;

    /// <summary>Skips the free coins.</summary>
    [Authored]
    private bool _test;

    private UpgradeRecommendationLogic? _logic;
    private Recommendation? _recommendation;
    private KitData? _recommendationKit;
    private ModelThumbnail? _weapon;
    private bool _supplyDropReadyOld;

    protected override float ShowTime => RecommendationsConfig.Instance.recommendationShowTimeout;
    protected override bool ShowsTheOnlyOne => _recommendation != null && _logic!.RecommendationsCount == 1;

    private bool IsPeriodicReward =>
        !_test
        && Account.Instance.ClaimedPeriodicRewards
            < PlayerProgressionConfig.Instance.PeriodicReward.startScreenButtonPeriods;

    public void Init() => _logic = new(Filter.ShopAndOffers);

    protected override void OnDestroyed()
    {
        _logic?.Dispose();
        _weapon?.Release();
    }

    public override void Disable()
    {
        base.Disable();
        _recommendation = null;
        ReleasePictures();
    }

    protected override void Refresh(bool immediately)
    {
        if (IsPeriodicReward)
        {
            UpdatePeriodicReward(immediately);
            return;
        }
        _logic!.OnAccountChange();
        if (!KitsScreenTab.ShouldShowKit(GetKitFromRecommendation(_recommendation), false))
            ShowNext(immediately);
    }

    public override Color GetBannerColor() =>
        (IsPeriodicReward ? _border : _subholderImage).Color.WithAlpha(_canvasGroup.Alpha);

    private static KitData? GetKitFromRecommendation(Recommendation? one) =>
        one switch
        {
            KitRecommendation kit => KitsConfig.Instance.GetKit(kit.kitId),
            OfferRecommendation offer when OffersConfig.Instance.GetOffer(offer.offerId) is { } found =>
                KitsConfig.Instance.GetKit(found.rewardKitId),
            _ => null,
        };

    protected override void Advance()
    {
        if (IsPeriodicReward)
        {
            PeriodicRewardTimer.PeriodicRewardState state = PeriodicRewardTimer.UpdateTimer();
            if (state.isReady != _supplyDropReadyOld)
                UpdatePeriodicReward(false);
            else if (!state.isReady)
                _supplyDropLowerText.Value = state.timerValue;
            return;
        }
        if (_recommendationKit is { Timer: > 0 and var left })
            _saleTimer.Value = TimeFormatter.Format(left);
        base.Advance();
    }

    private void ReleasePictures()
    {
        _kitBundleView.Disable();
        _weapon?.Release();
    }

    private void UpdatePeriodicReward(bool immediately)
    {
        PeriodicRewardTimer.PeriodicRewardState state = PeriodicRewardTimer.UpdateTimer();
        _supplyDropReadyOld = state.isReady;
        ReleasePictures();
        _defaultViewRoot.IsActive = false;
        _supplyDropRoot.IsActive = true;
        _supplyDropFX.IsActive = state.isReady;
        _border.Color = UIConfig.Instance.clubPassColor;
        _caption.Value = TextsManager.GetText("periodic_reward_label");
        string amount = UIConfig.FormatSoftCurrency(
            PlayerProgressionConfig.Instance.GetNextPeriodicReward(Account.Instance)
        );
        _supplyDropUpperText.Value = state.isReady
            ? $"{TextsManager.GetText("periodic_reward_tap_to_claim")}\n<b>{TextsManager.GetText("periodic_reward_card_claim")}</b>"
            : TextsManager.GetTextFormat("periodic_reward_will_available_in", amount);
        _supplyDropLowerText.Value = state.isReady ? amount : state.timerValue;
        _canvasGroup.SetActive(true, immediately);
    }

    protected override bool DrawNext()
    {
        _recommendation = _logic!.PeakAnother(_recommendation);
        _recommendationKit = GetKitFromRecommendation(_recommendation);
        if (_recommendationKit == null)
            return false;
        Show(_recommendationKit);
        return true;
    }

    private void Show(KitData kit)
    {
        ReleasePictures();
        _defaultViewRoot.IsActive = true;
        _supplyDropRoot.IsActive = false;
        _border.Color = _borderDefaultColor;
        int percent = kit.GetSalePercent();
        bool isLower = kit.OnSale && percent > 0;
        _caption.Value = TextsManager.GetText(kit.name);
        OffersConfig.Offer? offer = OffersConfig.Instance.GetOffer(kit.id);
        _descriptionLabel.Value = TextsManager.GetText(
            offer?.recommendationDescription ?? kit.recommendationDescription
        );
        _salePrice.Value = isLower ? kit.GetSalePriceString() : kit.GetBasePriceString();
        _priceLabel.Object.IsActive = isLower;
        _saleText.IsEnabled = isLower && (offer == null || kit.type != KitData.Type.Event);
        _priceLabel.Value = kit.GetBasePriceString();
        _saleText.Value = TextsManager.GetTextFormat(
            offer != null ? "offer_profit_value" : "recommedation_banner_label_profit",
            percent
        );
        _saleTimer.IsEnabled = kit.Timer > 0;
        _subholderImage.Color = isLower ? _saleColor : _readyToColor;
        _readyToLabel.IsEnabled = !isLower;
        _readyToLabel.Value = TextsManager.GetText("recommendation_banner_buy");
        WeaponData? weapon =
            kit.visualType == KitData.VisualType.Weapon
                ? GameDataConfig.Instance.GetWeapon(kit.weaponId)
                : null;
        _kitBundleView.Object.IsActive = weapon == null;
        UiElements.Show(
            _weaponClassImage,
            weapon == null ? null : UIConfig.Instance.GetWeaponHUDImages(weapon.classType)?.battleLogSprite
        );
        if (weapon == null)
            _kitBundleView.SetData(kit, UIManager.Instance.CharacterRenderer1, false);
        else
            (_weapon ??= new(_weaponView)).ShowItem(weapon.geometryId, kit.weaponSkinId);
    }

    /// <summary>The tab of the shop that lists the kit.</summary>
    private static KitsScreenTab.Type GetShopTab(KitRecommendation.Type type) =>
        type switch
        {
            KitRecommendation.Type.Hard => KitsScreenTab.Type.HardCurrency,
            KitRecommendation.Type.Soft => KitsScreenTab.Type.SoftCurrency,
            KitRecommendation.Type.Event => KitsScreenTab.Type.EventKits,
            _ => KitsScreenTab.Type.Sales,
        };

    [CalledByContent]
    private void OnClick()
    {
        UIManager screens = UIManager.Instance;
        if (IsPeriodicReward)
        {
            screens.ActivateKitScreen(0, -100, true);
            return;
        }
        if (_recommendation is not { } shown)
            return;
        switch (shown)
        {
            case KitRecommendation kit:
                Report("kit", kit.kitId.value);
                screens.ActivateKitScreen((int)GetShopTab(kit.type), kit.kitId.value, true);
                break;
            case OfferRecommendation offer:
                Report("offer", offer.offerId);
                OffersConfig.Instance.ShowOffer(offer.offerId);
                RecommendationsConfig.Instance.RemoveOfferFromRecommnedationList(offer.offerId);
                break;
        }

        void Report(string type, int id) =>
            AnalyticsManager.Instance.RecommendationClickEvent(type, shown.PriceType, (uint)shown.Price, id);
    }
}

namespace Game.UI;

/// <summary>A card of the legacy shop: a kit, the free coins, or a reward for watching a video.</summary>
public sealed class KitScrollItemView : LegacyRow<KitScrollItemView.ItemData>
{
    public sealed class ItemData
    {
        public enum ItemType
        {
            Kit,
            PeriodicReward,
            AdsReward,
        }

        public ItemType type;

        /// <summary>Null for the free coins.</summary>
        public KitData? kitData;
    }

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private SceneObject _kitContent = null!;

    [Authored]
    private SceneObject _periodicRewardContent = null!;

    [Authored]
    private SceneObject _adsRewardContent = null!;

    [Authored]
    private Text _descriptionLabel = null!;

    [Authored]
    private SceneObject _priceGroup = null!;

    [Authored]
    private Text _priceLabel = null!;

    [Authored]
    private SceneObject _oldPriceRoot = null!;

    [Authored]
    private Text _oldPriceLabel = null!;

    [Authored]
    private Text _discountLabel = null!;

    [Authored]
    private Text _saleTimerLabel = null!;

    [Authored]
    private Text _profitLabel = null!;

    [Authored]
    private KitWeaponView _weaponView = null!;

    [Authored]
    private KitBundleView _kitBundleView = null!;

    [Authored]
    private SceneObject _alert = null!;

    [Authored]
    private SceneObject _recommendationEffect = null!;

    [Authored]
    private Text _periodicRewardDescription = null!;

    [Authored]
    private Text _periodicRewardTimer = null!;

    [Authored]
    private SceneObject _claimObject = null!;

    [Authored]
    private SceneObject _heroShardsGroup = null!;

    [Authored]
    private Text _gearsLabel = null!;

    [Authored]
    private Text _levelLabel = null!;

    [Authored]
    private Text _adsRewardDescription = null!;

    private KitData? _kitData;
    private bool _isAlertEnabled;

    protected override void Fill(ItemData data)
    {
        ReleasePictures();
        _kitData = data.kitData;
        _isAlertEnabled = false;
        _kitContent.IsActive = data.type == ItemData.ItemType.Kit;
        _periodicRewardContent.IsActive = data.type == ItemData.ItemType.PeriodicReward;
        _adsRewardContent.IsActive = data.type == ItemData.ItemType.AdsReward;
        _recommendationEffect.IsActive = false;
        switch (data.type)
        {
            case ItemData.ItemType.Kit:
                UpdateKitView();
                break;
            case ItemData.ItemType.PeriodicReward:
                _nameLabel.Value = TextsManager.GetText("periodic_reward_label");
                UpdatePeriodicRewardState();
                break;
            case ItemData.ItemType.AdsReward:
                _nameLabel.Value = TextsManager.GetText(_kitData?.name ?? "");
                UpdateAdsRewardData();
                break;
        }
    }

    private void ReleasePictures()
    {
        _weaponView.Release();
        _weaponView.Object.IsActive = false;
        _kitBundleView.Disable();
        _kitBundleView.Object.IsActive = false;
    }

    private void UpdateKitView()
    {
        if (_kitData is not { } kit || !CanvasEnabled)
            return;
        ReleasePictures();
        int discount = kit.GetSalePercent();
        bool isLower = kit.OnSale && discount > 0,
            isForShards = KitBundleView.IsForOneHero(kit),
            isCurrency = kit.visualType == KitData.VisualType.CurrencyKit;
        _nameLabel.Value = TextsManager.GetText(kit.name);
        _descriptionLabel.Value = TextsManager.GetText(kit.description);
        _descriptionLabel.Style = isCurrency ? "Heading" : "Body";
        _descriptionLabel.Align = isCurrency ? Align.UpperCenter : Align.UpperLeft;
        _priceGroup.IsActive = !kit.IsGroupKit && !isForShards;
        _priceLabel.Value = isLower ? kit.GetSalePriceString() : kit.GetBasePriceString();
        _oldPriceRoot.IsActive = isLower;
        _oldPriceLabel.Value = kit.GetBasePriceString();
        _discountLabel.Value = $"-{discount}%.";
        _profitLabel.Value = TextsManager.GetTextFormat("kit_profit_value", discount);
        _profitLabel.IsEnabled = isLower && isForShards;
        _heroShardsGroup.IsActive = isForShards;
        if (isForShards)
            ShowShards(kit);
        if (kit.visualType == KitData.VisualType.Weapon)
        {
            _weaponView.Object.IsActive = true;
            _weaponView.SetData(kit);
        }
        else if (kit.visualType != KitData.VisualType.None)
        {
            _kitBundleView.Object.IsActive = true;
            _kitBundleView.SetData(kit, UIManager.Instance.CharacterRenderer1, false);
        }
    }

    private void ShowShards(KitData kit)
    {
        _isAlertEnabled = Account.Instance.IsFirstUnlockedHero(kit.heroId);
        if (GameDataConfig.Instance.GetHero(kit.heroId) is not { } hero)
            return;
        UIConfig config = UIConfig.Instance;
        int level = Account.Instance.GetHeroLevel(hero.id);
        string color = UIConfig.GetHexColor(config.GetRarityColorSet(kit.rarity).color);
        // At the highest level no more shards are needed.
        string gears =
            level < hero.upgrades.Length
                ? $"{Account.Instance.GetHeroShards(hero.id)} / {UI2.Upgrades.Next(hero, level).requiredShards} <color={color}>{config.gearCurrencySign}</color>"
                : "";
        _gearsLabel.Value =
            level > 0 && gears != ""
                ? $"<color={config.GoldColorHex}>{config.upgradeSign}</color> {gears}"
                : gears;
        _levelLabel.Value = $"{level} / {hero.upgrades.Length}";
    }

    private void UpdatePeriodicRewardState()
    {
        PeriodicRewardTimer.PeriodicRewardState state = PeriodicRewardTimer.UpdateTimer();
        _isAlertEnabled = state.isReady;
        _claimObject.IsActive = state.isReady;
        _periodicRewardDescription.IsEnabled = _periodicRewardTimer.IsEnabled = !state.isReady;
        _recommendationEffect.IsActive = state.isReady && IsVisible;
        if (state.isReady || _periodicRewardTimer.Value == state.timerValue)
            return;
        _periodicRewardTimer.Value = state.timerValue;
        _periodicRewardDescription.Value = TextsManager.GetTextFormat(
            "periodic_reward_will_available_in",
            UIConfig.FormatSoftCurrency(
                PlayerProgressionConfig.Instance.GetNextPeriodicReward(Account.Instance)
            )
        );
    }

    private void UpdateAdsRewardData()
    {
        if (_kitData is not { } kit)
            return;
        _isAlertEnabled = kit.HasNewData();
        string about = TextsManager.GetText(Clan.IsEmpty ? kit.description : kit.descriptionForClanMembers);
        if (_adsRewardDescription.Value != about)
            _adsRewardDescription.Value = about;
    }

    public override void UpdateView()
    {
        base.UpdateView();
        if (Data is not ItemData data)
            return;
        switch (data.type)
        {
            case ItemData.ItemType.AdsReward:
                UpdateAdsRewardData();
                break;
            case ItemData.ItemType.PeriodicReward:
                UpdatePeriodicRewardState();
                break;
            case ItemData.ItemType.Kit when _kitData is { } kit:
                _recommendationEffect.IsActive = kit.isRecommendation && IsVisible;
                int left = kit.Timer;
                _saleTimerLabel.IsEnabled = left > 0;
                if (left > 0)
                    _saleTimerLabel.Value = TimeFormatter.Format(left);
                break;
        }
        _alert.IsActive = _isAlertEnabled && IsVisible;
    }

    protected override void OnCanvasEnabled()
    {
        base.OnCanvasEnabled();
        if (Data is ItemData { type: ItemData.ItemType.Kit })
            UpdateKitView();
    }

    protected override void OnCanvasDisabled()
    {
        base.OnCanvasDisabled();
        ReleasePictures();
    }
}

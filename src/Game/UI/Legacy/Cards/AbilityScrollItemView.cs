using Game.Meta;
using Game.UI2;

namespace Game.UI;

/// <summary>An ability in a list. It is bought here; whoever owns it opens it.</summary>
public sealed class AbilityScrollItemView : InfiniteScrollItemView
{
    public struct UpgradeDescription
    {
        public Text description;
        public Text value;
    }

    [Authored]
    private Button _button = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Color _activeFirstNameColor = Color.White;

    [Authored]
    private Color _inactiveFirstNameColor = Color.White;

    [Authored]
    private Text _upgradeNameLabel = null!;

    [Authored]
    private Picture _abilityView = null!;

    [Authored]
    private Text _descriptionLabel = null!;

    [Authored]
    private UpgradeDescription[] _upgradesDescriptions = [];

    [Authored]
    private Text _unlockLabel = null!;

    [Authored]
    private Canvas? _alert;

    [Authored]
    private Text _summuryAbilityLabel = null!;

    [Authored]
    private SceneObject _priceGroup = null!;

    [Authored]
    private Text _priceLabel = null!;

    // How bright it is while it isn't there: with the level for it missing, and else.
    [Authored]
    private float _unlockedDependencySaturate = 0.3f;

    [Authored]
    private float _lockedDependencySaturate = 0.6f;

    [Authored]
    private Image? _lockedDependencyGlow;

    [Authored]
    private SceneObject? _lockedEffect;

    [Authored]
    private SceneObject? _unlockEffect;

    [Authored]
    private SceneObject? _upgradeEffect;

    [Authored]
    private SceneObject? _recommendationEffect;

    [Authored]
    private AudioClipPlayer? _unlockAudioPlayer;

    private LentPicture _preview = null!;
    private AbilityData? _data;
    private bool _levelDependency;
    private bool _isLockedEffectEnabled;
    private bool _isAlertEnabled;
    private bool _isBusy;

    private AbilityData.AccountData Owned => _data!.accountData ??= new(_data);
    private PriceType Currency => CardPurchase.GetPriceType(_data!.softPrice);
    private int Price => Currency == PriceType.Soft ? _data!.softPrice : _data!.hardPrice;
    public override bool IsBusy => _isBusy || base.IsBusy;

    public override object? Data
    {
        get => base.Data;
        set
        {
            base.Data = value;
            if (value is AbilityData ability)
                OnDataSet(ability);
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        _preview = new(_abilityView);
        _button.Clicked.Add(OnClick);
    }

    protected override void OnDisabled()
    {
        // What would clear it ends with the card.
        _isBusy = false;
        Part.Show(_upgradeEffect, false);
    }

    protected override void OnDestroyed() => _preview?.Release();

    private void OnDataSet(AbilityData ability)
    {
        _data = ability;
        AbilityData.AccountData owned = Owned;
        _levelDependency = !owned.isUnlocked && Account.Instance.AccountLevel < ability.minPlayerLevel;
        _isLockedEffectEnabled = _priceGroup.IsActive =
            _showVisualElements && !owned.isUnlocked && !_levelDependency;
        _isAlertEnabled = owned.isNew;
        if (!owned.isUnlocked)
            _priceLabel.Value = CardPurchase.Format(Currency, Price);
        _unlockLabel.Value = _levelDependency
            ? TextsManager.GetTextFormat(
                "dialogmessage_message23",
                ability.minPlayerLevel,
                UIConfig.Instance.GoldColorHex
            )
            : "";
        _unlockLabel.IsEnabled = _levelDependency;
        if (_lockedDependencyGlow.Exists())
            _lockedDependencyGlow.IsEnabled = _levelDependency;
        _nameLabel.Value = ability.name;
        _nameLabel.Color = _levelDependency ? _inactiveFirstNameColor : _activeFirstNameColor;
        _descriptionLabel.Value = AbilityItem.Describe(ability, 0);
        _descriptionLabel.IsEnabled = !_levelDependency;
        _upgradeNameLabel.IsEnabled = owned.isUnlocked;
        _summuryAbilityLabel.IsEnabled =
            ability.showUpgradeCounter && owned.isUnlocked && !ability.isHeroAbility;
        _summuryAbilityLabel.Value =
            $"{owned.summaryLevel} / {ability.upgrades.Sum(upgrade => upgrade.levels.Length)}";
        _abilityView.Color = _levelDependency ? Color.Black : Color.White;
        if (CanvasEnabled && owned.wasUpgraded)
            Part.Restart(_upgradeEffect);
        for (int i = 0; i < _upgradesDescriptions.Length; i++)
        {
            UpgradeDescription line = _upgradesDescriptions[i];
            line.description.IsEnabled = line.value.IsEnabled = i < ability.upgrades.Length;
            line.description.Value = TextsManager.GetText(ability.upgrades.ElementAtOrDefault(i)?.name) ?? "";
            line.value.Value = "";
        }
        ItemDrivenSaturate(
            owned.isUnlocked || !_showVisualElements ? 1
            : _levelDependency ? _unlockedDependencySaturate
            : _lockedDependencySaturate
        );
        UpdateAbilityView();
    }

    private void UpdateAbilityView()
    {
        if (_data != null && CanvasEnabled)
            _preview.ShowAbility(_data);
    }

    protected override void OnCanvasEnabled() => UpdateAbilityView();

    protected override void OnCanvasDisabled()
    {
        _preview.Release();
        Part.Show(_upgradeEffect, false);
    }

    public override void DisableInteractiveElements()
    {
        base.DisableInteractiveElements();
        _button.IsInteractable = false;
    }

    public override void SetVisualElementsActive(bool enable)
    {
        base.SetVisualElementsActive(enable);
        _priceGroup.IsActive = enable;
    }

    public override void UpdateView()
    {
        base.UpdateView();
        if (_alert.Exists())
            _alert.IsEnabled = _isAlertEnabled && IsVisible;
        Part.Show(_lockedEffect, _isLockedEffectEnabled && IsVisible);
        Part.Show(_recommendationEffect, _data is { isRecommendation: true } && IsVisible);
    }

    private void OnClick()
    {
        if (_data is not { } ability || UIManager.Instance.IsBusy)
            return;
        if (!Owned.isUnlocked)
            CardPurchase.Begin(ability.name, ability.minPlayerLevel, _levelDependency, TryToBuy);
        else if (HasClickHandler)
        {
            Account.Instance.SetAbilityIsNotNew(ability.id);
            RaiseClick();
        }
    }

    private void TryToBuy()
    {
        AbilityData ability = _data!;
        var (currency, price) = (Currency, Price);
        CardPurchase.Ask(ability.name, currency, price, false, ability.id, () =>
            Buy(ability, currency, price)
        );
    }

    private void Buy(AbilityData ability, PriceType currency, int price)
    {
        UIManager.Instance.ShowPerformingOperationMessage();
        Account.Instance.BuyAbility(
            ability.id,
            currency,
            price,
            () =>
            {
                UIManager.Instance.HideDialogMessage();
                AnalyticsManager.Instance.BuyAbility(ability.id, currency, price, ability.isRecommendation);
                ability.isRecommendation = false;
                if (this.Exists() && Object.IsActiveInTree)
                    Run(OnSuccessfullBuy(ability));
            },
            result => CardPurchase.TellFailure(result, ability.name, false, ability.id),
            ability.isRecommendation
        );
    }

    private IEnumerator<Wait> OnSuccessfullBuy(AbilityData ability)
    {
        Part.Restart(_unlockEffect);
        _unlockAudioPlayer.OrNull()?.Play();
        RaiseClick();
        UIManager.Instance.ShowEquipNowMessage(
            new() { equipmentType = EquipNowMessage.EquipmentType.Ability, abilityId = ability.id }
        );
        _isBusy = true;
        yield return Wait.Seconds(1);
        _isBusy = false;
    }
}

/*
 * Draws an ability card and handles its purchase. Fill works out from ownership and player level
 * whether the card is owned, for sale or blocked by level, and keeps the result in fields;
 * UpdateView combines those with visibility to switch the effects. A click on an owned ability is
 * passed to the click handler, while one on a locked ability runs through CardPurchase.Begin,
 * TryToBuy, the confirmation and Buy.
 */
using Game.UI2;

namespace Game.UI;

/// <summary>An ability in a list. A click buys it, or opens it if the player owns it.</summary>
public sealed class AbilityScrollItemView : ItemCard<AbilityData>
{
    /// <summary>
    /// A struct, but its fields are references, so changes made through a copy in a loop still
    /// reach the labels on screen.
    /// </summary>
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
    private Text _descriptionLabel = null!;

    [Authored]
    private UpgradeDescription[] _upgradesDescriptions = [];

    [Authored]
    private Text _unlockLabel = null!;

    [Authored]
    private Text _summuryAbilityLabel = null!;

    [Authored]
    private SceneObject _priceGroup = null!;

    [Authored]
    private Text _priceLabel = null!;

    // Saturation of a locked ability: below the required player level, and otherwise.
    [Authored]
    private float _unlockedDependencySaturate = 0.3f;

    [Authored]
    private float _lockedDependencySaturate = 0.6f;

    [Authored]
    private Image? _lockedDependencyGlow;

    [Authored]
    private SceneObject? _upgradeEffect;

    [Authored]
    private SceneObject? _recommendationEffect;

    /// <summary>
    /// True while the ability is locked and the player is below its minimum level. For a minimum of
    /// 5, level 4 gives true and level 5 gives false; an owned ability gives false at any level.
    /// </summary>
    private bool _levelDependency;
    private bool _isLockedEffectEnabled;
    private bool _isAlertEnabled;

    /// <summary>
    /// Created on first use and stored on the ability itself. Needs a non-null Item, as do Currency
    /// and Price.
    /// </summary>
    private AbilityData.AccountData Owned => Item!.accountData ??= new(Item);
    private PriceType Currency => CardPurchase.GetPriceType(Item!.softPrice);
    private int Price => Currency == PriceType.Soft ? Item!.softPrice : Item!.hardPrice;

    protected override void OnWake()
    {
        base.OnWake();
        _button.Clicked.Add(OnClick);
    }

    protected override void OnDisabled() => UiElements.Show(_upgradeEffect, false);

    protected override void Fill(AbilityData ability)
    {
        AbilityData.AccountData owned = Owned;
        _levelDependency = !owned.isUnlocked && Account.Instance.AccountLevel < ability.minPlayerLevel;
        // The price and the locked effect go together: both are meant for an ability that the
        // player's level already allows but that isn't owned.
        _isLockedEffectEnabled = _priceGroup.IsActive =
            _showVisualElements && !owned.isUnlocked && !_levelDependency;
        _isAlertEnabled = owned.isNew;
        _priceLabel.Value = CardPurchase.Format(Currency, Price);
        _nameLabel.Value = ability.name;
        _descriptionLabel.Value = AbilityItem.Describe(ability, 0);
        // Reads _levelDependency, so it has to come after the assignment above.
        ShowLevelDependency(ability.minPlayerLevel);
        ShowUpgrades(ability, owned);
        if (CanvasEnabled && owned.wasUpgraded)
            UiElements.Restart(_upgradeEffect);
        ItemDrivenSaturate(
            owned.isUnlocked || !_showVisualElements ? 1
            : _levelDependency ? _unlockedDependencySaturate
            : _lockedDependencySaturate
        );
        UpdatePicture();
    }

    /// <summary>
    /// While the level is too low, the required level replaces the description and the picture is
    /// tinted black.
    /// </summary>
    private void ShowLevelDependency(int level)
    {
        _unlockLabel.Value = CardPurchase.FromLevel(level);
        _unlockLabel.IsEnabled = _levelDependency;
        _lockedDependencyGlow.OrNull()?.IsEnabled = _levelDependency;
        _descriptionLabel.IsEnabled = !_levelDependency;
        _nameLabel.Color = _levelDependency ? _inactiveFirstNameColor : _activeFirstNameColor;
        _view.Color = _levelDependency ? Color.Black : Color.White;
    }

    private void ShowUpgrades(AbilityData ability, AbilityData.AccountData owned)
    {
        _upgradeNameLabel.IsEnabled = owned.isUnlocked;
        _summuryAbilityLabel.IsEnabled =
            ability.showUpgradeCounter && owned.isUnlocked && !ability.isHeroAbility;
        // Levels reached out of the levels of all upgrades together: with three upgrades of 5
        // levels and a summary level of 4, the label reads 4 / 15.
        _summuryAbilityLabel.Value =
            $"{owned.summaryLevel} / {ability.upgrades.Sum(upgrade => upgrade.levels.Length)}";
        // The number of lines is fixed by the content. With 4 lines and 2 upgrades, the last two
        // are hidden and emptied; upgrades beyond the last line aren't listed.
        foreach ((int i, UpgradeDescription line) in _upgradesDescriptions.Index())
        {
            line.description.IsEnabled = line.value.IsEnabled = i < ability.upgrades.Length;
            line.description.Value = TextsManager.GetText(ability.upgrades.ElementAtOrDefault(i)?.name ?? "");
            line.value.Value = "";
        }
    }

    private protected override void ShowPicture(ModelThumbnail picture, AbilityData ability) =>
        picture.ShowAbility(ability);

    protected override void OnCanvasDisabled()
    {
        base.OnCanvasDisabled();
        UiElements.Show(_upgradeEffect, false);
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
        // Uses the flags kept by Fill, so a change of visibility can be applied without filling
        // the card again.
        _alert.IsEnabled = _isAlertEnabled && IsVisible;
        UiElements.Show(_lockedEffect, _isLockedEffectEnabled && IsVisible);
        UiElements.Show(_recommendationEffect, Item is { isRecommendation: true } && IsVisible);
    }

    public override void OnClick()
    {
        // Clicks are ignored on an empty card and while the interface is busy.
        if (Item is not { } ability || UIManager.Instance.IsBusy)
            return;
        if (!Owned.isUnlocked)
            CardPurchase.Begin(ability.name, ability.minPlayerLevel, _levelDependency, TryToBuy);
        else if (HasClickHandler)
        {
            // The ability loses its new mark only if there is a handler to open it; without one, a
            // click on an owned ability does nothing.
            Account.Instance.SetAbilityIsNotNew(ability.id);
            RaiseClick();
        }
    }

    private void TryToBuy()
    {
        // The ability, currency and price are copied to locals because the confirmation comes
        // later: the purchase then uses what the player was asked about, even if the card has been
        // given another item.
        AbilityData ability = Item!;
        (PriceType currency, int price) = (Currency, Price);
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
                // Has to read the recommendation flag before the next line clears it. After a
                // failed purchase the flag stays as it was.
                AnalyticsManager.Instance.BuyAbility(ability.id, currency, price, ability.isRecommendation);
                ability.isRecommendation = false;
                OnSuccessfullBuy(
                    new() { equipmentType = EquipNowMessage.EquipmentType.Ability, abilityId = ability.id }
                );
            },
            result => CardPurchase.ShowFailure(result, ability.name, false, abilityId: ability.id),
            ability.isRecommendation
        );
    }
}

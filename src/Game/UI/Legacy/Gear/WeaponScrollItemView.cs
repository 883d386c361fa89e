/*
 * Fills a weapon card from the weapon's static data and the account's state of it. Fill works out
 * the dependencies first, then writes the labels, several of which build on them, and starts a
 * fade if the skin has just changed. UpdateView switches the effects on and off from the flags
 * that Fill left. The button handlers use the same flags, together with NextStep and Owned.
 */
namespace Game.UI;

/// <summary>A weapon in a list: its stats, unlock requirements and the price of the next level.</summary>
public sealed partial class WeaponScrollItemView : ItemCard<WeaponData>
{
    public sealed class WeaponNumericalProperty
    {
        public SceneObject root = null!;
        public Text nameLabel = null!;
        public Text valueLabel = null!;
    }

    [Authored]
    private Button _skinsButton = null!;

    [Authored]
    private Button _upgradeButton = null!;

    [Authored]
    private Button _revertUpgradesButton = null!;

    [Authored]
    private Text _nameLabel = null!;

    [Authored]
    private Text _mkLabel = null!;

    /// <summary>Shows the level.</summary>
    [Authored]
    private Text _upgradeNameLabel = null!;

    [Authored]
    private Text _powerNameLabel = null!;

    [Authored]
    private Text _powerValueLabel = null!;

    /// <summary>
    /// Shows the bonus from GetPower, as (+12); hidden when it is 0.
    /// </summary>
    [Authored]
    private Text _upgradeValueLabel = null!;

    [Authored]
    private Image _background = null!;

    /// <summary>Shows the unlock requirement.</summary>
    [Authored]
    private Text _unlockLabel = null!;

    [Authored]
    private CanvasGroup _weaponAlphaGroup = null!;

    // Scale of the weapon's image after its skin has changed.
    [Authored]
    private Curve _weaponViewCurve = Curve.Linear(0, 0, 1, 1);

    [Authored]
    private float _scale = 1.3f;

    [Authored]
    private float _animationTime = 0.3f;

    [Authored]
    private WeaponNumericalProperty[] _properties = [];

    [Authored]
    private Text _skinName = null!;

    [Authored]
    private Image _lock = null!;

    [Authored]
    private Image _lockedDependencyGlow = null!;

    [Authored]
    private Text _extraDescriptionLabel = null!;

    [Authored]
    private SceneObject _upgradeGroupObject = null!;

    [Authored]
    private Text _priceLabel = null!;

    // Saturation of a locked weapon while its requirement is not met, and when it can be bought.
    [Authored]
    private float _lockedDependencySaturate = 0.8f;

    [Authored]
    private float _unlockedDependencySaturate = 0.4f;

    [Authored]
    private SceneObject? _skinChangedEffect;

    [Authored]
    private SceneObject? _buyRecommendationEffect;

    [Authored]
    private SceneObject? _updateRecommendationEffect;

    /// <summary>
    /// Both are set in ShowDependencies and stay as they were until the next Fill, although the
    /// account may change in between.
    /// </summary>
    private bool _unlockDependency;
    private bool _levelDependency;
    private bool _isAlertEnabled;

    private WeaponData Weapon => Item!;
    /// <summary>
    /// Reading this creates and stores account data for a weapon that has none, so later reads
    /// share one object.
    /// </summary>
    private WeaponData.AccountData Owned => Weapon.accountData ??= new(Weapon);

    /// <summary>The purchase or the next upgrade; null at the highest level.</summary>
    private WeaponData.UpgradeData? NextStep => Weapon.upgrades.ElementAtOrDefault(Owned.level);
    private static int PlayerLevel => Account.Instance.AccountLevel;
    private bool IsBlocked => _unlockDependency || _levelDependency;

    protected override void OnWake()
    {
        base.OnWake();
        _skinsButton.Clicked.Add(OnSkinsButtonClick);
        _upgradeButton.Clicked.Add(OnUpgradeButtonClick);
        _revertUpgradesButton.Clicked.Add(OnRevertUpgradesButtonClick);
    }

    /// <summary>
    /// Hidden with the card, so that the effect of an earlier skin change isn't there when the card
    /// returns.
    /// </summary>
    protected override void OnDisabled() => UiElements.Show(_skinChangedEffect, false);

    protected override void Fill(WeaponData weapon)
    {
        WeaponData.AccountData owned = Owned;
        bool isOwned = owned.isUnlocked;
        // Goes first: the power, property and price steps read IsBlocked, which would otherwise
        // still describe the last weapon.
        ShowDependencies(weapon, owned);
        ShowName(weapon, owned.skinId);
        ShowPower(weapon, owned);
        ShowProperties(weapon);
        ShowPrice();
        ItemDrivenSaturate(
            isOwned || weapon.isPremium ? 1
            : IsBlocked ? _unlockedDependencySaturate
            : _lockedDependencySaturate
        );
        // Only owned weapons raise the alert. Clan skins are looked up by weapon class, and only
        // if there is a clan.
        _isAlertEnabled =
            isOwned
            && (
                owned.hasNewSkins
                || owned.isNew
                || !Clan.IsEmpty && Clan.HasNewClanWeaponSkins(weapon.classType)
            );
        // Matches the check in the click handler: from level 2 on there is an upgrade to refund.
        _revertUpgradesButton.Object.IsActive =
            _showVisualElements && isOwned && owned.level > 1 && weapon.upgradeRecycleCompensation > 0;
        if (CanvasEnabled && owned.wasSkinJustChanged)
        {
            // An earlier fade is stopped, as two at once would write the same alpha and scale.
            StopTasks();
            Run(FadeWeaponView());
            UiElements.Restart(_skinChangedEffect);
        }
        UpdatePicture();
    }

    /// <summary>A weapon can require a player level, or one of up to two other weapons.</summary>
    private void ShowDependencies(WeaponData weapon, WeaponData.AccountData owned)
    {
        GameConfig.Weapon? rules = GameConfig.Instance.GetWeapon(weapon.id);
        // Without upgrades the comparison with null is false, so upgrades[0] below is read only if
        // a first step exists.
        _levelDependency =
            !owned.isUnlocked && PlayerLevel < weapon.upgrades.FirstOrDefault()?.minPlayerLevel;
        // Meeting either dependency is enough, so both account flags have to be false to block. A
        // weapon without rules, or with both ids 0, is never blocked by this.
        _unlockDependency =
            rules != null
            && (rules.unlockDependency.value != 0 || rules.additionalUnlockDependency.value != 0)
            && owned
                is { isUnlocked: false, isDependencyUnlocked: false, isAdditionalDependencyUnlocked: false };
        _unlockLabel.IsEnabled = _lock.IsEnabled = _lockedDependencyGlow.IsEnabled = IsBlocked;
        _unlockLabel.Value =
            _levelDependency ? CardPurchase.FromLevel(weapon.upgrades[0].minPlayerLevel)
            : _unlockDependency ? GetUnlockDependencyText(weapon, false)
            : "";
        _view.Color = IsBlocked ? Color.Black : Color.White;
    }

    private void ShowName(WeaponData weapon, WeaponSkinId skinId)
    {
        UIConfig config = UIConfig.Instance;
        _background.Color =
            _nameLabel.Color =
            _mkLabel.Color =
                weapon.isPremium ? config.goldColor : config.whiteColor;
        _nameLabel.Value = TextsManager.GetText(weapon.firstName);
        _mkLabel.Value = TextsManager.GetText(weapon.lastName);
        WeaponSkinData? skin = skinId.value == 0 ? null : GameDataConfig.Instance.GetWeaponSkin(skinId);
        UiElements.WriteSkinName(_skinName, skin?.name, skin?.rarity);
    }

    private void ShowProperties(WeaponData weapon)
    {
        _extraDescriptionLabel.Value = KitWeaponView.Describe(weapon);
        // The card has a fixed set of lines: with 4 lines and 2 properties the last 2 are hidden.
        // A blocked weapon hides all of them.
        foreach ((int i, WeaponNumericalProperty line) in _properties.Index())
        {
            WeaponData.NumericalProperty? property = weapon.numericalProperties.ElementAtOrDefault(i);
            line.root.IsActive = property != null && !IsBlocked;
            line.nameLabel.Value = TextsManager.GetText(property?.name ?? "");
            line.valueLabel.Value = property?.GetValue() ?? "";
        }
    }

    /// <summary>
    /// The level shows for owned and premium weapons. Premium ones count as complete, so a maxLevel
    /// of 10 gives "10 / 10", while others at level 3 of 10 give "3 / 10". Power is hidden only for
    /// a weapon that is blocked and not owned.
    /// </summary>
    private void ShowPower(WeaponData weapon, WeaponData.AccountData owned)
    {
        (int power, int bonus) = KitWeaponView.GetPower(weapon, owned.level);
        bool isComplete = owned.isUnlocked || weapon.isPremium;
        _upgradeNameLabel.IsEnabled = isComplete;
        _upgradeNameLabel.Value = weapon.isPremium
            ? $"{weapon.maxLevel} / {weapon.maxLevel}"
            : $"{owned.level} / {weapon.upgrades.Length}";
        _powerNameLabel.IsEnabled = _powerValueLabel.IsEnabled = owned.isUnlocked || !IsBlocked;
        _powerNameLabel.Value = TextsManager.GetText("weapon_power");
        _powerValueLabel.Value = power.ToString();
        _upgradeValueLabel.IsEnabled = isComplete && bonus != 0;
        _upgradeValueLabel.Value = $"(<color={UIConfig.Instance.GreenColorHex}>+{bonus}</color>)";
    }

    /// <summary>The account sells primary weapons only.</summary>
    private bool IsForSale =>
        NextStep != null
        && !IsBlocked
        && !(Weapon.isPremium && Owned.isUnlocked)
        && GameConfig.Instance.GetPrimaryWeapon(Weapon.id) != null;

    /// <summary>
    /// Shows what the next step costs or, if the player's level is too low for it, the level
    /// needed. At the highest level the old text stays, but the group is hidden then because
    /// IsForSale is false.
    /// </summary>
    private void ShowPrice()
    {
        bool isOwned = Owned.isUnlocked;
        _upgradeButton.IsEnabled = isOwned;
        _upgradeGroupObject.IsActive = _showVisualElements && IsForSale;
        if (NextStep is not { } next)
            return;
        UIConfig config = UIConfig.Instance;
        // If the next step needs level 12 and the player is at 10, the label asks for level 12;
        // from 12 on it shows the price, with the upgrade sign if the weapon is owned.
        bool isTooEarly = PlayerLevel < next.minPlayerLevel;
        string price = isTooEarly
            ? TextsManager.GetTextFormat("unlock_dependency_level", next.minPlayerLevel, config.GoldColorHex)
            : CardPurchase.Format(PriceOf(next).Type, PriceOf(next).Price);
        _priceLabel.Value =
            isOwned && !isTooEarly
                ? $"<color={config.GoldColorHex}>{config.upgradeSign}</color> {price}"
                : price;
    }

    /// <summary>A short text for the card, or a sentence for a dialog.</summary>
    public static string GetUnlockDependencyText(WeaponData weapon, bool popup)
    {
        GameConfig.Weapon? rules = GameConfig.Instance.GetWeapon(weapon.id);
        // Ids of 0 and weapons that aren't found drop out, which leaves 0, 1 or 2 names; the text
        // key follows that count, not the rules.
        WeaponData[] needed =
        [
            .. new[] { rules?.unlockDependency ?? default, rules?.additionalUnlockDependency ?? default }
                .Where(id => id.value != 0)
                .Select(GameDataConfig.Instance.GetWeapon)
                .OfType<WeaponData>(),
        ];
        if (needed.Length == 0)
            return "";
        bool isEither = needed.Length > 1;
        string key = isEither
            ? "gear_screen_weapon_unlock_additional_dependency"
            : "gear_screen_weapon_unlock_dependency";
        // The order must match the placeholders of the texts: color, one or two needed weapons,
        // then for a dialog the weapon itself. With two, last names are added.
        object?[] names =
        [
            UIConfig.Instance.GoldColorHex,
            .. needed.Select(other =>
                TextsManager.GetText(other.firstName)
                + (isEither ? " " + TextsManager.GetText(other.lastName) : "")
            ),
            .. popup ? [TextsManager.GetText(weapon.firstName)] : Array.Empty<string?>(),
        ];
        return TextsManager.GetTextFormat(popup ? key + "_message" : key, names);
    }

    private protected override void ShowPicture(ModelThumbnail picture, WeaponData weapon) =>
        picture.ShowItem(weapon.geometryId, Owned.skinId);

    public override void UpdateView()
    {
        base.UpdateView();
        // Tested first in each condition below, since Weapon and Owned need Data.
        bool isShown = Data != null && IsVisible;
        _alert.IsEnabled = isShown && _isAlertEnabled;
        // This effect marks a weapon that can be bought now: not owned, not blocked and not
        // premium.
        UiElements.Show(_lockedEffect, isShown && !Owned.isUnlocked && !IsBlocked && !Weapon.isPremium);
        UiElements.Show(_buyRecommendationEffect, isShown && Weapon.isRecommendation && Owned.level == 0);
        UiElements.Show(_updateRecommendationEffect, isShown && Weapon.isRecommendation && Owned.level != 0);
    }

    public override void DisableInteractiveElements()
    {
        base.DisableInteractiveElements();
        _skinsButton.IsInteractable = false;
    }

    public override void SetVisualElementsActive(bool enable)
    {
        base.SetVisualElementsActive(enable);
        _upgradeGroupObject.IsActive = _revertUpgradesButton.Object.IsActive = enable;
    }

    private IEnumerator<Wait> FadeWeaponView()
    {
        for (float time = 0; time < _animationTime; )
        {
            // Time is capped at the full length, so the last frame lands exactly on the curve's
            // end. With a linear curve and a _scale of 1.3, halfway gives alpha 0.5 and scale
            // 1.15, and the end gives 1 and 1.
            time = Math.Min(time + Clock.Delta, _animationTime);
            float part = _weaponViewCurve.Evaluate(time / _animationTime);
            float scale = _scale + (1 - _scale) * part;
            _weaponAlphaGroup.Alpha = part;
            _view.Object.LocalScale = new(scale, scale, 1);
            yield return Wait.Frame;
        }
    }
}

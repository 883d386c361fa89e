/*
 * Shows one upgrade of an ability with its progress and next price, and sells the next level. Fill
 * writes the labels from the level that GetLevelData picks. A click goes through
 * CardPurchase.Begin for the level and connection checks, then TryToBuy and CardPurchase.Ask for
 * the confirmation, and last Buy, which sends the request to the account. The bought level is read
 * from the account each time and not stored in the row.
 */
namespace Game.UI;

/// <summary>An upgrade of an ability and the price of its next level.</summary>
public sealed class AbilityUpgradeScrollItemView : LegacyRow<AbilityData.Upgrade>
{
    [Authored]
    private Button _button = null!;

    [Authored]
    private Text _descriptionLabel = null!;

    [Authored]
    private Text _levelDependencyLabel = null!;

    [Authored]
    private Text _upgradeLevelLabel = null!;

    [Authored]
    private Text _softPriceLabel = null!;

    [Authored]
    private Text _hardPriceLabel = null!;

    [Authored]
    private Text _orLabel = null!;

    [Authored]
    private AudioClipPlayer _audioPlayer = null!;

    /// <summary>
    /// Set by Fill and read by OnClick, so a click follows the level check made when the row was
    /// last filled.
    /// </summary>
    private bool _levelDependency;

    private int Level => Account.Instance.GetAbilityUpgradeLevel(Item!.parent, Item.id);
    /// <summary>
    /// An upgrade without levels counts as complete (0 &gt;= 0), which keeps OnClick away from
    /// GetLevelData, where the index would be -1.
    /// </summary>
    private bool IsComplete => Level >= Item!.levels.Length;

    protected override void OnWake()
    {
        base.OnWake();
        _button.Clicked.Add(OnClick);
    }

    /// <summary>The next level, or the last one if all are bought.</summary>
    private AbilityData.Upgrade.Level GetLevelData() => Item!.levels[Math.Min(Level, Item.levels.Length - 1)];

    protected override void Fill(AbilityData.Upgrade upgrade)
    {
        if (upgrade.levels.Length == 0)
            return;
        // With 5 levels and 2 bought this is index 2, the third level. With 5 bought the index is
        // capped at 4, so the last level still supplies the texts.
        AbilityData.Upgrade.Level next = GetLevelData();
        _levelDependency = Account.Instance.AccountLevel < next.minPlayerLevel;
        _descriptionLabel.Value = TextsManager.GetText(upgrade.name);
        _levelDependencyLabel.IsEnabled = _levelDependency;
        _levelDependencyLabel.Value = TextsManager.GetTextFormat(
            "unlock_dependency_level",
            next.minPlayerLevel,
            UIConfig.Instance.GoldColorHex
        );
        _upgradeLevelLabel.Value = $"{Level}/{upgrade.levels.Length}";
        bool canBeUnlocked = !_levelDependency && !IsComplete;
        PriceType type = CardPurchase.GetPriceType(next.softPrice);
        // GetPriceType names a single currency, so at most one price label shows, and none while
        // the player level is too low or the upgrade is complete.
        _softPriceLabel.IsEnabled = canBeUnlocked && type == PriceType.Soft;
        _hardPriceLabel.IsEnabled = canBeUnlocked && type == PriceType.Hard;
        _orLabel.IsEnabled = _softPriceLabel.IsEnabled && _hardPriceLabel.IsEnabled;
        _softPriceLabel.Rect.X = _orLabel.Rect.X = 0;
        _softPriceLabel.Value = UIConfig.FormatSoftCurrency(next.softPrice);
        _hardPriceLabel.Value = UIConfig.FormatHardCurrency(next.hardPrice);
    }

    public override void OnClick()
    {
        if (Item == null || UIManager.Instance.IsBusy || IsComplete)
            return;
        CardPurchase.Begin(Item.name, GetLevelData().minPlayerLevel, _levelDependency, TryToBuy);
    }

    private void TryToBuy()
    {
        AbilityData.Upgrade upgrade = Item!;
        AbilityData.Upgrade.Level next = GetLevelData();
        PriceType type = CardPurchase.GetPriceType(next.softPrice);
        int price = type == PriceType.Soft ? next.softPrice : next.hardPrice,
            level = Level + 1;
        // The upgrade, level, type and price are held in locals, so the player buys exactly what
        // the dialog named, even if Item or Level changes while it is open.
        CardPurchase.Ask(upgrade.name, type, price, true, upgrade.parent, () =>
            Buy(upgrade, level, type, price)
        );
    }

    private void Buy(AbilityData.Upgrade upgrade, int level, PriceType type, int price)
    {
        // Can be null; the request is then sent as not recommended. The recommendation flag is
        // read when the request is made, before the success callback clears it.
        AbilityData? ability = AbilitiesConfig.Instance.GetAbility(upgrade.parent);
        UIManager.Instance.ShowPerformingOperationMessage();
        Account.Instance.UpgradeAbility(
            upgrade.parent,
            upgrade.id,
            level,
            type,
            price,
            () =>
            {
                UIManager.Instance.HideDialogMessage();
                _audioPlayer.OrNull()?.Play();
                if (ability != null)
                    ability.isRecommendation = false;
                AnalyticsManager.Instance.UpgradeAbility(upgrade.parent, upgrade.name, level, type, price);
            },
            result => CardPurchase.ShowFailure(result, upgrade.name, true, abilityId: upgrade.parent),
            ability?.isRecommendation == true
        );
    }
}

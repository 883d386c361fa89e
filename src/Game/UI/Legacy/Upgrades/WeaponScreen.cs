namespace Game.UI2;

/// <summary>
/// The legacy weapon page. Blueprints can be tried out here: they are returned if the player leaves without an
/// upgrade.
/// </summary>
public sealed class WeaponScreen : AbstractScreen2
{
    public sealed class UpgradeButton
    {
        public Button Button = null!;
        public Text Amount = null!;
        public Image Currency = null!;
        public Sprite? Hard;
        public Sprite? Soft;

        public void Toggle(bool isShown) => Button.Object.IsActive = isShown;
    }

    /// <summary>A blueprint that can be used.</summary>
    public sealed class WeaponTech
    {
        public WeaponBlueprintId WeaponBlueprintId;
        public Text Count = null!;
        public Button Upgrade = null!;
        public Text? Name;
    }

    private static WeaponId _weaponId;
    private static string _weaponType = "";

    static WeaponScreen() => App.Resetting += () => (_weaponId, _weaponType) = (default, "");

    /// <summary>Raised when the page opens.</summary>
    public static event Action? ActionUpdateChildCharaters;

    /// <summary>Raised when an upgrade has been bought.</summary>
    public static event Action? RunUpdateAnimation;

    /// <summary>Raised when the player closes the results of the upgrade.</summary>
    public static event Action? ClosedUpdateAnimation;

    /// <summary>Raised when all panels have returned to their positions.</summary>
    public static event Action? UpdateStatsUi;

    [Authored]
    private SceneObject[] _abilityPopups = [];

    [Authored]
    private float _fovMult = 3;

    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    [Authored]
    private Text _screenTitle = null!;

    [Authored]
    private Text _weaponName = null!;

    [Authored]
    private Text _weaponDescription = null!;

    [Authored]
    private Text _weaponCharacteristics = null!;

    [Authored]
    private Text _weaponLevel = null!;

    [Authored]
    private Image _colorNameImage = null!;

    [Authored]
    private Image _weaponLevelBack = null!;

    [Authored]
    private Picture _rawImage = null!;

    [Authored]
    private ShardSlider _shardSlider = null!;

    [Authored]
    private SceneObject _panelProgress = null!;

    [Authored]
    private SceneObject _panelUpdate = null!;

    /// <summary>Shown if there are enough parts but the hero's level is too low.</summary>
    [Authored]
    private SceneObject _warning = null!;

    [Authored]
    private SceneObject _noAbilities = null!;

    [Authored]
    private StatsBlock _stats = null!;

    [Authored]
    private UpgradeButton _upgradeButton = new();

    [Authored]
    private List<WeaponTech> _weaponUpgrades = [];

    [Authored]
    private SceneObject? _backTutorialArrow;

    private readonly List<WeaponBlueprintId> _weaponBlueprintsUsed = [];

    /// <summary>The entrance animation has already played.</summary>
    private bool _blockAnimationScreenUpdate;

    private bool _useBlueprint;

    /// <summary>True from the request until the upgrade animation ends.</summary>
    private bool _useUpgrade;

    private bool _usedUpgrade;

    public static void Open(WeaponId weapon, string title)
    {
        (_weaponId, _weaponType) = (weapon, title);
        GameUI.OpenScreen(UIScreens.WeaponScreen);
    }

    /// <summary>Selects the weapon to show the next time the page opens.</summary>
    internal static void Choose(WeaponId weapon, string title) => (_weaponId, _weaponType) = (weapon, title);

    public override UIScreens GetScreenType() => UIScreens.WeaponScreen;

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        UpdateStatsUi += ShowUpgraded;
        foreach (WeaponTech tech in _weaponUpgrades)
        {
            tech.Upgrade.Clicked.Clear();
            tech.Upgrade.Clicked.Add(() => UseBlueprint(tech.WeaponBlueprintId));
        }
    }

    protected override void OnDestroyed()
    {
        UpdateStatsUi -= ShowUpgraded;
        base.OnDestroyed();
    }

    private void ShowUpgraded()
    {
        _useUpgrade = _blockAnimationScreenUpdate = false;
        _usedUpgrade = true;
        UpdateScreenData();
    }

    public static void RaiseUpdateStatsUi() => UpdateStatsUi?.Invoke();

    public override void UpdateScreenData()
    {
        if (_useUpgrade || GameDataConfig.Instance.GetWeapon(_weaponId) is not { } weapon)
            return;
        Account account = Account.Instance;
        weapon.accountData = new(weapon);
        int level = account.GetWeaponLevel(weapon.id),
            points = account.GetWeaponShards(weapon.id);
        WeaponData.UpgradeData next = Upgrades.Next(weapon, level);
        bool hasLevelUp = level < weapon.upgrades.Length && points >= next.requiredShards,
            validLevel = account.GetHeroLevel(GameConfig.Instance.GetWeaponOwner(weapon)) >= level + 1,
            canUpgrade = hasLevelUp && validLevel;
        _softCurrency.Value = account.SoftCurrency.ToString();
        _hardCurrency.Value = account.HardCurrency.ToString();
        ShowWeapon(weapon, canUpgrade ? level + 1 : level);
        ShowPrice(weapon, next);
        _warning.IsActive = hasLevelUp && !validLevel;
        _noAbilities.IsActive = weapon.weaponSpecials.Length == 0;
        UiElements.Show(_backTutorialArrow, true);
        _stats.UpdateStats(weapon, canUpgrade);
        _shardSlider.maxValue = next.requiredShards;
        if (_useBlueprint || _usedUpgrade)
        {
            TogglePanels(false);
            _shardSlider.SetValueWithAnim(points, () => TogglePanels(canUpgrade), _usedUpgrade);
            _useBlueprint = _usedUpgrade = false;
        }
        else
        {
            _shardSlider.value = points;
            TogglePanels(canUpgrade);
        }
        if (!_blockAnimationScreenUpdate)
        {
            _blockAnimationScreenUpdate = true;
            ActionUpdateChildCharaters?.Invoke();
        }
        UpdateUpgrades();
    }

    private void ShowWeapon(WeaponData weapon, int level)
    {
        _screenTitle.Value = _weaponType;
        _weaponName.Value = Upgrades.Name(weapon).ToUpperInvariant();
        _weaponDescription.Value = TextsManager.GetText(weapon.description);
        _weaponCharacteristics.Value = TextsManager.GetText(
            UIConfig.Instance.GetWeaponHUDWeaponClassName(weapon.classType)
        );
        _weaponLevel.Value = level.ToString();
        UIConfig.RarityColorSet colors = UIConfig.Instance.GetWeaponRarityColorExt(weapon.rarity);
        _colorNameImage.Color = colors.color;
        _weaponLevelBack.Color = colors.backColor;
        UI.ModelThumbnail.ReplaceItem(_rawImage, weapon.geometryId, fovMult: _fovMult, altPerspective: true);
    }

    private void ShowPrice(WeaponData weapon, WeaponData.UpgradeData next)
    {
        bool isSoft = next.softPrice != 0;
        _upgradeButton.Currency.Sprite = isSoft ? _upgradeButton.Soft : _upgradeButton.Hard;
        _upgradeButton.Amount.Value = UIConfig.Delimit(isSoft ? next.softPrice : next.hardPrice);
        _upgradeButton.Button.Clicked.Clear();
        _upgradeButton.Button.Clicked.Add(() => TryToBuy(weapon, next));
    }

    /// <param name="flag">The next level can be bought.</param>
    public void TogglePanels(bool flag)
    {
        _upgradeButton.Toggle(flag);
        _panelUpdate.IsActive = flag;
        _panelProgress.IsActive = !flag;
    }

    public void UpdateUpgrades()
    {
        int points = Account.Instance.GetWeaponShards(_weaponId);
        foreach (WeaponTech tech in _weaponUpgrades)
        {
            tech.Upgrade.IsInteractable = points > 0;
            tech.Count.Value = points.ToString();
            UiElements.Write(
                tech.Name,
                WeaponBlueprintConfig.Instance.GetItem(tech.WeaponBlueprintId.value) is { } blueprint
                    ? TextsManager.GetText(blueprint.name)
                    : ""
            );
        }
    }

    public void UseBlueprint(WeaponBlueprintId id)
    {
        _useBlueprint = true;
        DialogMessageScreen.ShowPerformingOperationMessage();
        Account.Instance.UseWeaponBlueprint(
            id,
            _weaponId,
            () =>
            {
                DialogMessageScreen.HideDialogMessage();
                _weaponBlueprintsUsed.Add(id);
            },
            _ =>
            {
                _useBlueprint = false;
                DialogMessageScreen.ShowErrorDuringPerformOperationMessage();
            }
        );
    }

    public void TryToBuy(WeaponData weapon, WeaponData.UpgradeData next)
    {
        if (_useUpgrade)
            return;
        Upgrades.Buy(
            weapon,
            next,
            () =>
            {
                _useUpgrade = true;
                UiElements.Show(_backTutorialArrow, false);
            },
            () =>
            {
                RunUpdateAnimation?.Invoke();
                _weaponBlueprintsUsed.Clear();
            },
            () =>
            {
                _useUpgrade = false;
                UiElements.Show(_backTutorialArrow, true);
            }
        );
    }

    /// <summary>Click handler of the button that ends the upgrade animation.</summary>
    public void NextButtonClicked() => ClosedUpdateAnimation?.Invoke();

    public override void Disable()
    {
        base.Disable();
        if (_weaponBlueprintsUsed.Count == 0)
            return;
        Account.Instance.RevertUsedWeaponBlueprints([.. _weaponBlueprintsUsed], _weaponId, null, null);
        _weaponBlueprintsUsed.Clear();
    }

    public override void OnBackButtonClicked()
    {
        if (_useUpgrade)
            return;
        foreach (SceneObject popup in _abilityPopups)
            popup.IsActive = false;
        NextButtonClicked();
        _blockAnimationScreenUpdate = false;
        base.OnBackButtonClicked();
    }
}

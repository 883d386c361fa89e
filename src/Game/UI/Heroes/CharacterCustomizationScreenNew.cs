namespace Game.UI2;

/// <summary>The details of a hero: skin, stats, abilities, equipment and upgrade.</summary>
public sealed class CharacterCustomizationScreenNew : AbstractScreen2
{
    private static HeroData? _heroData;

    static CharacterCustomizationScreenNew() => App.Resetting += () => _heroData = null;

    /// <summary>Raised when the screen opens.</summary>
    public static event Action? ActionUpdateChildCharaters;

    public static event Action? RunUpdateAnimation;
    public static event Action? ClosedUpdateAnimation;
    public static event Action? UpdateStatsUi;

    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    [Authored]
    private SceneObject? _lockedRoot;

    [Authored]
    private SceneObject? _lockedMessageRoot;

    /// <summary>Shown if the player tries to upgrade a hero without enough shards.</summary>
    [Authored]
    private SceneObject? _lockedPopupRoot;

    [Authored]
    private Material? _greyscaleMaterial;

    [Authored]
    private HeroComponent _hero = null!;

    [Authored]
    private WeaponMiniComponent _weapon = null!;

    [Authored]
    private StatComponent _stat = null!;

    [Authored]
    private AbilityComponent _ability = null!;

    [Authored]
    private EquipmentComponent? _equipment;

    [Authored]
    private LevelUpComponent _levelUp = null!;

    /// <summary>Colour of values in descriptions.</summary>
    [Authored]
    public string AbilityValuesColor = "#aad83e";

    /// <param name="hero">Null for the hero that was shown last.</param>
    public static void Open(HeroData? hero = null)
    {
        _heroData = hero ?? _heroData;
        GameUI.OpenScreen(UIScreens.CharacterCustomizationScreen);
    }

    public override UIScreens GetScreenType() => UIScreens.CharacterCustomizationScreen;

    public override void Enable()
    {
        base.Enable();
        ActionUpdateChildCharaters?.Invoke();
    }

    private static HeroData? Hero =>
        _heroData ??= GameDataConfig.Instance.GetHero(Account.Instance.GetPresetHero(0));

    public override void UpdateScreenData()
    {
        if (Hero is not { } hero)
            return;
        Account account = Account.Instance;
        bool isUnlocked = account.IsHeroUnlocked(hero.id);
        hero.accountData = new(hero);
        _levelUp.HideAll();
        ShowBalance(_softCurrency, _hardCurrency);
        _hero.RenderInit(hero);
        int level = Upgrades.ShownLevel(hero);
        BindUpgrade(hero);
        _weapon.RenderInit(hero, hero.firstWeapon, isUnlocked ? null : _greyscaleMaterial);
        _stat.RenderInit(hero);
        _ability.RenderInit(0, hero.secondWeapon);
        _ability.RenderInit(1, hero.firstAbility, level, false);
        _ability.RenderInit(2, hero.secondAbility, level, false);
        _ability.RenderInit(3, hero.perk);
        ShowEquipment(hero);
        UiElements.Show(_lockedRoot, !isUnlocked);
        UiElements.Show(_lockedMessageRoot, !isUnlocked);
        UiElements.Show(_lockedPopupRoot, false);
    }

    private void BindUpgrade(HeroData hero)
    {
        if (_hero.UpgradeButton is not { } button)
            return;
        int level = Account.Instance.GetHeroLevel(hero.id);
        HeroData.UpgradeData next = Upgrades.Next(hero, level);
        bool hasShards = Account.Instance.GetHeroShards(hero.id) >= next.requiredShards;
        button.Clicked.Clear();
        button.IsInteractable = true;
        // With enough shards the button hires or upgrades the hero, otherwise it explains where to get shards.
        button.Clicked.Add(
            hasShards ? () => TryToBuy(hero, next) : () => UiElements.Show(_lockedPopupRoot, true)
        );
    }

    private void ShowEquipment(HeroData hero)
    {
        if (!_equipment.Exists() || Account.Instance.Heroes.Find(h => h.id == hero.id) is not { } worn)
            return;
        _equipment.RenderInit(0, worn.item_slot1);
        _equipment.RenderInit(1, worn.item_slot2);
        _equipment.RenderInit(2, worn.item_slot3);
        _equipment.RenderInit(3, worn.item_slot4);
    }

    public override void UpdateScreen()
    {
        if (!isScreenEnabled)
            return;
        base.UpdateScreen();
        _hero.RenderUpdate();
    }

    public override void Disable()
    {
        base.Disable();
        if (_heroData is { } hero && !Account.Instance.IsHeroUnlocked(hero.id))
            _hero.UpgradeButton?.Clicked.Clear();
    }

    public override void OnBackButtonClicked()
    {
        if (_levelUp.Object.IsActive)
            _levelUp.Dismiss();
        else if (_lockedPopupRoot is { IsActive: true })
            CloseLockedPopup();
        else
            GameUI.OpenScreen(UIScreens.CollectionScreen);
    }

    [CalledByContent]
    public void OpenChests() => ShopScreenMainTab.OpenAndShow(EShopCategory.Chests);

    /// <param name="index">0 for the primary weapon, otherwise the secondary one.</param>
    [CalledByContent]
    public void OpenWeaponScreen(int index)
    {
        if (
            _heroData is { } hero
            && GameDataConfig.Instance.GetWeapon(index == 0 ? hero.firstWeapon : hero.secondWeapon)
                is { } weapon
        )
            WeaponScreenNew.Open(hero, weapon);
    }

    [CalledByContent]
    public void OpenSkinsScreen()
    {
        if (_heroData is { } hero && GameDataConfig.Instance.GetWeapon(hero.firstWeapon) is { } weapon)
            SkinsScreen.Open(hero, weapon);
    }

    [CalledByContent]
    public void OpenEquipmentScreen(int slot)
    {
        if (_heroData is { } hero)
            EquipmentScreen.Open(hero, slot);
    }

    public void CloseLockedPopup() => UiElements.Show(_lockedPopupRoot, false);

    public void TryToBuy(HeroData hero, HeroData.UpgradeData next)
    {
        Account account = Account.Instance;
        long missing = next.requiredSoftCurrency - account.SoftCurrency;
        if (missing > 0)
        {
            DialogMessageScreen.ShowNotEnough((int)missing, KitData.Type.Soft, () =>
                ShopScreenMainTab.OpenAndShow(EShopCategory.Gold)
            );
            return;
        }
        _levelUp.RenderInit(hero);
        DialogMessageScreen.ShowPerformingOperationMessage();
        account.UnlockHero(
            hero.id,
            next.requiredShards,
            next.requiredSoftCurrency,
            () =>
            {
                ScreenReports.HeroUpgraded(hero, next);
                DialogMessageScreen.HideDialogMessage();
                _levelUp.Object.IsActive = true;
            },
            result =>
            {
                Logger.LogError($"Cannot upgrade hero {result}");
                UIManager.Instance.ShowErrorDuringPerformOperationMessage();
            },
            hero.isRecommendation
        );
    }

    // Events for animation components in the screen's prefab.
    public static void RaiseRunUpdateAnimation() => RunUpdateAnimation?.Invoke();

    public static void RaiseClosedUpdateAnimation() => ClosedUpdateAnimation?.Invoke();

    public static void RaiseUpdateStatsUi() => UpdateStatsUi?.Invoke();
}

namespace Game.UI2;

/// <summary>One weapon of a hero, and its next level.</summary>
public sealed class WeaponScreenNew : AbstractScreen2
{
    public sealed class ScreenData : UI2.ScreenData
    {
        public HeroData? HeroData;
        public WeaponData? WeaponData;
    }

    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    [Authored]
    private WeaponComponent _weapon = null!;

    [Authored]
    private StatComponent _stat = null!;

    [Authored]
    private AbilityComponent? _ability;

    [Authored]
    private LevelUpComponent _levelUp = null!;

    private WeaponData? _weaponData;
    private Action? _previousWeaponUpgradeFunction;

    public static void Open(HeroData hero, WeaponData weapon)
    {
        weapon.accountData = new(weapon);
        GameUI.OpenScreen(UIScreens.WeaponScreen, new ScreenData { HeroData = hero, WeaponData = weapon });
    }

    public override UIScreens GetScreenType() => UIScreens.WeaponScreen;

    public override UI2.ScreenData GetDefaultData() => new ScreenData();

    public override void UpdateScreenData()
    {
        if (_levelUp.Object.IsActive)
            _levelUp.HideAll();
        Account account = Account.Instance;
        _softCurrency.Value = account.SoftCurrency.ToString();
        _hardCurrency.Value = account.HardCurrency.ToString();
        if (CastData<ScreenData>() is not { HeroData: { } hero, WeaponData: { } weapon })
            return;
        _weaponData = weapon;
        _weapon.RenderInit(hero, weapon);
        WeaponData.UpgradeData next = Upgrades.Next(weapon, account.GetWeaponLevel(weapon.id));
        if (_weapon.UpgradeButton is { } button)
        {
            if (_previousWeaponUpgradeFunction != null)
                button.Clicked.Remove(_previousWeaponUpgradeFunction);
            _previousWeaponUpgradeFunction = () => TryToBuy(weapon, next);
            button.Clicked.Add(_previousWeaponUpgradeFunction);
        }
        _stat.RenderInit(weapon);
        _ability.OrNull()?.RenderInit(weapon.weaponSpecials);
        WeaponMiniComponent.NotifyWeaponUpgrade(false);
    }

    public override void UpdateScreen()
    {
        if (!isScreenEnabled)
            return;
        base.UpdateScreen();
        _weapon.RenderUpdate();
    }

    public override void OnBackButtonClicked() => CharacterCustomizationScreenNew.Open();

    public void TryToBuy(WeaponData weapon, WeaponData.UpgradeData next) =>
        Upgrades.Buy(
            weapon,
            next,
            () => _levelUp.RenderInit(weapon, UpdateScreenData),
            () => _levelUp.Object.IsActive = true
        );
}

namespace Game.UI2;

/// <summary>The details of a hero's weapon, and its upgrade.</summary>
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
        ShowBalance(_softCurrency, _hardCurrency);
        if (CastData<ScreenData>() is not { HeroData: { } hero, WeaponData: { } weapon })
            return;

        _weapon.RenderInit(hero, weapon);
        WeaponData.UpgradeData next = Upgrades.Next(weapon, account.GetWeaponLevel(weapon.id));
        if (_weapon.UpgradeButton is { } button)
        {
            button.Clicked.Clear();
            button.Clicked.Add(() => TryToBuy(weapon, next));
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

    public override void OnBackButtonClicked()
    {
        if (_levelUp.Object.IsActive)
            _levelUp.Dismiss();
        else
            CharacterCustomizationScreenNew.Open(CastData<ScreenData>()?.HeroData);
    }

    public void TryToBuy(WeaponData weapon, WeaponData.UpgradeData next) =>
        Upgrades.Buy(
            weapon,
            next,
            () => _levelUp.RenderInit(weapon, UpdateScreenData),
            () => _levelUp.Object.IsActive = true
        );
}

namespace Game.UI2;

/// <summary>Lets the player select a hero's skin, hat and weapon skin.</summary>
public sealed class SkinsScreen : AbstractScreen2
{
    public enum SkinsScreenTab
    {
        CharacterTab,
        WeaponsTab,
        HatsTab,
    }

    public sealed class ScreenData : UI2.ScreenData
    {
        public HeroData? HeroData;
        public WeaponData? WeaponData;
    }

    [Authored]
    private UiTabViewBase _skinsTabs = new();

    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    /// <summary>The toggle of the first tab.</summary>
    [Authored]
    private Toggle _default = null!;

    [Authored]
    private HeroComponent _heroComponent = null!;

    private readonly UiTabView<SkinsScreenTab> _view = new();
    private Dictionary<IUiTabOwner, UiTabViewBase>? _tabsCache;
    private List<HeroSkinId> _availableSkins = [];

    public HeroData? HeroData { get; private set; }
    public WeaponData? WeaponData { get; private set; }

    public static void Open(HeroData hero, WeaponData weapon)
    {
        weapon.accountData = new(weapon);
        GameUI.OpenScreen(UIScreens.SkinsScreen, new ScreenData { HeroData = hero, WeaponData = weapon });
    }

    public override UIScreens GetScreenType() => UIScreens.SkinsScreen;

    public override UI2.ScreenData GetDefaultData() => new ScreenData();

    public override Dictionary<IUiTabOwner, UiTabViewBase> GetTabs() =>
        _tabsCache ??= new() { [_view] = _skinsTabs };

    /// <summary>Returns to the first tab, because the player may have left the screen from another one.</summary>
    public override void Enable()
    {
        base.Enable();
        if (_view.GetCurrentTab() == (int)SkinsScreenTab.CharacterTab)
            _default.IsOn = true;
    }

    /// <summary>The previewed item stays, unless the models of new skins have to be loaded.</summary>
    public override void OnDataChanged()
    {
        if (!isScreenEnabled || HeroData == null)
            return;
        if (!GetAvailableSkins(HeroData).SequenceEqual(_availableSkins))
        {
            UpdateScreenData();
            _view.CurrentTab?.UpdateTabData();
            return;
        }
        ShowBalance(_softCurrency, _hardCurrency);
        (_view.CurrentTab as SkinsTab)?.Refresh();
    }

    private static List<HeroSkinId> GetAvailableSkins(HeroData hero) =>
        [.. (GameConfig.Instance.GetHero(hero.id)?.skins ?? []).Where(Account.Instance.IsHeroSkinUnlocked)];

    public override void UpdateScreenData()
    {
        Account account = Account.Instance;
        ShowBalance(_softCurrency, _hardCurrency);
        ScreenData? data = CastData<ScreenData>();
        HeroData = data?.HeroData ?? GameDataConfig.Instance.GetHero(account.GetPresetHero(0));
        if (HeroData == null)
            return;
        WeaponData = data?.WeaponData ?? GameDataConfig.Instance.GetWeapon(HeroData.firstWeapon);
        _availableSkins = GetAvailableSkins(HeroData);
        _heroComponent.RenderInit(
            HeroData,
            _availableSkins,
            IndexOf(account.GetSelectedHeroSkin(HeroData.id))
        );
    }

    private int IndexOf(HeroSkinId skin) => Math.Max(_availableSkins.IndexOf(skin), 0);

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        if (isScreenEnabled && _heroComponent.Object.IsActive)
            _heroComponent.RenderUpdate();
    }

    public void SetSelectedHeroSkin(HeroSkinId skin) => _heroComponent.SetSelected(IndexOf(skin));

    public void SetSelectedHat(HeroSkinId skin, VanityItemId hat, bool resetRotation)
    {
        if (HeroData != null)
            _heroComponent.RenderInit(HeroData, _availableSkins, IndexOf(skin), hat, resetRotation);
    }

    [CalledByContent]
    public void OpenCharacterSkins(bool isOn) => OpenTab(isOn, SkinsScreenTab.CharacterTab);

    [CalledByContent]
    public void OpenWeaponSkins(bool isOn) => OpenTab(isOn, SkinsScreenTab.WeaponsTab);

    [CalledByContent]
    public void OpenHats(bool isOn) => OpenTab(isOn, SkinsScreenTab.HatsTab);

    private void OpenTab(bool isOn, SkinsScreenTab tab)
    {
        if (!isOn)
            return;
        _heroComponent.Object.IsActive = tab != SkinsScreenTab.WeaponsTab;
        OpenTab(tab);
    }

    public void BackButtonClicked()
    {
        if (_view.GetCurrentTab() != (int)SkinsScreenTab.CharacterTab)
            _default.IsOn = true;
        else
            CharacterCustomizationScreenNew.Open(HeroData);
    }

    public override void OnBackButtonClicked() => BackButtonClicked();
}

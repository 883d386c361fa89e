namespace Game.UI;

/// <summary>Shows the legacy banners and bars, and opens the other legacy screens.</summary>
public sealed class SampleStartScreen : AbstractScreen
{
    [Authored]
    private PlayerInfoLabel _player = null!;

    [Authored]
    private BurgerMenu _menu = null!;

    [Authored]
    private OffersBanner _offers = null!;

    [Authored]
    private TeaserBanner _teaser = null!;

    [Authored]
    private UpgradeRecommendationBanner _recommendation = null!;

    internal BurgerMenu Menu => _menu;

    private static LegacyUIManager Screens => LegacyUIManager.Instance;

    public override void Init()
    {
        base.Init();
        _player.Init();
        _menu.Init();
        _offers.Init();
        _recommendation.Init();
    }

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        _menu.EnableBurgerMenu(true, true);
        _menu.UpdateAlert();
        _offers.Enable();
        _teaser.Enable();
        _recommendation.Enable();
    }

    public override void Disable()
    {
        base.Disable();
        _menu.HideBurgerMenu(true);
        _menu.EnableBurgerMenu(false, true);
        _offers.Disable();
        _teaser.Disable();
        _recommendation.Disable();
    }

    public override void UpdateScreen()
    {
        _offers.OnUpdate();
        _teaser.OnUpdate();
        _recommendation.OnUpdate();
    }

    public override void OnDataChanged()
    {
        _player.OnDataChanged();
        _offers.OnAccountChange(false);
        _teaser.OnAccountChange(false);
        _recommendation.OnAccountChange(false);
    }

    [CalledByContent]
    private void OnGear() => Screens.Open<GearScreen>();

    [CalledByContent]
    private void OnShop() => Screens.Open<KitScreen>();

    [CalledByContent]
    private void OnProfile() => Screens.Open<ProfileScreen>();

    [CalledByContent]
    private void OnOptions() => Screens.Open<OptionsScreen>();

    [CalledByContent]
    private void OnFeedback() => Screens.Open<FeedbackScreen>();

    [CalledByContent]
    private void OnLevels() => Screens.Open<SampleLevelsScreen>();
}

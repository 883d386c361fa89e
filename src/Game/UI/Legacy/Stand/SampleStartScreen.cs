namespace Game.UI;

/// <summary>A home for the older banners, bars and panels, and the way from there to the older screens.</summary>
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

    private static OlderScreens Older => UIManager.Instance.Older!;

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

    private void OnGear() => Older.Open<GearScreen>();

    private void OnShop() => Older.Open<KitScreen>();

    private void OnProfile() => Older.Open<ProfileScreen>();

    private void OnOptions() => Older.Open<OptionsScreen>();

    private void OnFeedback() => Older.Open<FeedbackScreen>();

    private void OnLevels() => Older.Open<SampleLevelsScreen>();
}

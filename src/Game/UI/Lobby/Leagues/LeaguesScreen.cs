using Game.Meta;

namespace Game.UI2;

/// <summary>The player's league and the league rewards.</summary>
public sealed class LeaguesScreen : AbstractScreen2
{
    public enum LeaguesScreenTab
    {
        RatingTab,
        RewardsTab,
    }

    public static event Action<ShopItem>? OpenInsideRewardPopup;

    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    [Authored]
    private UiTabViewBase _leaguesTabs = new();

    /// <summary>Shown at the end of a season.</summary>
    [Authored]
    private SceneObject _rewardPopup = null!;

    [Authored]
    private WhatsInsideRewadPopup? _whatsInsideRewadPopup;

    /// <summary>Shown without premium.</summary>
    [Authored]
    private SceneObject[] _vipBanners = [];

    /// <summary>Icons of the league, its chest and the premium chest.</summary>
    [Authored]
    private Image[] _leagueRewards = [];

    [Authored]
    private Text _leagueName = null!;

    /// <summary>Shown with premium.</summary>
    [Authored]
    private SceneObject _premiumIcon = null!;

    [Authored]
    private Toggle _default = null!;

    private readonly UiTabView<LeaguesScreenTab> _view = new();
    private Dictionary<IUiTabOwner, UiTabViewBase>? _tabsCache;

    static LeaguesScreen() => App.Resetting += () => OpenInsideRewardPopup = null;

    public override UIScreens GetScreenType() => UIScreens.LeaguesScreen;

    public override Dictionary<IUiTabOwner, UiTabViewBase> GetTabs() =>
        _tabsCache ??= new() { [_view] = _leaguesTabs };

    public override void Init()
    {
        base.Init();
        OpenInsideRewardPopup = OpenWhatsInsideLeaguePopup;
    }

    internal static void ShowInside(ShopItem item) => OpenInsideRewardPopup?.Invoke(item);

    public override void Enable()
    {
        base.Enable();
        _rewardPopup.IsActive = false;
        UIManager.Instance.ShowPerformingOperationMessage();
        Account.Instance.UpdateAccountByTimer(
            AccountTimerType.LeagueSeason,
            () =>
            {
                DialogMessageScreen.HideDialogMessage();
                ShowSeasonReward();
                _default.IsOn = true;
            },
            () =>
            {
                DialogMessageScreen.HideDialogMessage();
                GameUI.OpenScreen(UIScreens.MainScreen);
            }
        );
    }

    public override void UpdateScreenData()
    {
        ShowBalance(_softCurrency, _hardCurrency);
    }

    public override void OnDataChanged()
    {
        base.OnDataChanged();
        if (isScreenEnabled)
            _view.CurrentTab?.UpdateTabData();
    }

    private void ShowSeasonReward()
    {
        Account account = Account.Instance;
        Account.SeasonFinishedReward reward = account.SeasonFinishReward;
        _rewardPopup.IsActive = reward.isRewardAvailable;
        if (
            !reward.isRewardAvailable
            || LeagueConfig.Instance.GetSubLeague(reward.subLeague) is not { } reached
        )
            return;
        LeagueLook.Show(_leagueRewards[0], reached);
        UIConfig.Instance.ShowChest(_leagueRewards[1], reached.endSeasonReward);
        UIConfig.Instance.ShowChest(_leagueRewards[2], reached.premiumEndSeasonRewards.ElementAtOrDefault(0));
        _leagueName.Value = TextsManager.GetTextFormat("leagues_season_header", reward.season.value);
        foreach (SceneObject banner in _vipBanners)
            banner.IsActive = !account.HasPremium;
        _premiumIcon.IsActive = account.HasPremium;
    }

    public override void Disable()
    {
        base.Disable();
        _whatsInsideRewadPopup.OrNull()?.Show(null);
    }

    public override void OnBackButtonClicked() => GameUI.OpenScreen(UIScreens.MainScreen);

    [CalledByContent]
    public void OpenLeagues(bool isOn)
    {
        if (isOn)
            OpenTab(LeaguesScreenTab.RatingTab);
    }

    [CalledByContent]
    public void OpenRewards(bool isOn)
    {
        if (isOn)
            OpenTab(LeaguesScreenTab.RewardsTab);
    }

    public void OpenWhatsInsideLeaguePopup(ShopItem item) => _whatsInsideRewadPopup.OrNull()?.Show(item);

    [CalledByContent]
    public void ClaimSeasonalReward()
    {
        DialogMessageScreen.ShowPerformingOperationMessage();
        _rewardPopup.IsActive = false;
        Account account = Account.Instance;
        long soft = account.SoftCurrency,
            hard = account.HardCurrency;
        KitId kit = LeagueConfig.Instance.GetSubLeague(account.SeasonFinishReward.subLeague)?.endSeasonReward
            ?? default;
        account.ClaimLeagueSeasonEndReward(
            rewards =>
            {
                DialogMessageScreen.HideDialogMessage();
                LootboxOpenScreen.ShowRewards(rewards, kit, soft: soft, hard: hard);
                DevToDevManager.Instance.AddRewardMetric("League", rewards, kit);
            },
            result => DialogMessageScreen.ShowOkPrompt("dialog_message_warning", result?.ToString() ?? "")
        );
    }
}

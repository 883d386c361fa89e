using Game.Meta;

namespace Game.UI2;

/// <summary>What a match brought, and how everybody did.</summary>
public sealed class PostmatchScreen : AbstractScreen2
{
    public enum PostmatchScreenTab
    {
        RewardsTab,
        ResultsTab,
    }

    public sealed class ScreenData : UI2.ScreenData
    {
        public MatchDoneEvent? MatchData;
    }

    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    [Authored]
    private UiTabViewBase _postmatchTabs = new();

    /// <summary>Rewards, results.</summary>
    [Authored]
    private Toggle[] _toggles = [];

    [Authored]
    private SceneObject? _fxSmoke;

    private readonly UiTabView<PostmatchScreenTab> _view = new();
    private Dictionary<IUiTabOwner, UiTabViewBase>? _tabsCache;

    public static MatchDoneEvent? MatchData => MatchDoneEvent.LatestMatchResult;

    public override UIScreens GetScreenType() => UIScreens.PostmatchScreen;

    public override UI2.ScreenData GetDefaultData() => new ScreenData();

    public override Dictionary<IUiTabOwner, UiTabViewBase> GetTabs() =>
        _tabsCache ??= new() { [_view] = _postmatchTabs };

    public override void Enable()
    {
        base.Enable();
        Part.Show(_fxSmoke, true);
        _view.OpenDefaultTab();
        _toggles[1].IsOn = false;
        _toggles[0].IsOn = true;
    }

    public override void Disable()
    {
        base.Disable();
        Part.Show(_fxSmoke, false);
    }

    public override void UpdateScreenData()
    {
        TutorialTimeHistory.RecordTime(UIScreens.PostmatchScreen);
        _softCurrency.Value = UIConfig.Delimit(Account.Instance.SoftCurrency);
        _hardCurrency.Value = UIConfig.Delimit(Account.Instance.HardCurrency);
        ClaimAction.CanShow(true);
        LeaguesAlertAction.CanShow(true);
        if (MatchData is { } result)
            MedalAlertAction.UpdateNotification(result.previousAccount, result.account);
    }

    /// <summary>Of the toggle for rewards.</summary>
    public void OpenTab2(bool isOn)
    {
        if (isOn)
            OpenTab(PostmatchScreenTab.RewardsTab);
    }

    /// <summary>Of the toggle for results.</summary>
    public void OpenTab3(bool isOn)
    {
        if (isOn)
            OpenTab(PostmatchScreenTab.ResultsTab);
    }

    /// <summary>A tab that has nothing to show gives way to one that has.</summary>
    public void EnableToggle(PostmatchScreenTab tab, bool canUse)
    {
        Toggle toggle = _toggles[(int)tab];
        toggle.IsInteractable = canUse;
        if (canUse || !toggle.IsOn)
            return;
        int other = Array.FindIndex(_toggles, t => t.IsInteractable);
        if (other < 0)
            return;
        _toggles[other].IsOn = true;
        OpenTab((PostmatchScreenTab)other);
    }

    public void BackButtonClicked() => GameUI.OpenScreen(UIScreens.MainScreen);

    public override void OnBackButtonClicked() => BackButtonClicked();

    public void PlayButtonClick() => PlayAgain();

    /// <summary>From any screen after a match.</summary>
    internal static void PlayAgain()
    {
        StopWatching();
        UIManager.Instance.PlayButtonClick("", true);
    }

    /// <summary>The first to go on ends the look at the result.</summary>
    internal static void StopWatching()
    {
        if (ClientManager.Instance.State == ClientState.WatchingGameResult)
            ClientManager.Instance.StopWatchingGameResult();
    }
}

/*
 * Holds the rewards and results tabs and keeps the toggles in step with the open tab. The toggles
 * call OpenTab2 and OpenTab3, while a tab reports through EnableToggle whether it has anything to
 * show. The static methods for leaving the match and playing again are shared with the leaders
 * tab.
 */
using Game.Meta;

namespace Game.UI2;

/// <summary>The rewards of a match and the results of all players.</summary>
public sealed class PostmatchScreen : AbstractScreen2
{
    /// <summary>
    /// The values are used as indices into the toggles, so their order must match that of the
    /// array.
    /// </summary>
    public enum PostmatchScreenTab
    {
        RewardsTab,
        ResultsTab,
    }

    /// <summary>
    /// Carries the match from the leaders tab to this screen and back, separately from the static
    /// MatchData, which reads the latest result.
    /// </summary>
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

    /// <summary>Rewards, then results.</summary>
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
        UiElements.Show(_fxSmoke, true);
        _view.OpenDefaultTab();
        _toggles[1].IsOn = false;
        _toggles[0].IsOn = true;
    }

    public override void Disable()
    {
        base.Disable();
        UiElements.Show(_fxSmoke, false);
    }

    public override void UpdateScreenData()
    {
        TutorialTimeHistory.RecordTime(UIScreens.PostmatchScreen);
        ShowBalance(_softCurrency, _hardCurrency);
        ClaimAction.CanShow(true);
        LeaguesAlertAction.CanShow(true);
        // The medal notification compares the account before and after the match, so it is skipped
        // when there is no result.
        if (MatchData is { } result)
            MedalAlertAction.UpdateNotification(result.previousAccount, result.account);
    }

    /// <summary>Called by the rewards toggle.</summary>
    [CalledByContent]
    public void OpenTab2(bool isOn)
    {
        // A toggle also reports when it is switched off; only switching on may open a tab.
        if (isOn)
            OpenTab(PostmatchScreenTab.RewardsTab);
    }

    /// <summary>Called by the results toggle.</summary>
    [CalledByContent]
    public void OpenTab3(bool isOn)
    {
        if (isOn)
            OpenTab(PostmatchScreenTab.ResultsTab);
    }

    /// <summary>If the open tab has nothing to show, opens another one.</summary>
    public void EnableToggle(PostmatchScreenTab tab, bool canUse)
    {
        Toggle toggle = _toggles[(int)tab];
        toggle.IsInteractable = canUse;
        // Another tab is needed only if the blocked one is currently selected.
        if (canUse || !toggle.IsOn)
            return;
        // The blocked toggle was made non-interactable above, so the search can't find it again.
        // If ResultsTab (1) is blocked and toggle 0 is usable, this gives 0 and RewardsTab opens.
        // If no toggle is usable, the result is -1 and the selection stays.
        int other = Array.FindIndex(_toggles, t => t.IsInteractable);
        if (other < 0)
            return;
        _toggles[other].IsOn = true;
        OpenTab((PostmatchScreenTab)other);
    }

    public void BackButtonClicked() => GameUI.OpenScreen(UIScreens.MainScreen);

    public override void OnBackButtonClicked() => BackButtonClicked();

    [CalledByContent]
    public void PlayButtonClick() => PlayAgain();

    /// <summary>Called by the play button of any post-match screen.</summary>
    internal static void PlayAgain()
    {
        LeaveFinishedMatch();
        UIManager.Instance.PlayButtonClick("", true);
    }

    /// <summary>Leaves the finished match, if that hasn't happened yet.</summary>
    internal static void LeaveFinishedMatch()
    {
        // The state check makes repeated calls harmless, as both continuing from the leaders and
        // playing again come through here.
        if (ClientManager.Instance.State == ClientState.WatchingGameResult)
            ClientManager.Instance.StopWatchingGameResult();
    }
}

/*
 * Hosts the leaders tab and uses the same data type as PostmatchScreen, so the tab can read the
 * match from either screen. The back button doesn't close the screen but goes through the tab's
 * OnContinueClick, which opens the rewards.
 */
namespace Game.UI2;

/// <summary>Shows the best players of a match before the rewards.</summary>
public sealed class PostmatchRewardsScreen : AbstractScreen2
{
    public enum PostmatchRewardsScreenTab
    {
        LeadersTab,
    }

    [Authored]
    private UiTabViewBase _postmatchRewardsTabs = new();

    private Dictionary<IUiTabOwner, UiTabViewBase>? _tabsCache;
    private readonly UiTabView<PostmatchRewardsScreenTab> _view = new();

    public override UIScreens GetScreenType() => UIScreens.PostmatchRewardsScreen;

    public override ScreenData GetDefaultData() => new PostmatchScreen.ScreenData();

    public override Dictionary<IUiTabOwner, UiTabViewBase> GetTabs() =>
        _tabsCache ??= new() { [_view] = _postmatchRewardsTabs };

    public override void OnBackButtonClicked() =>
        _view.GetTab<PostmatchScreenLeadersTab>()?.OnContinueClick();
}

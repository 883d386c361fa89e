/*
 * Hosts the tabs of the friends screen and links its toggles with the tab view. Enable switches on
 * the toggle of the current tab, shows a waiting message and contacts the server; the answer hides
 * the message and makes the tabs refresh themselves through UpdateNow. The content reports toggle
 * changes to the OpenFriendsTab group of methods, which open a tab only if the toggle was switched
 * on.
 */
using static FriendsToggleSelector;

namespace Game.UI2;

/// <summary>Friends, friend requests, the squad and its chat. Requires a server connection.</summary>
public sealed class FriendsScreen : AbstractScreen2
{
    /// <summary>
    /// Each value is one less than that of its toggle in ToggleFriendsButtonName, which starts with
    /// none. Enable adds 1 to convert, so SquadTab (1) becomes SquadButton (2). Both enums need the
    /// same order.
    /// </summary>
    public enum FriendsScreenTab
    {
        SearchTab,
        SquadTab,
        ChatTab,
        RequestsTab,
    }

    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    [Authored]
    private UiTabViewBase _friendsTabs = new();

    private readonly UiTabView<FriendsScreenTab> _view = new();
    private Dictionary<IUiTabOwner, UiTabViewBase>? _tabsCache;

    public override UIScreens GetScreenType() => UIScreens.FriendsScreen;

    /// <summary>
    /// Created once, so that repeated calls return the same dictionary.
    /// </summary>
    public override Dictionary<IUiTabOwner, UiTabViewBase> GetTabs() =>
        _tabsCache ??= new() { [_view] = _friendsTabs };

    protected override void AwakeEvent()
    {
        base.AwakeEvent();
        _onlineOnly = true;
    }

    public override void InitScreen()
    {
        base.InitScreen();
        // Without a chat service the chat tab skips its setup, so its toggle is hidden.
        if (ChatEngineManager.Service == null && GetToggle(ToggleFriendsButtonName.ChatButton) is { } chat)
            chat.Object.IsActive = false;
    }

    /// <summary>
    /// Searches below this screen instead of using the selector's static event, which only reaches
    /// selectors that are enabled.
    /// </summary>
    private Toggle? GetToggle(ToggleFriendsButtonName name) =>
        Object.GetBelow<FriendsToggleSelector>()?.GetToggleStatus(name);

    public override void UpdateScreenData()
    {
        ShowBalance(_softCurrency, _hardCurrency);
    }

    public override void Enable()
    {
        // The caller may have requested a tab.
        FriendsToggleSelector.Open((ToggleFriendsButtonName)(_view.GetCurrentTab() + 1));
        base.Enable();
        UIManager.Instance.ShowPerformingOperationMessage();
        // The returned list isn't used here. The answer ends the waiting message, and the tabs
        // then load their own data.
        Friends.Instance.ListFriends(
            _ =>
            {
                UIManager.Instance.HideDialogMessage();
                FriendsUpdateContent.Instance.UpdateNow();
            },
            UIManager.Instance.ShowErrorDuringPerformOperationMessage
        );
    }

    [CalledByContent]
    public void OpenFriendsTab(bool open) => Open(FriendsScreenTab.SearchTab, open);

    [CalledByContent]
    public void OpenSquadTab(bool open) => Open(FriendsScreenTab.SquadTab, open);

    [CalledByContent]
    public void OpenChatTab(bool open) => Open(FriendsScreenTab.ChatTab, open);

    [CalledByContent]
    public void OpenRequestsTab(bool open)
    {
        // The badge is cleared only on a switch from another tab. The check has to come before
        // Open, which changes the current tab.
        if (open && _view.GetCurrentTab() != (int)FriendsScreenTab.RequestsTab)
            FriendsNotification.RequestAlert(false);
        Open(FriendsScreenTab.RequestsTab, open);
    }

    private void Open(FriendsScreenTab tab, bool open)
    {
        if (open)
            OpenTab(tab);
    }

    /// <summary>Returns to the friend list, and from there to the lobby.</summary>
    public void BackButtonClicked()
    {
        if (_view.GetCurrentTab() != (int)FriendsScreenTab.SearchTab)
            FriendsToggleSelector.Open(ToggleFriendsButtonName.FriendsButton);
        else
            GameUI.OpenScreen(UIScreens.MainScreen);
    }

    public override void OnBackButtonClicked() => BackButtonClicked();
}

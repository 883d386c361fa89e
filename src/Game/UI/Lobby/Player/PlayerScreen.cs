namespace Game.UI2;

/// <summary>The player's profile.</summary>
public sealed class PlayerScreen : AbstractScreen2
{
    public enum PlayerScreenTab
    {
        InfoTab,
        EmojiTab,
    }

    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    [Authored]
    private UiTabViewBase _playerTabs = new();

    [Authored]
    private Toggle? _default;

    private readonly UiTabView<PlayerScreenTab> _view = new();
    private Dictionary<IUiTabOwner, UiTabViewBase>? _tabsCache;

    public override UIScreens GetScreenType() => UIScreens.PlayerScreen;

    public override Dictionary<IUiTabOwner, UiTabViewBase> GetTabs() =>
        _tabsCache ??= new() { [_view] = _playerTabs };

    public override void UpdateScreenData()
    {
        ShowBalance(_softCurrency, _hardCurrency);
    }

    /// <summary>Returns to the first tab, because the player may have left the screen from the other one.</summary>
    public override void Enable()
    {
        base.Enable();
        if (_default.Exists() && _view.GetCurrentTab() == (int)PlayerScreenTab.InfoTab)
            _default.IsOn = true;
    }

    [CalledByContent]
    public void OpenTab1(bool open)
    {
        if (open)
            OpenTab(PlayerScreenTab.InfoTab);
    }

    [CalledByContent]
    public void OpenTab2(bool open)
    {
        if (open)
            OpenTab(PlayerScreenTab.EmojiTab);
    }

    public void OpenScreenWithTab(PlayerScreenTab tab)
    {
        ScreenData data = GetCurrentScreenData<ScreenData>() ?? GetDefaultData();
        data.OpenTab(tab);
        GameUI.OpenScreen(UIScreens.PlayerScreen, data);
    }

    public void OpenScreenWithTab2() => OpenScreenWithTab(PlayerScreenTab.EmojiTab);

    public void BackButtonClicked()
    {
        if (_view.GetCurrentTab() != (int)PlayerScreenTab.EmojiTab)
            GameUI.OpenScreen(UIScreens.MainScreen);
        else if (_default.Exists())
            _default.IsOn = true;
        else
            OpenTab(PlayerScreenTab.InfoTab);
    }

    public override void OnBackButtonClicked()
    {
        if (_view.GetTab<PlayerScreenProfileTab>() is { IsPopupOpen: true } tab)
            tab.ClosePopup();
        else
            BackButtonClicked();
    }
}

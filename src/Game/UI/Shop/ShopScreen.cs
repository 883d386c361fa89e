namespace Game.UI2;

/// <summary>The shop: chests, currencies and offers.</summary>
public sealed class ShopScreen : AbstractScreen2
{
    public enum ShopScreenTab
    {
        MainTab,
        InfoTab,
    }

    [Authored]
    private UiTabViewBase _tasksTabs = new();

    /// <summary>Gold, then gems.</summary>
    [Authored]
    private Text[] _currencies = [];

    private readonly UiTabView<ShopScreenTab> _view = new();
    private Dictionary<IUiTabOwner, UiTabViewBase>? _tabsCache;

    public override UIScreens GetScreenType() => UIScreens.ShopScreen;

    public override Dictionary<IUiTabOwner, UiTabViewBase> GetTabs() =>
        _tabsCache ??= new() { [_view] = _tasksTabs };

    public override void UpdateScreenData()
    {
        ShowBalance(_currencies[0], _currencies[1]);
        DailyAlertAction.Reset();
    }

    public void OpenTab1(bool open)
    {
        if (open)
            OpenTab(ShopScreenTab.MainTab);
    }

    [CalledByContent]
    public void OpenTab2(bool open)
    {
        if (open)
            OpenTab(ShopScreenTab.InfoTab);
    }

    public void BackButtonClicked() => GameUI.OpenScreen(UIScreens.MainScreen);

    public override void OnBackButtonClicked()
    {
        if (_view.GetCurrentTab() == (int)ShopScreenTab.InfoTab)
            OpenTab(ShopScreenTab.MainTab);
        else if (!ShopScreenMainTab.Instance!.CloseOverlay())
            BackButtonClicked();
    }

    /// <summary>Opens the shop with the contents of an item.</summary>
    public static void WhatsInside(ShopItem item, Action<ShopItem>? buy, bool immediately = false) =>
        Open(new() { ItemToShow = item, Immediately = immediately });

    /// <summary>Opens the shop and highlights the free chest.</summary>
    public static void FocusChest() => Open(new() { FocusChest = true, Immediately = true });

    private static void Open(ShopScreenMainTab.ShopTabData tab)
    {
        ScreenData data = new();
        data.OpenTab(ShopScreenTab.MainTab, tab);
        GameUI.OpenScreen(UIScreens.ShopScreen, data);
    }
}

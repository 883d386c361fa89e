namespace Game.UI2;

/// <summary>The quests and their rewards.</summary>
public sealed class QuestScreen : AbstractScreen2
{
    public enum QuestScreenTab
    {
        OperationTab,
    }

    [Authored]
    private Text _softCurrency = null!;

    [Authored]
    private Text _hardCurrency = null!;

    [Authored]
    private UiTabViewBase _questTabs = new();

    private readonly UiTabView<QuestScreenTab> _view = new();
    private Dictionary<IUiTabOwner, UiTabViewBase>? _tabsCache;

    public override UIScreens GetScreenType() => UIScreens.QuestScreen;

    public override Dictionary<IUiTabOwner, UiTabViewBase> GetTabs() =>
        _tabsCache ??= new() { [_view] = _questTabs };

    public override void UpdateScreenData()
    {
        ShowBalance(_softCurrency, _hardCurrency);
    }

    public override void OnDataChanged()
    {
        base.OnDataChanged();
        if (isScreenEnabled)
            _view.GetTab<QuestOperationTab>()?.UpdateTabData();
    }

    public void OpenSpecialOperations(bool open)
    {
        if (open)
            OpenTab(QuestScreenTab.OperationTab);
    }

    public override void OnBackButtonClicked() => GameUI.OpenScreen(UIScreens.MainScreen);
}

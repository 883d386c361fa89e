namespace Game.UI;

/// <summary>For players without a clan: lists all clans and offers to create one.</summary>
public sealed class EmptyClanScreen : AbstractScreen
{
    [Authored]
    private Button _createClanButton = null!;

    [Authored]
    private ClanBrowseView _clanBrowseViewTemplate = null!;

    [Authored]
    private UiRect _clanBrowseViewRoot = null!;

    private ClanBrowseView _clanBrowseView = null!;

    public override void Init()
    {
        base.Init();
        _clanBrowseView = _clanBrowseViewTemplate.Clone(_clanBrowseViewRoot.Object);
        _clanBrowseView.Object.IsActive = true;
        UiRect rect = _clanBrowseView.Object.Get<UiRect>()!;
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Zero, Vector2.One);
        rect.OffsetMin = rect.OffsetMax = Vector2.Zero;
        _createClanButton.Clicked.Add(() => UIManager.Instance.ActivateClanSettingsScreen(0, -1));
    }

    public override void MandatoryInit()
    {
        base.MandatoryInit();
        _clanBrowseView.Init(true);
    }

    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        _clanBrowseView.Enable();
    }

    public override void Disable()
    {
        base.Disable();
        _clanBrowseView.Disable();
    }

    public override void UpdateScreen()
    {
        base.UpdateScreen();
        _clanBrowseView.UpdateView();
    }
}

namespace Game.UI;

public sealed class ClanScreenClanBrowseTab : LegacyViewTab
{
    [Authored]
    private ClanBrowseView _clanBrowseView = null!;

    public override void MandatoryInit() => _clanBrowseView.Init(false);

    public override void Enable(int dataId)
    {
        base.Enable(dataId);
        _clanBrowseView.Enable();
    }

    public override void Disable(bool immediately, Action? callback)
    {
        base.Disable(immediately, callback);
        _clanBrowseView.Disable();
    }

    public override void UpdateTab() => _clanBrowseView.UpdateView();
}

namespace Game.UI;

public sealed class ClanScreenMyClanTab : LegacyViewTab
{
    [Authored]
    private ClanView _clanView = null!;

    public override void Init()
    {
        base.Init();
        Clan.onChanged += OnClanChanged;
    }

    protected override void OnDestroyed() => Clan.onChanged -= OnClanChanged;

    public override void Enable(int dataId)
    {
        base.Enable(dataId);
        if (Clan.ClanInfo is { } clan)
            _clanView.SetData(clan, true, false);
        Clan.GetMyClan();
    }

    private void OnClanChanged()
    {
        if (!Enabled)
            return;
        if (Clan.ClanInfo is { } clan && !Clan.IsEmpty)
            _clanView.SetData(clan, true, false);
        else
            UIManager.Instance.ActivateStartScreen();
    }

    public override void UpdateTab() => _clanView.UpdateView();
}

namespace Game.UI;

/// <summary>Creates a clan or changes its settings.</summary>
public sealed class ClanSettingsScreen : AbstractScreen
{
    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        Clan.GetMyClan();
    }

    public override void OnHomeButtonClicked() => UIManager.Instance.ActivatePreviousScreen();
}

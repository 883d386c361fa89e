namespace Game.UI;

/// <summary>Founds a clan, or changes what it says of itself.</summary>
public sealed class ClanSettingsScreen : AbstractScreen
{
    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        Clan.GetMyClan();
    }

    public override void OnHomeButtonClicked() => UIManager.Instance.ActivatePreviousScreen();
}

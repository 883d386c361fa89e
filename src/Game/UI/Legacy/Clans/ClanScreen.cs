namespace Game.UI;

/// <summary>Shows the player's clan and other clans.</summary>
public sealed class ClanScreen : AbstractScreen
{
    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        Clan.GetMyClan();
    }

    /// <summary>From another player's clan it returns to the previous screen.</summary>
    public override void OnHomeButtonClicked()
    {
        if (Tabs.OfType<ClanScreenOtherClanTab>().Any(tab => tab.Enabled))
            UIManager.Instance.ActivatePreviousScreen();
        else
            base.OnHomeButtonClicked();
    }
}

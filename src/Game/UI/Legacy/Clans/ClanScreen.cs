namespace Game.UI;

/// <summary>The player's clan, and others.</summary>
public sealed class ClanScreen : AbstractScreen
{
    public override void Enable(int tabIndex, int dataId)
    {
        base.Enable(tabIndex, dataId);
        Clan.GetMyClan();
    }

    /// <summary>From a clan that one visits it leads back.</summary>
    public override void OnHomeButtonClicked()
    {
        if (Tabs.OfType<ClanScreenOtherClanTab>().Any(tab => tab.Enabled))
            UIManager.Instance.ActivatePreviousScreen();
        else
            base.OnHomeButtonClicked();
    }
}

/*
 * Guards the profile's tabs: turning on the leaderboards tab without a server connection shows a
 * message and reverts the toggle, while any other activation goes on to the base class.
 */
namespace Game.UI;

/// <summary>The player's profile: statistics, and the leaderboards.</summary>
public sealed partial class ProfileScreen : AbstractScreen
{
    [Authored]
    private CustomToggle? _ratingTablesToggle;

    /// <summary>Leaderboards need a connection to the server.</summary>
    public override void OnToggle(int tabIndex, bool value)
    {
        if (!value)
            return;
        if (
            _ratingTablesToggle.Exists()
            && Tabs[tabIndex].Toggle == _ratingTablesToggle
            && !Meta.ServerConnection.CanAsk(online: true)
        )
        {
            UIManager.Instance.ShowConnectToChangeAccountMessage();
            _ratingTablesToggle.SetActive(false, false);
            // Returns before the base call, so the refused tab isn't handled as selected.
            return;
        }
        base.OnToggle(tabIndex, value);
    }
}

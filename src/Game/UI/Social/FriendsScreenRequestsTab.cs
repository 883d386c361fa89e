/*
 * Lists the players from Friends.AllInviters, or a message if there are none. The periodic refresh
 * and calls to UpdateTabData both pass through UpdateEvent, which loads the list only while the
 * requests toggle is on.
 */
using Game.Meta;
using static FriendsToggleSelector;

namespace Game.UI2;

/// <summary>Incoming friend requests.</summary>
public sealed class FriendsScreenRequestsTab : FriendsScreenAbstract<FriendsDayResult>
{
    [Authored]
    private FriendsDayResult _friendsDayResultTemplate = null!;

    /// <summary>Shown if there are no requests.</summary>
    [Authored]
    private SceneObject _messageScreen = null!;

    protected override FriendsDayResult Template => _friendsDayResultTemplate;

    public override void UpdateTabData() => UpdateEvent();

    protected override void UpdateEvent()
    {
        if (IsOn(ToggleFriendsButtonName.RequestsButton))
            LoadInvitesFriends();
    }

    private void LoadInvitesFriends()
    {
        // A missing list is treated like an empty one.
        AccountInfo[] inviters = Friends.Instance.AllInviters ?? [];
        _messageScreen.IsActive = inviters.Length == 0;
        ShowPlayers(inviters);
    }

    protected override void LoadAccountInfoInCard(FriendsDayResult card, AccountInfo player)
    {
        // The card needs its tab to refresh the list after a response.
        card.FriendsScreenRequestsTab = this;
        base.LoadAccountInfoInCard(card, player);
    }

    /// <summary>
    /// The next refresh with the toggle on builds the cards again.
    /// </summary>
    public override void OnTabDisabled() => DeleteOldContent();
}

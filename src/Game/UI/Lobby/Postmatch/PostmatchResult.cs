/*
 * Fills one row of the results table from a player's entry in the match result. SetData also sets
 * up the friend button through ShowInvite, which depends on the local account, the friend list and
 * whether the game runs offline.
 */
using Game.Meta;

namespace Game.UI2;

/// <summary>The match results of one player.</summary>
public sealed class PostmatchResult : Component
{
    [Authored]
    private MatchPlayerInfo _playerInfo = null!;

    [Authored]
    private Text _kills = null!;

    [Authored]
    private Text _assits = null!;

    [Authored]
    private Text _deaths = null!;

    [Authored]
    private Text _score = null!;

    /// <summary>An image in the colour of the player's team.</summary>
    [Authored]
    private Image? _side;

    /// <summary>Sends a friend request.</summary>
    [Authored]
    private Button? _invite;

    public void SetData(MatchDoneEvent.Player player, bool isOwnSide, bool hasPoints)
    {
        ShowInvite(player.playerId);
        _playerInfo.SetData(
            player.name,
            player.playerId == Account.Instance.PlayerId,
            "",
            AvatarConfig.Instance.GetAvatar(player.avatarId),
            PostmatchScreenLeadersTab.Country(player.countryCode),
            null
        );
        _kills.Value = player.kills.ToString();
        _assits.Value = player.assists.ToString();
        _deaths.Value = player.deaths.ToString();
        _score.Value = player.score.ToString();
        // The score is written in any case and only its visibility depends on the mode, so the row
        // agrees with the column header that the results tab shows or hides.
        _score.Object.IsActive = hasPoints;
        if (_side.Exists())
            _side.Color = isOwnSide ? UIConfig.Instance.allyColor : UIConfig.Instance.enemyColor;
    }

    private void ShowInvite(string playerId)
    {
        if (!_invite.Exists())
            return;
        // Nobody can invite themselves, and offline there is no button. An existing friend still
        // gets the button, but it can't be pressed.
        _invite.Object.IsActive = !LaunchParams.Offline && playerId != Account.Instance.PlayerId;
        _invite.IsInteractable = !Friends.Instance.IsAlreadyFriend(playerId);
        _invite.Clicked.Clear();
        _invite.Clicked.Add(() =>
        {
            // Disabled before the request is sent, so a second press doesn't send another one.
            _invite.IsInteractable = false;
            Friends.Instance.SendFriendInvite(playerId, null, null);
        });
    }
}

/*
 * Lets the player accept or decline one incoming friend request. Both buttons lead to
 * RespondInvite, which locks them while the request is pending and unlocks them in either
 * callback. After an answer the card asks its tab to redraw, so FriendsScreenRequestsTab has to be
 * set by then for the list to update.
 */
using Result = Game.Meta.RespondToFriendInviteRequest.ResultType;

namespace Game.UI2;

/// <summary>An incoming friend request.</summary>
public sealed class FriendsDayResult : FriendsCard
{
    [Authored]
    private Button _addFriendButton = null!;

    [Authored]
    private Button _cancelButton = null!;

    /// <summary>The tab that contains this card.</summary>
    public FriendsScreenRequestsTab? FriendsScreenRequestsTab { get; set; }

    protected override void OnWake()
    {
        _addFriendButton.Clicked.Add(() => RespondInvite(true));
        _cancelButton.Clicked.Add(() => RespondInvite(false));
    }

    /// <summary>
    /// Cards are reused, so a lock left by an earlier request is cleared when the card is shown
    /// again.
    /// </summary>
    protected override void OnEnabled() => SetInteractable(true);

    private void SetInteractable(bool isInteractable) =>
        _addFriendButton.IsInteractable = _cancelButton.IsInteractable = isInteractable;

    private void RespondInvite(bool accept)
    {
        // The inviter is captured here, because the card may show another player by the time the
        // answer arrives.
        if (_accountInfo is not { } inviter)
            return;
        SetInteractable(false);
        Friends.Instance.RespondToFriendInvite(
            inviter.playerId,
            accept,
            (result, _) =>
            {
                SetInteractable(true);
                FriendsScreenRequestsTab.OrNull()?.UpdateTabData();
                // A declined request gives no message, whatever the result. Only a failed call
                // does.
                if (accept)
                    Tell(GetText(result, inviter.name));
            },
            () =>
            {
                SetInteractable(true);
                TellError();
            }
        );
    }

    private static string GetText(Result result, string name) =>
        result switch
        {
            Result.Success => TextsManager.GetTextFormat("friends_added_2languages", name),
            Result.PlayerFriendsLimitExceeded => "friends_screen_player_friends_limit_exceeded",
            Result.InviterFriendsLimitExceeded => "friends_screen_inviter_friends_limit_exceeded",
            _ => "dialog_message_error_during_perform_operation",
        };
}

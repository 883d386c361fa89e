using Game.Meta;
using static FriendsToggleSelector;
using SquadResult = Game.Meta.SendGroupInviteRequest.ResultType;

namespace Game.UI2;

/// <summary>
/// A friend, who can be invited to the squad or removed, or a search result, who can be sent a friend request.
/// </summary>
public sealed class FriendResult : FriendsCard
{
    private const float LockSeconds = 30;

    [Authored]
    private Text _toSquadButtonText = null!;

    [Authored]
    private Button _deleteFriendButton = null!;

    [Authored]
    private Button _toSquadButton = null!;

    /// <summary>Shown while a squad invitation is pending.</summary>
    [Authored]
    private SceneObject _toSquadRool = null!;

    [Authored]
    private Button _addFriendButton = null!;

    /// <summary>The online status from the last update of the friend list.</summary>
    private bool _onlainStatus;

    protected override void OnWake()
    {
        _deleteFriendButton.Clicked.Add(DeleteFriendButtonClick);
        _toSquadButton.Clicked.Add(SendToGroupClick);
        _addFriendButton.Clicked.Add(AddFriendClick);
    }

    protected override void OnEnabled()
    {
        Unlock();
        if (FriendsUpdateContent.Instance.OrNull() is { } clock)
            clock.UpdateFriendsAction += UpdateAccount;
    }

    protected override void OnDisabled()
    {
        if (FriendsUpdateContent.Instance.OrNull() is { } clock)
            clock.UpdateFriendsAction -= UpdateAccount;
    }

    private void Unlock()
    {
        _deleteFriendButton.IsInteractable = _addFriendButton.IsInteractable = true;
        _toSquadButton.IsInteractable = false;
    }

    public override void SetAccountInfo(AccountInfo info)
    {
        bool isOther = _accountInfo?.playerId != info.playerId;
        base.SetAccountInfo(info);
        if (isOther)
        {
            StopTasks();
            Unlock();
            _toSquadRool.IsActive = _onlainStatus = false;
            InitInBattleMessage(false);
        }
        UpdateAccount();
    }

    public void UpdateAccount()
    {
        if (_accountInfo == null || !IsOn(ToggleFriendsButtonName.FriendsButton))
            return;
        UpdateOnlineStatus();
        CheckFriendButton();
        CheckPlayerToSquad();
    }

    public void UpdateOnlineStatus() =>
        Friends.Instance.ListFriends(
            answer =>
            {
                if (
                    Array.Find(answer.friends, friend => friend.playerId == _accountInfo?.playerId)
                    is not { } friend
                )
                    return;
                _onlainStatus = friend.online;
                SetStatus(friend.online);
            },
            null
        );

    private void CheckFriendButton()
    {
        bool isFriend = Friends.Instance.IsAlreadyFriend(_accountInfo!.playerId);
        _addFriendButton.Object.IsActive = !isFriend;
        _deleteFriendButton.Object.IsActive = _toSquadButton.Object.IsActive = isFriend;
    }

    private void CheckPlayerToSquad()
    {
        if (!_onlainStatus || _toSquadRool.IsActive)
        {
            _toSquadButton.IsInteractable = false;
            ColorSquadText(false);
        }
        else if (Friends.Instance.IsAlreadyFriend(_accountInfo!.playerId))
        {
            _toSquadButton.IsInteractable = true;
            InitInBattleMessage(Group.Instance.IsAlreadyGroup(_accountInfo.playerId));
        }
    }

    /// <param name="isInSquad">Whether the friend is in the player's squad, so that no invitation is possible.</param>
    private void InitInBattleMessage(bool isInSquad)
    {
        if (_toSquadButton.Object.Get<Image>() is { } ground)
            ground.IsEnabled = !isInSquad;
        _toSquadButtonText.Value = TextsManager.GetTextFormat(
            isInSquad ? "in_squad" : "friends_squad_2languages",
            _accountInfo?.name
        );
        ColorSquadText(isInSquad);
    }

    /// <summary>Dark on the golden button, light while it is disabled.</summary>
    private void ColorSquadText(bool isInSquad) =>
        _toSquadButtonText.Color =
            isInSquad ? PaleRed
            : _toSquadButton.IsInteractable ? new(0, 0, 0)
            : Color.White;

    private void DeleteFriendButtonClick()
    {
        if (_accountInfo is not { } friend)
            return;
        Ask("friends_remove_popup", friend.name, () =>
        {
            Run(UnblockButton(_deleteFriendButton, LockSeconds));
            Friends.Instance.RemoveFriend(
                friend.playerId,
                _ => FriendsUpdateContent.Instance.OrNull()?.UpdateNow(),
                TellError
            );
        });
    }

    private void AddFriendClick()
    {
        if (_accountInfo is not { } player || Friends.Instance.IsAlreadyFriend(player.playerId))
            return;
        Ask("friends_add_popup", player.name, () => SendInvite(player));
    }

    private void SendInvite(AccountInfo player) =>
        Friends.Instance.SendFriendInvite(
            player.playerId,
            result =>
            {
                if (result == SendFriendInviteRequest.ResultType.Success && IsStill(player))
                    Run(UnblockButton(_addFriendButton, LockSeconds));
                Friends.ShowInviteResult(result, player.name);
            },
            TellError
        );

    /// <summary>Cards are reused, so a response may arrive when the card already shows another player.</summary>
    private bool IsStill(AccountInfo player) =>
        Object.IsActiveInTree && _accountInfo?.playerId == player.playerId;

    private void SendToGroupClick()
    {
        if (_accountInfo is { } friend)
            Ask("friends_add_squad", friend.name, () => SendGroupInvite(friend));
    }

    private void SendGroupInvite(AccountInfo friend) =>
        Group.Instance.SendGroupInvite(
            friend.playerId,
            (result, _) =>
            {
                if (result == SquadResult.Success && IsStill(friend))
                {
                    _toSquadRool.IsActive = true;
                    _toSquadButton.IsInteractable = false;
                }
                if (result == SquadResult.InviteeNewerVersion)
                    UIManager.Instance.ShowUpdateGameDialog();
                else
                    Tell(GetText(result, friend.name));
            },
            TellError
        );

    internal static string GetText(SquadResult result, string name) =>
        result switch
        {
            SquadResult.Success => "friends_screen_invite_sent",
            SquadResult.GroupMembersLimitExceeded => "friends_screen_group_members_limit_exceeded",
            SquadResult.GroupInviteesLimitExceeded => "friends_screen_group_invitees_limit_exceeded",
            SquadResult.InviteeOlderVersion => TextsManager.GetTextFormat(
                "friends_screen_invite_to_squad_older_version",
                name,
                UIConfig.Instance.GoldColorHex
            ),
            _ => "dialog_message_error_during_perform_operation",
        };
}

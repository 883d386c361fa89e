using Game.Meta;
using Game.UI2;

namespace Game;

// Does what the squad waits for, as soon as the player is free.
public sealed partial class ClientManager
{
    private readonly PendingSquadEvents _squadEvents = new();

    /// <summary>In a match, or on the way into it.</summary>
    private bool IsInOnlineBattle => IsPlayingOnlineMatch() && _state <= ClientState.Playing;

    private void HandleSquadEvents()
    {
        // While the game starts, there is no screen yet that could show any of it.
        if (GameUI.Instance is not { IsInitialized: true })
            return;
        if (_squadEvents.HasSearch)
            JoinLeader();
        // Not during a match, where a dialog would take the controls away.
        if (
            _squadEvents.ShouldTellRemoval()
            && _state is ClientState.Idle or ClientState.SearchingMatch or ClientState.WatchingGameResult
            && !DialogMessageScreen.IsShown
        )
            UIManager
                .Instance.OrNull()
                ?.ShowDialogMessage(
                    TextsManager.GetText("friends_screen_kicked"),
                    _squadEvents.OnRemovalRead,
                    owner: this
                );
        if (_squadEvents.GetInviteToShow(_state == ClientState.Idle) is { } invite)
            ShowInvite(invite);
    }

    /// <summary>
    /// A search has to wait until the player has seen his last result, but a match that it has found does not.
    /// </summary>
    private void JoinLeader()
    {
        bool isInOfflineBattle = _isOfflineMatch && IsInBattle;
        if (_state == ClientState.SearchingMatch || IsInOnlineBattle)
            _squadEvents.EndSearch();
        else if (_squadEvents.Match is { } match)
        {
            if (isInOfflineBattle || _state is ClientState.Idle or ClientState.WatchingGameResult)
                JoinMatch(match);
        }
        else if (
            (isInOfflineBattle || _state == ClientState.Idle)
            && ServerConnection.Instance.OrNull() is not { IsBusy: true }
        )
            JoinSearch();
    }

    private void JoinSearch()
    {
        bool isUncertain = _squadEvents.IsSearchUncertain;
        _squadEvents.EndSearch();
        if (_isOfflineMatch)
            LeaveMatch(true);
        if (isUncertain)
        {
            EnterOnlineMatch("");
            return;
        }
        _matchmakingSecret = "";
        State = ClientState.SearchingMatch;
        BeginOnlineMatch();
        UIManager.Instance.OrNull()?.ActivateMatchmakingScreen("");
    }

    private void JoinMatch(PotentialMatchCreatedEvent potential)
    {
        _squadEvents.EndSearch();
        if (_isOfflineMatch)
            LeaveMatch(true);
        else if (_state == ClientState.WatchingGameResult)
            StopWatchingGameResult();
        PreloadCharacterSkins(potential);
        PreloadCharacterWeapons(potential);
        ApplyMatchInfo(potential.matchInfo);
        DebugAutoMatchPlayer.OnPreMatchingSucceeded();
        EnterMatch(potential.matchInfo, null, true);
    }

    private void ShowInvite(GroupInviteEvent invite) =>
        DialogMessageScreen.ShowTemporaryOkCancelPrompt(
            "dialog_message_confirmation",
            TextsManager.GetTextFormat("friends_squad_invite", invite.inviter.name),
            () =>
            {
                _squadEvents.OnAnswered(invite);
                // What happened in the last squad no longer matters.
                _squadEvents.OnRemovalRead();
                AcceptInvite(invite);
            },
            () =>
            {
                _squadEvents.OnAnswered(invite);
                Group.Instance.RespondToGroupInvite(invite.group.groupId, false, null, null);
            },
            "dialog_message_ok",
            false,
            PendingSquadEvents.InviteTime,
            owner: this
        );

    private void AcceptInvite(GroupInviteEvent invite)
    {
        UIManager? screens = UIManager.Instance.OrNull();
        screens?.ShowPerformingOperationMessage();
        ServerConnection.Ask(
            new StopMatchmakingRequest(),
            answer =>
            {
                screens?.HideDialogMessage();
                if (answer.type == StopMatchmakingRequest.ResponseType.Success)
                    _squadEvents.EndSearch();
                // A match has just been found for him. One that he has left doesn't keep him from joining.
                else if (_state != ClientState.Idle || _squadEvents.HasSearch)
                    return;
                Group.Instance.RespondToGroupInvite(invite.group.groupId, true, Tell, null);
            },
            () =>
            {
                Group.Instance.RespondToGroupInvite(invite.group.groupId, false, null, null);
                screens?.ShowDisconnectMessage();
            }
        );

        void Tell(RespondToGroupInviteRequest.ResultType result, GroupInfo? _)
        {
            if (result == RespondToGroupInviteRequest.ResultType.Success)
                _squadEvents.OnJoined();
            else
                screens?.ShowDialogMessage(
                    TextsManager.GetText(
                        result == RespondToGroupInviteRequest.ResultType.GroupIsFull
                            ? "friends_screen_group_is_full"
                            : "friends_screen_group_invite_expired"
                    )
                );
        }
    }
}

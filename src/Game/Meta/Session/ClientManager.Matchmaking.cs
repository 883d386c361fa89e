/*
 * Takes the player from the lobby into the search for an online match, and from there into the
 * match or back to the lobby. EnterOnlineMatch sets SearchingMatch and sends a request through
 * StartMatchmaking; HandleMatchmakingAnswer then shows the queue, hands the match to EnterMatch,
 * or returns to Idle. Answers compete with events of the meta server, which change the same
 * _state, so the handlers check it before they act. TryLeaveMatch goes the other way and has the
 * server stop a search before the client leaves it.
 */
using Game.Meta;
using Game.UI2;

namespace Game;

// Matchmaking.
public sealed partial class ClientManager
{
    /// <summary>Secret of the search that starts after the tutorial.</summary>
    private const string TutorialSecret = "tutorial";

    /// <summary>
    /// Holds the secret of the latest request as it was passed in, tutorial value included. The
    /// queue screen receives it, and OnMetaDisconnect repeats a lost search with it.
    /// </summary>
    private string _matchmakingSecret = "";

    /// <summary>A request is in progress.</summary>
    private bool _isStartingMatchmaking;

    /// <param name="matchmakingSecret">Secret of a private match; empty for public matches.</param>
    public void EnterOnlineMatch(string matchmakingSecret)
    {
        // Starting a search resets the match fields, which would cut a running match off from its
        // session, so it is allowed only from Idle.
        if (_state != ClientState.Idle)
        {
            SendMatchMakingLog("EnterOnlineMatch received in wrong state");
            LogWrongState(nameof(EnterOnlineMatch), _state);
            return;
        }
        if (matchmakingSecret != TutorialSecret)
        {
            AnalyticsManager.Instance.StartTimedEvent("menuPlay");
            AnalyticsManager.Instance.FirstTimeOnlinePlayButtonClick();
        }
        // Set before the request goes out: a refusal or a failed request that arrives in Idle is
        // dropped without a message.
        State = ClientState.SearchingMatch;
        BeginOnlineMatch();
        if (LaunchParams.Offline)
            ConnectToTestServer();
        else
            StartMatchmaking(matchmakingSecret == TutorialSecret, matchmakingSecret);
    }

    /// <summary>Forgets everything about the last match.</summary>
    private void BeginOnlineMatch()
    {
        _matchSession = null;
        _matchDoneEvent = null;
        _isOfflineMatch = false;
        _isReconnecting = false;
        _successiveReconnectsCount = 0;
        _shouldConnectViaProxy = Prefs.GetInt("force_proxy") == 1;
        AfkWarningActive = false;
    }

    /// <param name="session">Null if the meta server has not sent the address yet.</param>
    private void EnterMatch(MatchInfo match, MatchSession? session, bool canSelectPresets)
    {
        // Must come before the assignment, because it sets _matchSession to null.
        BeginOnlineMatch();
        (_matchInfo, _matchSession) = (match, session);
        Run(PrepareMatch(canSelectPresets));
    }

    /// <summary>
    /// The flag changeScreenOnFailure decides whether the start screen opens when the search ends
    /// without a match. The state is not checked here, since OnMetaDisconnect calls this in the
    /// middle of a search to repeat it.
    /// </summary>
    public void StartMatchmaking(bool changeScreenOnFailure, string matchmakingSecret)
    {
        AfkWarningActive = false;
        if (_isStartingMatchmaking)
            return;
        // Both callbacks clear this, so one request runs at a time. A call in between is dropped
        // together with its secret, and _matchmakingSecret keeps matching the request under way.
        _isStartingMatchmaking = true;
        _matchmakingSecret = matchmakingSecret;
        UIManager.Instance.OrNull()?.ShowPerformingOperationMessage();
        StartMatchmakingRequest request = new()
        {
            secret = matchmakingSecret == TutorialSecret ? "" : matchmakingSecret,
        };
        ServerConnection.Ask(
            request,
            answer =>
            {
                _isStartingMatchmaking = false;
                HandleMatchmakingAnswer(answer, changeScreenOnFailure);
            },
            () =>
            {
                _isStartingMatchmaking = false;
                SendMatchMakingLog("Start match making failed");
                // An event may have ended the search or found a match while the request was
                // pending; the failure then no longer concerns the player.
                if (_state != ClientState.SearchingMatch)
                    return;
                StopSearching(changeScreenOnFailure);
                UIManager.Instance.OrNull()?.ShowDisconnectMessage();
            }
        );
    }

    /// <summary>Opens the lobby if the screen of the search was open.</summary>
    private void StopSearching(bool changeScreen)
    {
        State = ClientState.Idle;
        if (changeScreen)
            UIManager.Instance.OrNull()?.ActivateStartScreen();
    }

    /// <summary>
    /// Queue, Placing and Match mean that the server accepts the search; the other named answers
    /// refuse it. In Idle, a Queue answer switches back to SearchingMatch and is handled, while
    /// NotALeader is dropped by the state check.
    /// </summary>
    private void HandleMatchmakingAnswer(StartMatchmakingRequest.Response answer, bool changeScreenOnFailure)
    {
        UIManager? screens = UIManager.Instance.OrNull();
        bool isSearching =
            answer.state
            is StartMatchmakingRequest.State.Queue
                or StartMatchmakingRequest.State.Placing
                or StartMatchmakingRequest.State.Match;
        // An earlier search has ended before the answer to this one.
        if (isSearching && _state == ClientState.Idle)
            State = ClientState.SearchingMatch;
        // An event about the match was faster.
        if (_state != ClientState.SearchingMatch)
            return;
        if (Group.Instance.Size > 0 && isSearching)
            AnalyticsManager.Instance.GroupEvent(
                "StartMatchmaking",
                Group.Instance.Size,
                "matchmakingState",
                answer.state
            );
        switch (answer.state)
        {
            case StartMatchmakingRequest.State.Queue:
                SendMatchMakingLog("MatchMaking started. Showing match making screen");
                screens?.SetEstimatedMatchmakingTime(answer.estimatedWaitTime);
                screens?.ActivateMatchmakingScreen(_matchmakingSecret);
                break;
            case StartMatchmakingRequest.State.Placing:
                SendMatchMakingLog(
                    "MatchMaking is ready to connect player to map! Looks like group leader have started MM"
                );
                // No session is known yet; HandleMatchReady fills in _matchSession when
                // MatchReadyEvent arrives.
                EnterMatch(answer.matchInfo, null, true);
                break;
            case StartMatchmakingRequest.State.Match:
                SendMatchMakingLog("MatchMaking tells that match is already playing, reconnecting!");
                // The match already runs, so the answer brings its session and the player gets no
                // choice of presets.
                EnterMatch(answer.matchInfo, answer.matchSession, false);
                break;
            case StartMatchmakingRequest.State.NotALeader:
                Refuse("not a leader", "friends_screen_only_leader_can_start", changeScreenOnFailure);
                return;
            case StartMatchmakingRequest.State.GroupMembersOffline:
                Refuse(
                    "members offline or in match",
                    "friends_screen_group_members_offline",
                    changeScreenOnFailure,
                    answer.names
                );
                return;
            case StartMatchmakingRequest.State.GroupMembersInMatch:
                Refuse(
                    "members offline or in match",
                    "friends_screen_group_members_in_match",
                    changeScreenOnFailure,
                    answer.names
                );
                return;
            case StartMatchmakingRequest.State.GroupIsTooBig:
                Refuse("group is too big", "friends_screen_group_is_too_big", changeScreenOnFailure);
                return;
            case StartMatchmakingRequest.State.ObsoleteGameVersion:
                SendMatchMakingLog("StartMatchMaking failed - obsolete game version");
                StopSearching(changeScreenOnFailure);
                screens?.ShowUpdateGameDialog(requiredToPlayOnline: true);
                return;
        }
        // Closes the message opened by StartMatchmaking. The refusals return before this point,
        // otherwise their own dialogs would vanish at once.
        screens?.HideDialogMessage();
    }

    /// <summary>
    /// Ends the search first, so that the text appears after a possible change of screen. With
    /// names, the text is a format that receives them as one string, such as "A, B" for two
    /// players, and a colour.
    /// </summary>
    private void Refuse(string reason, string textKey, bool changeScreen, string[]? names = null)
    {
        SendMatchMakingLog($"StartMatchMaking failed - {reason}");
        StopSearching(changeScreen);
        UIManager
            .Instance.OrNull()
            ?.ShowDialogMessage(
                names == null
                    ? TextsManager.GetText(textKey)
                    : TextsManager.GetTextFormat(
                        textKey,
                        ClansConfig.FixString(string.Join(", ", names)),
                        UIConfig.Instance.RedColorHex
                    )
            );
    }

    /// <summary>Asks for confirmation first. The result of a finished battle follows by itself.</summary>
    public void TryLeaveMatch()
    {
        if (_state is ClientState.Idle or ClientState.PlayingFinishedGame or ClientState.WaitingGameResult)
            return;
        bool isSearching = _state == ClientState.SearchingMatch;
        DialogMessageScreen.ShowOkCancelPrompt(
            "dialog_message_confirmation",
            isSearching ? "matchmaking_stop_dialog"
                : BattleManager.IsTutorial ? "tutorial_leave"
                : "dialog_message_leave_match",
            () =>
            {
                // An offline search went to the test server and did not ask for matchmaking, so
                // there is nothing to stop on the meta server.
                if (isSearching && !LaunchParams.Offline)
                    StopMatchmaking();
                else
                {
                    // A player who skips the tutorial is not sent there again.
                    if (BattleManager.IsTutorial)
                        Account.Instance.SetTutorialSceneFinished(null, null);
                    LeaveMatch(false);
                }
            },
            owner: this
        );
    }

    /// <summary>
    /// The client leaves only after the server reports success. With another answer the message
    /// closes and the state stays as it is; a failed request ends in LeaveDisconnected.
    /// </summary>
    private void StopMatchmaking()
    {
        UIManager? screens = UIManager.Instance.OrNull();
        screens?.ShowPerformingOperationMessage();
        ServerConnection.Ask(
            new StopMatchmakingRequest(),
            answer =>
            {
                if (answer.type == StopMatchmakingRequest.ResponseType.Success)
                    LeaveMatch(false);
                screens?.HideDialogMessage();
            },
            LeaveDisconnected
        );
    }

    /// <summary>
    /// Same path as the return to a running match: the session is known from the start and presets
    /// are not offered.
    /// </summary>
    public void EnterOnlineMatchAsSpectator(MatchInfo matchInfo, MatchSession matchSession) =>
        EnterMatch(matchInfo, matchSession, false);
}

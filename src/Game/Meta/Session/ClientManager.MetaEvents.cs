/*
 * Reacts to the connection and the events of the meta server, and keeps the match state, the
 * account and the advertisement listeners in step with them. OnWake subscribes the handlers unless
 * the game runs offline. HandleMetaEvent offers each event to _squadEvents first and then acts on
 * it by type; the match events lead from PotentialMatchCreatedEvent to MatchReadyEvent, or to a
 * failure or cancellation. They can arrive late or repeated, so their handlers compare them with
 * _state and _squadEvents.HasSearch. OnMetaDisconnect decides whether a lost connection ends the
 * match, repeats the search or changes nothing.
 */
using Game.Meta;
using Game.UI2;

namespace Game;

// Events of the meta server about matches, squads and advertisements.
public sealed partial class ClientManager
{
    /// <summary>
    /// Raised for each status, not just Ok, so listeners must check it. With Ok the account has
    /// been updated before.
    /// </summary>
    public event Action<
        VideoAdItemNotificationEvent.Status,
        KitItemsListData.Reward[]
    >? OnVideoAdItemNotification;
    public event Action<VideoAdPostMatchNotificationEvent.Status>? OnVideoAdPostMatchNotification;
    public event Action<VideoAdAddQuestNotificationEvent.Status>? OnVideoAdQuestAddedNotification;
    public event Action<VideoAdReplaceQuestNotificationEvent.Status>? OnVideoAdQuestReplacedNotification;

    /// <summary>Why the server has rejected this device; null after a successful connection.</summary>
    private KickReason? _kickReason;

    /// <summary>The server requires a newer version of the game.</summary>
    public bool DisconnectedWithOldGameVersion => _kickReason == KickReason.UpdateRequired;

    protected override void OnWake()
    {
        // Offline, or without a server connection, nothing is subscribed and none of the handlers
        // below is called through it.
        if (LaunchParams.Offline || ServerConnection.Instance.OrNull() is not { } server)
            return;
        server.OnConnect += OnMetaConnect;
        server.OnDisconnect += OnMetaDisconnect;
        server.OnEvent += HandleMetaEvent;
    }

    /// <summary>
    /// Also stops ShowKickReason from showing an outdated reason after a later disconnect.
    /// </summary>
    private void OnMetaConnect() => _kickReason = null;

    /// <summary>
    /// Sorts disconnects into three groups. Multilogin and UpdateRequired are remembered for
    /// ShowKickReason and end an online match; ServerIsUpdating ends it too but is not remembered;
    /// another code leaves a running match alone.
    /// </summary>
    private void OnMetaDisconnect(int code)
    {
        KickReason reason = (KickReason)code;
        // A code that matches no KickReason is an ordinary loss of connection; the squad logic is
        // told which of the two it is.
        _squadEvents.OnDisconnect(Enum.IsDefined(reason));
        if (reason is KickReason.Multilogin or KickReason.UpdateRequired)
            _kickReason = reason;
        else if (reason != KickReason.ServerIsUpdating)
        {
            // The search is asked for again with the same secret, and the start screen opens if
            // that fails. In other states the connection to the meta server is not needed to go
            // on.
            if (_state == ClientState.SearchingMatch)
                StartMatchmaking(true, _matchmakingSecret);
            return;
        }
        // Read before LeaveMatch, because the choice of message below still needs to know whether
        // there was a match.
        bool wasInMatch = _state != ClientState.Idle && !_isOfflineMatch;
        if (wasInMatch)
            LeaveMatch(false);
        // Shown last, so that no other screen covers it.
        UIManager? screens = UIManager.Instance.OrNull();
        if (reason == KickReason.ServerIsUpdating)
        {
            // Falls back to the disconnect message when the update message reports false. Without
            // screens the comparison is null == false, which is false, so the next line is not
            // reached.
            if (screens?.ShowServerUpdatingMessage() == false && wasInMatch)
                screens.ShowDisconnectMessage();
        }
        // In an offline match the update can wait; the lobby asks for it later.
        else if (reason == KickReason.Multilogin || !_isOfflineMatch)
            ShowKickReason();
    }

    /// <summary>Shows the player why the server has rejected this device, with a way to reconnect.</summary>
    /// <returns>False if it was not rejected.</returns>
    public bool ShowKickReason()
    {
        // Without screens the reason stays stored, so a later call can still show it.
        if (_kickReason == null || UIManager.Instance.OrNull() is not { } screens)
            return false;
        if (DisconnectedWithOldGameVersion)
            screens.ShowUpdateGameDialog(requiredToPlayOnline: true);
        else
            screens.ShowDialogMessage(TextsManager.GetText("dialog_message_kick_multilogin"), () =>
            {
                // Cleared before connecting, so that the dialog returns only if the server rejects
                // this device again.
                _kickReason = null;
                ServerConnection.Instance.OrNull()?.Connect(0, "");
            });
        return true;
    }

    private void HandleMetaEvent(AbstractEvent told)
    {
        // Must be read before _squadEvents handles the event, which may end its search. The case
        // for MatchmakingFailedEvent needs the value from before.
        bool wasAwaited = _squadEvents.HasSearch;
        _squadEvents.HandleEvent(told);
        switch (told)
        {
            case PotentialMatchCreatedEvent potential:
                HandlePotentialMatch(potential);
                break;
            case MatchReadyEvent ready:
                HandleMatchReady(ready);
                break;
            case MatchDoneEvent done:
                // Stored twice: BeginOnlineMatch clears _matchDoneEvent for the next match, while
                // LatestMatchResult is not touched there.
                _matchDoneEvent = MatchDoneEvent.LatestMatchResult = done;
                FinishedMatchesCount++;
                break;
            // Otherwise the player knows nothing of the search yet.
            case MatchmakingFailedEvent when IsLookingForServer || !wasAwaited:
                HandleMatchmakingFailed();
                break;
            case MatchmakingCancelledEvent cancelled:
                HandleMatchmakingCancelled(cancelled);
                break;
            case GroupKickEvent kick:
                Group.Instance.KickGroup(kick.groupId);
                break;
            case AccountChangedEvent changed:
                Account.Instance.Init(changed.account, true);
                break;
            case VideoAdItemNotificationEvent ad:
                if (ad.status == VideoAdItemNotificationEvent.Status.Ok)
                {
                    // Confirms the reward to the server by its id, then takes over the account
                    // that contains it.
                    Account.Instance.SendVideoAdItemNotificationReceived(ad.id, null, null);
                    Account.Instance.Init(ad.account, true);
                }
                OnVideoAdItemNotification?.Invoke(ad.status, ad.rewards);
                Logger.Log(
                    $"Video Ad Item Notification! Id = {ad.id}, Status: {ad.status}; rewards: {ad.rewards.Length}"
                );
                break;
            case VideoAdPostMatchNotificationEvent ad:
                if (ad.status == VideoAdPostMatchNotificationEvent.Status.Ok)
                {
                    // The event holds the whole account and not the amount earned, so the balance
                    // is read before and after: 1200 and then 1250 report a reward of 50.
                    long before = Account.Instance.SoftCurrency;
                    Account.Instance.Init(ad.account, true);
                    DevToDevManager.Instance.AddRewardMetricForPatches(
                        (int)(Account.Instance.SoftCurrency - before),
                        true
                    );
                }
                OnVideoAdPostMatchNotification?.Invoke(ad.status);
                Logger.Log($"Video Ad Post Match Notification! Status = {ad.status}");
                break;
            case VideoAdAddQuestNotificationEvent ad:
                if (ad.status == VideoAdAddQuestNotificationEvent.Status.Ok)
                    Account.Instance.Init(ad.account, true);
                OnVideoAdQuestAddedNotification?.Invoke(ad.status);
                Logger.Log($"Video Ad Quest Added Notification! Status: {ad.status}");
                break;
            case VideoAdReplaceQuestNotificationEvent ad:
                if (ad.status == VideoAdReplaceQuestNotificationEvent.Status.Ok)
                    Account.Instance.Init(ad.account, true);
                OnVideoAdQuestReplacedNotification?.Invoke(ad.status);
                Logger.Log($"Video Ad Quest Replaced Notification! Status: {ad.status}");
                break;
            case DevMatchMakingUpdateEvent lobby:
                lobby.data.lastUpdateTimeUTC = Clock.Utc.UtcDateTime;
                // The server sends a number of seconds, which becomes a fixed moment on the local
                // clock: 5 seconds at 12:00:00 give 12:00:05. Until everyone is ready no start is
                // set here.
                if (lobby.data.allReady)
                    lobby.data.startMatchAtTimeUTC = Clock.Utc.UtcDateTime.AddSeconds(
                        lobby.data.startMatchInSec
                    );
                MetaDebug.DevMatchMaking.DMData = lobby.data;
                break;
            case MetaDebugPingEvent ping when MainMenuDebugButtons.Exists:
                MainMenuDebugButtons.Instance.HandleMetaPingNotificationReply(ping.pingId);
                break;
        }
    }

    /// <summary>
    /// Joins the match if the player is searching or still looks at the last result. Events that
    /// need no action are skipped, and in the remaining cases the client leaves what it is doing.
    /// </summary>
    private void HandlePotentialMatch(PotentialMatchCreatedEvent potential)
    {
        if (_state is ClientState.SearchingMatch or ClientState.WatchingGameResult)
        {
            SendMatchMakingLog($"PotentialMatchCreated received, client state: {_state}");
            JoinMatch(potential);
            return;
        }
        // A repeated request was answered with the same match, or the player joins when he is free.
        if (IsLookingForServer || _isOfflineMatch || _squadEvents.HasSearch && !IsInOnlineBattle)
            return;
        // Reached, for example, during an online battle, or in Idle when no squad search is under
        // way. The server then assumes a match that the client did not expect.
        SendMatchMakingLog($"PotentialMatchCreated received in wrong state: {_state}");
        LogWrongState(potential.Type, _state);
        LeaveMatch(false);
    }

    /// <summary>
    /// Covers the time from the start of the search until the session is known. Within it a new
    /// session is welcome and a failure concerns the player.
    /// </summary>
    private bool IsLookingForServer =>
        _state is ClientState.SearchingMatch or ClientState.PreparingMatch or ClientState.WaitingMatchSession;

    private void HandleMatchReady(MatchReadyEvent ready)
    {
        if (IsLookingForServer)
        {
            // Stored only while the client waits for it, so that a late event cannot replace the
            // session of another match.
            _matchSession = ready.matchSession;
            DebugAutoMatchPlayer.OnMatchSessionReceived();
        }
        // Otherwise the client has asked for it before, or will do so when the player is free to join.
        else if (!_squadEvents.HasSearch && ready.matchSession.playerSessionId != PlayerSessionId)
            LogLateEvent(ready.Type);
        // Applied in any state, unlike the session above.
        ApplyMatchInfo(ready.matchInfo);
        UIManager.Instance.OrNull()?.HideDialogMessage();
    }

    /// <summary>Once the player has left a match, the server may still tell what it has found out about it.</summary>
    private void LogLateEvent(EventType type)
    {
        // An offline match counts as having left, because the event can only be about an earlier
        // online match.
        if (_state == ClientState.Idle || _isOfflineMatch)
            Logger.LogWarning($"Received {type} event after leaving the match");
        else
            LogWrongState(type, _state);
    }

    private void HandleMatchmakingFailed()
    {
        // Kept from before the calls below, since the choice of text depends on the stage at which
        // the search failed.
        ClientState state = _state;
        if (!IsLookingForServer)
        {
            LogLateEvent(EventType.MatchmakingFailed);
            return;
        }
        DebugAutoMatchPlayer.OnMatchMakingFailed();
        Logger.LogErrorFormat(
            "HandleMatchmakingFailedEvent: Received {0} event in state = {1}",
            EventType.MatchmakingFailed,
            state
        );
        // In SearchingMatch no match has come about yet; in PreparingMatch or WaitingMatchSession
        // there was a match, but no server for it.
        LeaveWith(
            state == ClientState.SearchingMatch
                ? "dialog_cant_create_match"
                : "dialog_no_free_servers_for_match"
        );
    }

    private void HandleMatchmakingCancelled(MatchmakingCancelledEvent cancelled)
    {
        // Once a match is found or the player is back in Idle, there is no search left to cancel.
        if (_state != ClientState.SearchingMatch)
            return;
        State = ClientState.Idle;
        UIManager? screens = UIManager.Instance.OrNull();
        screens?.ActivateStartScreen();
        // A player who stopped the search himself, or a cancellation without a name behind it,
        // needs no explanation. Otherwise the dialog names the squad member who stopped it.
        if (cancelled.playerId.Length == 0 || cancelled.playerId == Account.Instance.PlayerId)
            screens?.HideDialogMessage();
        else
            screens?.ShowDialogMessage(
                TextsManager.GetTextFormat(
                    "matchmaking_stopped_by_squad_member",
                    ClansConfig.FixString(cancelled.name),
                    UIConfig.Instance.RedColorHex
                )
            );
    }
}

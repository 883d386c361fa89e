/*
 * Decides what happens when the connection to a battle fails or a step on the way takes too long.
 * Disconnects, network errors and timeouts after connecting meet in HandleGameServerDisconnect,
 * which leaves the match, tries the proxy, keeps waiting for the result or reconnects, depending
 * on the state. Reconnect starts the preparation of the match anew until its limit is reached.
 * CheckTimeouts compares _timer with the limit of the current state, so it has to be called
 * repeatedly. Before a reconnect, ShowResultOfMissedEnd checks whether the match is already over.
 */
using KNet;

namespace Game;

// Handles a lost connection to the game server, and timeouts while connecting.
public sealed partial class ClientManager
{
    /// <summary>
    /// Five reconnects are allowed; the next loss that would need one leaves the match.
    /// </summary>
    private const int MaxReconnects = 5;

    /// <summary>Number of reconnects in this match, including successful ones.</summary>
    private int _successiveReconnectsCount;
    /// <summary>
    /// Set by Reconnect and cleared by the next accepted connection, which is thereby logged and
    /// counted as a reconnect.
    /// </summary>
    private bool _isReconnecting;

    private void OnGameServerDisconnect()
    {
        SendMatchMakingLog($"Disconnected from game server. State: {_state}");
        HandleGameServerDisconnect("Disconnect", null);
    }

    private void OnGameServerNetworkError(NetworkErrorData error)
    {
        SendMatchMakingLog(
            $"Disconnected from game server. Network error: {error.errorCode}, operation: '{error.operation}' Client state: {_state}"
        );
        HandleGameServerDisconnect(error.errorCode.ToString(), error.operation);
    }

    private void OnGameServerTimeoutDisconnect(ClientState state) =>
        HandleGameServerDisconnect($"Timeout: {state}", null);

    /// <summary>After a lost connection the client reconnects, up to a limit per match.</summary>
    /// <param name="operation">The transport call that failed, or null.</param>
    public void HandleGameServerDisconnect(string reason, string? operation)
    {
        Logger.Log("Disconnected from server!");
        // Checked first, because a kick for inactivity must not lead to a reconnect. Clearing the
        // flag keeps a later loss from being taken for another kick.
        if (AfkWarningActive)
        {
            SendMatchMakingLog("Disconnected from game server by AFK system!");
            AfkWarningActive = false;
            LeaveWith("afk_kicked");
            return;
        }
        // A test server does not keep the player's place.
        if (LaunchParams.Offline && _state != ClientState.ConnectingToGameServer)
        {
            LeaveMatch(false);
            return;
        }
        // True means that the network is already shut down and the wait for the result has begun,
        // so the connection logic below must not run.
        if (ShowResultOfMissedEnd())
            return;
        SendMatchMakingLog("Disconnected from game server! (handled by connection logic)");
        switch (_state)
        {
            case ClientState.Idle or ClientState.SearchingMatch:
                // There is no battle to return to in these states, so the call is logged and the
                // state stays as it is.
                SendMatchMakingLog("HandleGameServerDisconnect received in wrong state");
                Logger.LogErrorFormat("HandleGameServerDisconnect called in wrong state = {0}", _state);
                break;
            // The match is over; the result comes from the meta server.
            case ClientState.PlayingFinishedGame or ClientState.WaitingGameResult:
                // Neither leaves the match nor reconnects, so the client can go on waiting for the
                // result.
                ShutDownNetwork();
                break;
            case ClientState.ConnectingToGameServer
                when !_shouldConnectViaProxy && _matchSession is { proxyHost.Length: > 0 }:
                Logger.Log("Trying to connect via proxy...");
                // Set before the second attempt, so that a failure over the proxy no longer
                // matches this case and reaches the next one, which leaves the match.
                _shouldConnectViaProxy = true;
                ShutDownNetwork();
                ConnectViaProxy();
                break;
            case ClientState.ConnectingToGameServer:
                SendMatchMakingLog(
                    $"Didn't connect to game server. Leaving match. Server IP: {LastUsedIpAddress.Replace('.', '-')}"
                );
                Logger.LogError("Didn't connect to gameServer");
                LeaveWith("dialog_message_cant_connect_to_game_server");
                break;
            default:
                // Reached, for instance, when the connection is lost while playing or while
                // syncing the world.
                Reconnect(reason, operation);
                break;
        }
    }

    /// <summary>Its game server is gone if a match has ended while this client was still on the way into it.</summary>
    /// <returns>False if there is no result.</returns>
    private bool ShowResultOfMissedEnd()
    {
        if (_matchDoneEvent == null || !IsInOnlineBattle)
            return false;
        // Tasks are stopped before the network is shut down, so that SyncWorld, for instance, does
        // not go on with a closed connection.
        StopTasks();
        ShutDownNetwork();
        WaitForResult();
        return true;
    }

    /// <summary>Repeats the whole preparation of the match.</summary>
    private void Reconnect(string reason, string? operation)
    {
        if (_successiveReconnectsCount >= MaxReconnects)
        {
            SendMatchMakingLog($"Too many reconnects ({MaxReconnects}). Leaving match.");
            Logger.LogError("Too many reconnects in one match");
            LeaveDisconnected();
            return;
        }
        // Counted when the attempt starts, so attempts that fail use up the limit too.
        _successiveReconnectsCount++;
        _isReconnecting = true;
        SendMatchMakingLog("Reconnecting to game server...");
        AnalyticsManager.Instance.OnBattleDisconnected(reason, operation, _shouldConnectViaProxy);
        // Has to come before Run, or the new PrepareMatch task would be among those stopped.
        StopTasks();
        ShutDownNetwork();
        Run(PrepareMatch(false));
        UIManager
            .Instance.OrNull()
            ?.ShowDialogMessage("dialog_message_reconnecting_to_game_server", owner: this);
    }

    /// <summary>Closes the connection without notifying the game server.</summary>
    public void EmulateHardDisconnect()
    {
        // Does not itself call Reconnect or LeaveMatch, and Idle has no limit in CheckTimeouts, so
        // the client stays disconnected.
        ShutDownNetwork();
        State = ClientState.Idle;
    }

    private void LeaveWith(string message)
    {
        LeaveMatch(false);
        UIManager.Instance.OrNull()?.ShowDialogMessage(message);
    }

    private void LeaveDisconnected()
    {
        LeaveMatch(false);
        UIManager.Instance.OrNull()?.ShowDisconnectMessage();
    }

    /// <summary>Each step on the way into a battle has a timeout.</summary>
    private void CheckTimeouts()
    {
        // A state without an entry gets an infinite limit, which _timer never reaches. The same
        // goes for waiting for the server's command offline.
        GameServerConfig config = GameServerConfig.Instance;
        (float limit, string told, string error) = _state switch
        {
            ClientState.WaitingMatchSession => (
                config.waitingMatchReadyTimeout,
                "Didn't receive matchReadyEvent",
                "Did't receive matchReadyEvent"
            ),
            ClientState.ConnectingToGameServer => (
                config.connectingToGameServerTimeout,
                "Didn't connect to game server",
                "Didn't connect to gameServer"
            ),
            ClientState.WaitingGameServerCommand when !LaunchParams.Offline => (
                config.waitingGameServerCommandTimeout,
                "Didn't received game server cmd",
                "Didn't receive gameServer command"
            ),
            ClientState.SyncingWorld => (
                config.syncingWorldTimeout,
                "Didn't sync world",
                "Didn't sync world"
            ),
            ClientState.WaitingGameStart => (
                config.waitingGameStartTimeout,
                "Didn't receive gameStart command",
                "Didn't receive gameStart command"
            ),
            _ => (float.PositiveInfinity, "", ""),
        };
        // The order of the two conditions matters: ShowResultOfMissedEnd shuts down the network
        // when it finds a result, so it may be asked only after the limit has passed.
        if (_timer < limit || ShowResultOfMissedEnd())
            return;
        // Relies on the order of the ClientState values: those above ConnectingToGameServer count
        // as connected.
        bool wasConnected = _state > ClientState.ConnectingToGameServer;
        SendMatchMakingLog(
            $"{told} in {_timer:0.##} sec! {(wasConnected ? "Disconnecting!" : "Leaving match!")}"
        );
        Logger.LogError($"{error} in {_timer:0.##} seconds");
        // Recorded before the handling below changes the state, so the metric names the step that
        // took too long.
        if (_state != ClientState.WaitingMatchSession)
            DevToDevManager.Instance.AddPrematchDisconnectMetric($"{_state}");
        // Once connected, a timeout is treated like a lost connection and may lead to a reconnect,
        // which counts towards the limit. Before that the match is left at once.
        if (wasConnected)
            OnGameServerTimeoutDisconnect(_state);
        else
            LeaveDisconnected();
    }
}

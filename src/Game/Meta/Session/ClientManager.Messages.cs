/*
 * Receives the messages of the game server during a battle and sends the player's input and
 * latency data back. OnMessageReceived passes sync and trigger messages to the network client and
 * the rest to Handle, which picks a handler by type. The handlers move _state forward from
 * WaitingGameServerCommand, optionally through WaitingGameStart, to Playing and
 * PlayingFinishedGame, and log messages that do not fit the current state. Times within the battle
 * rely on the TimeManager, which HandleStartGame initialises with the server time.
 */
using Game.UI2;
using KNet;

namespace Game;

// Messages between game server and client during a battle.
public sealed partial class ClientManager
{
    /// <summary>Raised when the local player dies in an online battle.</summary>
    public event Action<SelectPresetData>? OnShowKillScreen;

    /// <summary>Raised when the local player earns a badge.</summary>
    public event Action<PatchId>? OnPatchRecieved;

    /// <summary>True once the countdown to the start of the match is known.</summary>
    public bool IsReadyToShowClientMatchTimer { get; private set; }

    /// <summary>End of the countdown.</summary>
    public DateTimeOffset ClientReadyTimeUTC => WaitGameStartReceivedTime.AddSeconds(WaitGameStartDuration);

    /// <summary>Seconds from <see cref="WaitGameStartReceivedTime"/> to the start of the match.</summary>
    public int WaitGameStartDuration { get; private set; }
    /// <summary>
    /// Set together with the duration by TryStartMatchTimer. A duration of 10 received at 12:00:00
    /// makes ClientReadyTimeUTC 12:00:10.
    /// </summary>
    public DateTimeOffset WaitGameStartReceivedTime { get; private set; }

    /// <returns>True to ignore the rest of the packet.</returns>
    public bool OnMessageReceived(MessageReceivedData data) =>
        data.msgType switch
        {
            >= GameMessageType.SyncCharacterBasic and <= MessageType.SyncEffect =>
                NetworkEnviroment.Client.HandleSyncMessage(data.stream, data.msgType, data.packetTime),
            >= GameMessageType.TriggerWeaponShot and <= GameMessageType.TriggerExplodeDestructibleObject =>
                NetworkEnviroment.Client.HandleTriggerMessage(data.stream, data.msgType, data.packetTime),
            _ => !Handle(data),
        };

    /// <summary>
    /// The result is the opposite of what OnMessageReceived returns: true lets the rest of the
    /// packet be read, false drops it. A type without a handler must return false, because its body
    /// has not been read from the stream and the next message could not be found.
    /// </summary>
    private bool Handle(MessageReceivedData data)
    {
        switch (data.msgType)
        {
            case GameMessageType.SelectPreset:
                return data.Handle<SelectPresetMessage>(HandleSelectPreset);
            case GameMessageType.WaitGameStart:
                return data.Handle<WaitGameStartMessage>(HandleWaitGameStart);
            case GameMessageType.StartGame:
                return data.Handle<StartGameMessage>(HandleStartGame);
            case GameMessageType.GameResult:
                return data.Handle<GameResultMessage>(HandleGameResult);
            case GameMessageType.Patch:
                return data.Handle<PatchMessage>(HandlePatch);
            case GameMessageType.PlayerStateValue:
                return data.Handle<PlayerStateValueMessage>(LocalPlayerState.Instance!.HandleUpdate);
            case GameMessageType.DebugResponse:
                return data.Handle<DebugMessageResponse>(OnlineGameDebug.HandleDebugMessageResponse_Client);
            case GameMessageType.GameModeNotification:
                return data.Handle<GameModeNotificationMessage>(HandleGameNotificationMessage);
            case GameMessageType.GamePlayFx:
                return data.Handle<GamePlayFxMessage>(HandleGameFxMessage);
            case GameMessageType.ServerPlayerStats:
                return data.Handle<ServerPlayerStatsMessage>(HandlePlayerServerStatsMessage);
            case GameMessageType.AfkWarningState:
                return data.Handle<AfkWarningStateMessage>(HandleAfkWarningMessage);
            // Drops the rest of the packet like an unknown type, but without an error in the log.
            case GameMessageType.Debug:
                return false;
            default:
                Logger.LogErrorFormat(
                    "Can't handle message with type = {0}. Last handled msg type = {1}",
                    data.msgType,
                    data.lastHandledMsgType
                );
                return false;
        }
    }

    private static void HandleGameNotificationMessage(GameModeNotificationMessage message) =>
        GameUI.Instance.OrNull()?.ShowGameModeNotification(message);

    private static void HandleGameFxMessage(GamePlayFxMessage message) =>
        EffectLogic.Play(message.fxId, message.location, message.quaternion, message.scale);

    private void HandlePatch(PatchMessage message) => TellBadge(message.patchId);

    /// <summary>Victory and defeat badges are not reported, because they have their own screens.</summary>
    private void TellBadge(PatchId id)
    {
        // A badge without a battle entry gives null here, which is neither Victory nor Defeat, so
        // it is still reported.
        PatchCounterId? counter = PatchesConfig.Instance.GetPatchForBattle(id)?.patchData.counterId;
        if (counter is not (PatchCounterId.Victory or PatchCounterId.Defeat))
            OnPatchRecieved?.Invoke(id);
    }

    /// <summary>
    /// Handles the death of the local player: takes over the new times, works out the wait for the
    /// respawn button, and then raises the event for the kill screen.
    /// </summary>
    private void HandleSelectPreset(SelectPresetMessage message)
    {
        BattleManager.Player.SyncData times = LocalPlayerState.Instance!.PlayerSyncData;
        // Copied before the subtraction below, which needs the new activation time. Both times are
        // in milliseconds and the result is in seconds: an activation time of 15000 at a current
        // time of 12000 gives 3. It is negative if the moment has passed.
        times.Copy(message.syncData);
        SelectPresetTime =
            (times.RespawnButtonActivationTime - NetworkEnviroment.TimeManager.CurrentTime) / 1000f;
        // Raised last, so that listeners already find the new SelectPresetTime. The blocked flags
        // go into a collection of their own.
        OnShowKillScreen?.Invoke(
            new(message.killerData, message.time, message.activePresetIndex, [.. message.isPresetBlocked])
        );
    }

    private void HandleWaitGameStart(WaitGameStartMessage message)
    {
        Logger.LogFormat("Received request to wait game start for {0} seconds", message.duration);
        string received = $"Received HandleWaitGameStart (for {message.duration} sec)";
        // The wait is valid only as the first command after joining. In another state, such as
        // Playing, accepting it would throw the client back to WaitingGameStart.
        if (_state != ClientState.WaitingGameServerCommand)
        {
            SendMatchMakingLog($"{received} in wrong state: {_state}");
            Logger.LogErrorFormat("HandleWaitGameStart called in wrong state = {0}", _state);
            return;
        }
        SendMatchMakingLog(received);
        // If the countdown already runs, its first duration stays and only the state changes.
        TryStartMatchTimer(message.duration);
        State = ClientState.WaitingGameStart;
    }

    /// <summary>Starts the countdown to the match; only the first call per match has an effect.</summary>
    public void TryStartMatchTimer(int duration)
    {
        if (IsReadyToShowClientMatchTimer)
            return;
        // Serves as the guard above as well as the signal for the timer, so a repeated call cannot
        // move the end of the countdown.
        IsReadyToShowClientMatchTimer = true;
        WaitGameStartDuration = duration;
        WaitGameStartReceivedTime = Clock.Utc;
    }

    private void HandleStartGame(StartGameMessage message)
    {
        Logger.LogFormat("Received request to start game at time = {0}", message.serverTime);
        // The server may start the match with or without a preceding WaitGameStart, so both states
        // are accepted.
        if (_state is not (ClientState.WaitingGameServerCommand or ClientState.WaitingGameStart))
        {
            SendMatchMakingLog($"Received HandleStartGame in wrong state: {_state}");
            Logger.LogErrorFormat("HandleStartGame called in wrong state = {0}", _state);
            return;
        }
        // Without a loaded level there is no battle to start, so the client takes the same way as
        // after a lost connection.
        if (!BattleManager.Instance.Exists())
        {
            HandleGameServerDisconnect("No level", null);
            return;
        }
        SendMatchMakingLog($"Received HandleStartGame {_state}");
        // Has to precede the battle, because the respawn wait and the latency probe read
        // CurrentTime from this manager.
        NetworkEnviroment.TimeManager.Init(message.serverTime);
        SendMatchMakingLog("Launching battle (StartClientGame)!");
        State = ClientState.Playing;
        // A message from the lobby would take the controls away.
        DialogMessageScreen.EndPrompt(null, true);
        BattleManager.Instance.StartBattle();
        UIManager.Instance.OrNull()?.ActivateGameScreen();
    }

    /// <summary>
    /// What a result means depends on how far the client has come: a battle in progress is finished
    /// here, while a client that has not begun to play waits for the meta server.
    /// </summary>
    private void HandleGameResult(GameResultMessage message)
    {
        Logger.LogFormat("Received gameResult = {0}", message.winnerTeam);
        SendMatchMakingLog($"Game Server has finished game, winner team: {message.winnerTeam}");
        switch (_state)
        {
            case ClientState.Playing:
                State = ClientState.PlayingFinishedGame;
                BattleManager.Instance.ClientFinishBattle(message);
                break;
            // The match ended before this client took part, so there is no local battle to finish.
            // The running tasks are stopped first, as they belong to a join that has become
            // pointless.
            case ClientState.WaitingGameServerCommand
            or ClientState.SyncingWorld
            or ClientState.WaitingGameStart:
                StopTasks();
                WaitForResult();
                SendMatchMakingLog("Waiting game result from meta!");
                break;
            default:
                SendMatchMakingLog("HandleGameResult (server game result) called in wrong state");
                Logger.LogErrorFormat("HandleGameResult called in wrong state = {0}", _state);
                break;
        }
    }

    private void HandlePlayerServerStatsMessage(ServerPlayerStatsMessage message)
    {
        LogPingStats(message);
        if (DebugHUD.Exists)
            DebugHUD.Instance.HandleServerStatsMessage(message);
    }

    /// <summary>Warns an inactive player, who is kicked if there is no input.</summary>
    private void HandleAfkWarningMessage(AfkWarningStateMessage message)
    {
        Logger.LogWarning(
            $"AFK Warning received! Active = {message.AfkWarningActive}; time left: {message.AfkWarningTimeLeft}"
        );
        // Follows the server in both directions: a message with true opens the dialog, one with
        // false closes it. The client does not clear the warning by itself when ShowPresence sends
        // input.
        AfkWarningActive = message.AfkWarningActive;
        if (message.AfkWarningActive)
        {
            SendMatchMakingLog(
                $"AFK warning received! Server may disconnect player in {message.AfkWarningTimeLeft} seconds!"
            );
            DialogMessageScreen.ShowAfk(message.AfkWarningTimeLeft, ShowPresence);
        }
        else
        {
            SendMatchMakingLog("AFK warning cancelled, player input received");
            DialogMessageScreen.HideDialogMessage();
        }
    }

    /// <summary>Sends a small movement, which counts as input.</summary>
    private void ShowPresence()
    {
        // Without screens there is no input to read, and a dead player has no character to move.
        if (UIManager.Instance.OrNull() is not { } screens || !BattleManager.Instance.IsLocalPlayerAlive)
            return;
        PlayerInput input = screens.GetPlayerInput();
        // Replaces only the speed; the other values remain what the player is giving at this
        // moment, so the character does not turn or act in an unexpected way.
        input.speed = 0.3f;
        SendInput(input, screens.GetPlayerActionInput());
    }

    /// <summary>Sends movement each frame, and actions when a button is pressed.</summary>
    public void SendInput(PlayerInput input, PlayerActionInput actionInput)
    {
        // Movement and actions travel separately because they tolerate loss differently, as the
        // two send types below show.
        ClientEntity client = NetworkEnviroment.Client;
        PlayerInputMessage movement = AbstractMessage.GetMessage<PlayerInputMessage>(
            GameMessageType.PlayerInput
        );
        movement.input = input;
        // A lost movement message is soon replaced by that of the next frame, so resending it
        // would bring only outdated input.
        client.SendMessage(movement, UDPSendType.Unreliable);
        PlayerActionInput nothing = default;
        // Compares with an input in which nothing is pressed, not with the previous one, so idle
        // frames cost no reliable message.
        if (!actionInput.IsDifferent(ref nothing))
            return;
        PlayerActionInputMessage buttons = AbstractMessage.GetMessage<PlayerActionInputMessage>(
            GameMessageType.PlayerActionInput
        );
        buttons.input = actionInput;
        // A press may last a single frame, and no later message would make up for its loss, hence
        // the reliable channel.
        client.SendMessage(buttons, UDPSendType.Reliable);
        // Counts uses of the first ability only and leaves out the tutorial; the argument is true
        // for an online battle.
        if (actionInput.firstAbilityButton && !BattleManager.IsTutorial)
            AnalyticsManager.Instance.TrackUseAbilityInBattle(!NetworkEnviroment.IsOffline);
    }

    private void SendLatencyInfo()
    {
        LatencyInfoMessage probe = AbstractMessage.GetMessage<LatencyInfoMessage>(MessageType.LatencyInfo);
        probe.clientTime = NetworkEnviroment.TimeManager.CurrentTime;
        probe.fps = FPS;
        // Shifting right by 20 bits divides the bytes by 1048576 and drops the fraction: 157286400
        // bytes become 150. The figure covers managed memory only, and false avoids waiting for a
        // garbage collection.
        probe.memUsageMB = (int)(GC.GetTotalMemory(false) >> 20);
        // A resent probe would carry an old clientTime and distort the measurement, so loss is
        // accepted.
        NetworkEnviroment.Client.SendMessage(probe, UDPSendType.Unreliable);
    }
}

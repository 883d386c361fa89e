/*
 * Takes the client from a server address to a synced battle world. StartClient hooks up the
 * network callbacks and connects; from then on the callbacks advance the state.
 * OnGameServerConnect starts the wait for the server's command, OnWorldSyncRequest reads the level
 * and players, SyncWorld loads the scene and accepts the sync, and OnWorldPrepared confirms it and
 * waits for the start. These callbacks check _state, so an event that comes out of turn does not
 * move the client on. Unreadable sync data is handled like a lost connection.
 */
using Game.Meta;
using KNet;

namespace Game;

// Connects to a battle on a game server.
public sealed partial class ClientManager
{
    /// <summary>
    /// Set before the connection attempt, so that the log of a failed one can name the server.
    /// </summary>
    public string LastUsedIpAddress { get; private set; } = "";
    public int LastUsedPortAddress { get; private set; }

    /// <summary>The server will kick the player for inactivity unless there is input.</summary>
    public bool AfkWarningActive { get; private set; }

    /// <param name="playerSessionId">Secret that authenticates this player to the game server.</param>
    public void StartClient(string playerSessionId, string serverIp, int serverPort)
    {
        // Has to be set before connecting, because OnGameServerConnect ignores a connection in any
        // other state.
        State = ClientState.ConnectingToGameServer;
        if (!NetworkEnviroment.IsActive)
            NetworkEnviroment.Init(NetworkType.Client, NetworkConfig.Instance);
        ClientEntity client = NetworkEnviroment.Client;
        client.onConnect += OnGameServerConnect;
        client.onDisconnect += OnGameServerDisconnect;
        client.onNetworkError += OnGameServerNetworkError;
        client.onWorldSyncRequest += OnWorldSyncRequest;
        // Assigned, not added like the handlers above, so it replaces an earlier receiver.
        client.onMessageReceived = OnMessageReceived;
        client.InitHost(0, 1);
        string playerId = Account.Instance.PlayerId;
        // A spectator's id also contains the session id, so it differs from the plain id of the
        // account.
        if (LocalSettings.Instance.IsSpectator)
            playerId += playerSessionId;
        (LastUsedIpAddress, LastUsedPortAddress) = (serverIp, serverPort);
        AnalyticsManager.Instance.MatchOnlineStarted(playerSessionId);
        client.ConnectToServer(playerId, playerSessionId, GetAuthExtraData(), serverIp, serverPort);
    }

    /// <summary>Null if the game server gets the player's data from the meta server.</summary>
    private AuthExtraData? GetAuthExtraData()
    {
        if (!LaunchParams.Offline)
            return null;
        // Must be at least 1, since Math.Clamp throws if its upper bound is below the lower one.
        // The clamp keeps a stored choice within the presets: with 3 of them, 5 becomes 2.
        int presets = PresetsConfig.Instance.PresetsCount;
        return new()
        {
            presets = [.. Enumerable.Range(0, presets).Select(GetPreset)],
            activePreset = Math.Clamp(LocalSettings.Instance.ActivePreset, 0, presets - 1),
        };
    }

    private void OnGameServerConnect()
    {
        Logger.Log("Successfully connected to server!");
        if (_state != ClientState.ConnectingToGameServer)
        {
            SendMatchMakingLog($"OnGameServerConnect called in wrong state: {_state}");
            return;
        }
        SendMatchMakingLog(_isReconnecting ? "Reconnected to game server" : "Connected to game server");
        // The flag is read for the log and for analytics before it is cleared below. Reconnect
        // opens its prompt with this object as the owner, which is why the prompt is ended by
        // owner here. The timer is in seconds, analytics gets milliseconds.
        if (_isReconnecting)
        {
            AnalyticsManager.Instance.OnBattleReconnected((int)(_timer * 1000));
            UI2.DialogMessageScreen.EndPrompt(this);
        }
        _isReconnecting = false;
        AnalyticsManager.Instance.OnBattleConnect(_shouldConnectViaProxy);
        State = ClientState.WaitingGameServerCommand;
    }

    private void OnWorldSyncRequest(BinaryStream worldData)
    {
        if (_state != ClientState.WaitingGameServerCommand)
        {
            SendMatchMakingLog($"OnWorldSyncRequest called in wrong state: {_state}");
            Logger.LogErrorFormat("OnWorldSyncRequest called in wrong state = {0}", _state);
            return;
        }
        SyncWorldExtraData data = new();
        data.Deserialize(worldData);
        // HasFailed is checked after reading, so data from a failed read is not used to look up a
        // level. Both failures give the same reason, and online they normally end in a reconnect.
        if (!worldData.HasFailed && LevelsConfig.Instance.GetLevel(data.levelId) is { } level)
            Run(SyncWorld(data, level));
        else
            HandleGameServerDisconnect("Unknown level", null);
    }

    private IEnumerator<Wait> SyncWorld(SyncWorldExtraData data, LevelData level)
    {
        // Set before the scene loads, so that CheckTimeouts applies the sync timeout to the
        // loading as well, and because OnWorldPrepared confirms the sync only in this state.
        State = ClientState.SyncingWorld;
        MatchInfo match = Describe(data);
        UIManager.Instance.OrNull()?.ActivateGameInfoScreen(match, true, false);
        AnalyticsManager.Instance.SetMatchInfo(match);
        _activeLevel = level;
        yield return Wait.For(Scenes.Load(level.sceneName));
        // Waits for the scene, so the level is in place before the world sync goes ahead.
        NetworkEnviroment.Client.AcceptWorldSync();
        NetworkEnviroment.World.onPreparation += OnWorldPrepared;
        LocalPlayerState.Instance!.UpdateWithSyncData(data.localPlayerStateData);
    }

    /// <summary>
    /// Copies just what is listed here. Presets, player ids, tags and medals keep their defaults,
    /// so the result suits the info screen and analytics but not SpawnCharacters or ApplyMatchInfo.
    /// </summary>
    private static MatchInfo Describe(SyncWorldExtraData data) =>
        new()
        {
            levelId = data.levelId.value,
            players =
            [
                .. data.players.Select(player => new MatchInfo.Player
                {
                    avatarId = player.avatarId.value,
                    countryCode = player.countryCode,
                    experience = player.experience,
                    isBot = player.isBot,
                    isLocal = player.isLocal,
                    name = player.name,
                    rating = player.rating,
                    team = player.teamId,
                }),
            ],
        };

    private void OnWorldPrepared()
    {
        // Runs in any state, whereas the confirmation and the change of state below are reserved
        // for a client that is still syncing.
        NetworkEnviroment.World.PrepareComponents();
        if (_state != ClientState.SyncingWorld)
            return;
        UIManager.Instance.OrNull()?.HideDialogMessage(true);
        NetworkEnviroment.Client.SendMessage(
            AbstractMessage.GetMessage<SyncWorldStateSuccessMessage>(MessageType.SyncWorldStateSuccess),
            UDPSendType.Reliable
        );
        SendMatchMakingLog("Game world synced.");
        State = ClientState.WaitingGameStart;
    }
}

using KNet;

namespace Game;

// The way into a battle that runs on a game server.
public sealed partial class ClientManager
{
    private const int MaxReconnects = 5;

    /// <summary>The secret by which the game server knows the player.</summary>
    private string _playerSessionId = "";

    /// <summary>In this match, successful ones included.</summary>
    private int _successiveReconnectsCount;
    private bool _isReconnecting;

    public string LastUsedIpAddress { get; private set; } = "";
    public int LastUsedPortAddress { get; private set; }

    /// <summary>The server will remove the player unless he moves.</summary>
    public bool AfkWarningActive { get; private set; }

    /// <param name="playerSessionId">The secret that the match's roster holds for this player.</param>
    public void StartClient(string playerSessionId, string serverIp, int serverPort)
    {
        _successiveReconnectsCount = 0;
        Connect(playerSessionId, serverIp, serverPort);
    }

    private void Connect(string playerSessionId, string serverIp, int serverPort)
    {
        State = ClientState.ConnectingToGameServer;
        if (!NetworkEnviroment.IsActive)
            NetworkEnviroment.Init(NetworkType.Client, NetworkConfig.Instance);
        ClientEntity client = NetworkEnviroment.Client;
        client.onConnect += OnGameServerConnect;
        client.onDisconnect += OnGameServerDisconnect;
        client.onNetworkError += OnGameServerNetworkError;
        client.onWorldSyncRequest += OnWorldSyncRequest;
        client.onMessageReceived = OnMessageReceived;
        client.InitHost(0, 1);
        string playerId = Account.Instance.PlayerId;
        if (LocalSettings.Instance.IsSpectator)
            playerId += playerSessionId;
        client.ConnectToServer(playerId, playerSessionId, GetAuthExtraData(), serverIp, serverPort);
        (LastUsedIpAddress, LastUsedPortAddress) = (serverIp, serverPort);
        _playerSessionId = playerSessionId;
        AnalyticsManager.Instance.MatchOnlineStarted(playerSessionId);
    }

    /// <summary>None where the game server asks the meta server.</summary>
    private AuthExtraData? GetAuthExtraData()
    {
        if (!LaunchParams.Offline)
            return null;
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
            return;
        if (_isReconnecting)
        {
            AnalyticsManager.Instance.OnBattleReconnected((int)(_timer * 1000));
            UIManager.Instance.OrNull()?.HideDialogMessage();
        }
        _isReconnecting = false;
        AnalyticsManager.Instance.OnBattleConnect(_shouldConnectViaProxy);
        State = ClientState.WaitingGameServerCommand;
    }

    private void OnGameServerDisconnect() => HandleGameServerDisconnect("Disconnect");

    private void OnGameServerNetworkError(NetworkErrorData error) =>
        HandleGameServerDisconnect(error.errorCode.ToString());

    /// <summary>Who has lost the game server comes back to it, a few times a match.</summary>
    /// <param name="reason">For the log and for whoever counts losses.</param>
    public void HandleGameServerDisconnect(string reason)
    {
        Logger.LogFormat("Disconnected from server! {0}", reason);
        if (AfkWarningActive)
        {
            AfkWarningActive = false;
            LeaveWith("afk_kicked");
            return;
        }
        switch (_state)
        {
            case ClientState.Idle or ClientState.SearchingMatch:
                Logger.LogErrorFormat("HandleGameServerDisconnect called in wrong state = {0}", _state);
                return;
            // The match is over; its result comes from elsewhere.
            case ClientState.PlayingFinishedGame or ClientState.WaitingGameResult:
                if (NetworkEnviroment.IsActive)
                    NetworkEnviroment.Shutdown();
                return;
            case ClientState.ConnectingToGameServer
                when !_shouldConnectViaProxy && _matchSession is { proxyHost.Length: > 0 }:
                Logger.Log("Trying to connect via proxy...");
                _shouldConnectViaProxy = true;
                if (NetworkEnviroment.IsActive)
                    NetworkEnviroment.Shutdown();
                ConnectViaProxy();
                return;
            case ClientState.ConnectingToGameServer:
                Logger.LogWarning("Didn't connect to gameServer");
                LeaveWith("dialog_message_cant_connect_to_game_server");
                return;
        }
        if (_successiveReconnectsCount >= MaxReconnects)
        {
            Logger.LogWarning("Too many reconnects in one match");
            LeaveDisconnected();
            return;
        }
        _successiveReconnectsCount++;
        _isReconnecting = true;
        AnalyticsManager.Instance.OnBattleDisconnected(reason, null, _shouldConnectViaProxy);
        StopTasks();
        if (NetworkEnviroment.World.IsActive)
            NetworkEnviroment.World.Shutdown();
        if (NetworkEnviroment.IsActive)
            NetworkEnviroment.Shutdown();
        UIManager.Instance.OrNull()?.ShowPerformingOperationMessage();
        if (_matchInfo != null)
            Run(PrepareMatch(false));
        else
            Connect(_playerSessionId, LastUsedIpAddress, LastUsedPortAddress);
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

    /// <summary>No step on the way into a battle takes for ever.</summary>
    private void CheckTimeouts()
    {
        GameServerConfig config = GameServerConfig.Instance;
        float limit = _state switch
        {
            ClientState.WaitingMatchSession => config.waitingMatchReadyTimeout,
            ClientState.ConnectingToGameServer => config.connectingToGameServerTimeout,
            ClientState.WaitingGameServerCommand when !LaunchParams.Offline =>
                config.waitingGameServerCommandTimeout,
            ClientState.SyncingWorld => config.syncingWorldTimeout,
            ClientState.WaitingGameStart => config.waitingGameStartTimeout,
            _ => float.PositiveInfinity,
        };
        if (_timer < limit)
            return;
        Logger.LogWarningFormat("{0} took more than {1} seconds", _state, limit);
        SendMatchMakingLog($"{_state} took more than {limit} seconds");
        if (_state != ClientState.WaitingMatchSession)
            DevToDevManager.Instance.AddPrematchDisconnectMetric($"{_state}");
        if (_state is ClientState.WaitingMatchSession or ClientState.ConnectingToGameServer)
            LeaveDisconnected();
        else
            HandleGameServerDisconnect($"Timeout: {_state}");
    }

    private void OnWorldSyncRequest(BinaryStream worldData)
    {
        if (_state != ClientState.WaitingGameServerCommand)
        {
            Logger.LogErrorFormat("OnWorldSyncRequest called in wrong state = {0}", _state);
            return;
        }
        SyncWorldExtraData data = new();
        data.Deserialize(worldData);
        if (!worldData.HasFailed && LevelsConfig.Instance.GetLevel(data.levelId) is { } level)
            Run(SyncWorld(data, level));
        else
            HandleGameServerDisconnect("Unknown level");
    }

    private IEnumerator<Wait> SyncWorld(SyncWorldExtraData data, LevelData level)
    {
        State = ClientState.SyncingWorld;
        if (_matchInfo is { } match)
            AnalyticsManager.Instance.SetMatchInfo(match);
        _activeLevel = level;
        yield return Wait.For(Scenes.Load(level.sceneName));
        NetworkEnviroment.Client.AcceptWorldSync();
        NetworkEnviroment.World.onPreparation += OnWorldPrepared;
        LocalPlayerState.Instance!.UpdateWithSyncData(data.localPlayerStateData);
    }

    private void OnWorldPrepared()
    {
        NetworkEnviroment.World.PrepareComponents();
        if (_state != ClientState.SyncingWorld)
            return;
        UIManager.Instance.OrNull()?.HideDialogMessage(true);
        NetworkEnviroment.Client.SendMessage(
            AbstractMessage.GetMessage<SyncWorldStateSuccessMessage>(MessageType.SyncWorldStateSuccess),
            UDPSendType.Reliable
        );
        State = ClientState.WaitingGameStart;
    }
}

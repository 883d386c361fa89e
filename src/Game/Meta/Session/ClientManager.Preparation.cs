using Game.Meta;
using KNet;

namespace Game;

// From the match data to the connection with the game server.
public sealed partial class ClientManager
{
    private const float TimeToSeeTeams = 0.5f;

    /// <summary>Set for the rest of the match after the direct connection has failed.</summary>
    private bool _shouldConnectViaProxy;

    /// <summary>Identifies the current request, so that responses to older ones are ignored.</summary>
    private Guid _proxyCallbackGUID;
    private bool _requestMatchReadyEventAfterMapLoad;

    private IEnumerator<Wait> PrepareMatch(bool canSelectPresets)
    {
        MatchInfo match = _matchInfo!;
        IsReadyToShowClientMatchTimer = false;
        _requestMatchReadyEventAfterMapLoad = false;
        State = ClientState.PreparingMatch;
        AnalyticsManager.Instance.SetMatchInfo(match);
        UIManager.Instance.OrNull()?.ActivateGameInfoScreen(match, canSelectPresets, false);
        yield return Wait.Seconds(TimeToSeeTeams);

        if (!NetworkEnviroment.IsActive)
            NetworkEnviroment.Init(NetworkType.Client, NetworkConfig.Instance);
        _activeLevel = LevelsConfig.Instance.GetLevel(new LevelId(match.levelId));
        if (_activeLevel == null)
        {
            Logger.LogError($"Unknown level {match.levelId}");
            LeaveDisconnected();
            yield break;
        }
        double start = Clock.Real;
        SendMatchMakingLog($"Loading level {match.levelId}");
        // After a lost connection, the old world is still active. Objects of the new level subscribe to it when they wake.
        WorldState world = NetworkEnviroment.World;
        if (world.IsActive)
            world.Shutdown();
        yield return Wait.For(Scenes.Load(_activeLevel.sceneName));
        SendMatchMakingLog(
            $"Level loaded in {Clock.Real - start:0.##} sec. Device: {UserUtils.GetPerformaceDeviceType()}"
        );
        SendMatchMakingLog(
            $"Quality level {LocalSettings.Instance.GraphicsQuality}|Auto-selected {GraphicsQualityManager.AutoChooseQualityLevel().qualityLevel}"
        );
        SendMatchMakingLog(
            $"Player league: {Account.Instance.CurrentSubLeague.GetName()}, num matches prev: {Account.Instance.MatchesCount}"
        );

        world.Init(false);
        world.onPreparation += OnMatchPrepared;
        world.CountdownUntilPreparation++;
        yield return Wait.For(ClientSpawnCharacters(match));
        world.CountdownUntilPreparation--;
        _requestMatchReadyEventAfterMapLoad = _matchSession == null;
        SendMatchMakingLog(
            _requestMatchReadyEventAfterMapLoad
                ? "World init after map load passed. No match ready data yet, requesting it"
                : "World init after map load passed. We have match ready data, no need to request it"
        );
    }

    private void OnMatchPrepared()
    {
        NetworkEnviroment.World.PrepareComponents();
        if (_state == ClientState.PreparingMatch)
            State = ClientState.WaitingMatchSession;
    }

    private void UpdateWaitingForSession()
    {
        if (
            _requestMatchReadyEventAfterMapLoad
            && ServerConnection.Instance.OrNull() is { IsUseless: false, IsBusy: false }
        )
        {
            _requestMatchReadyEventAfterMapLoad = false;
            Account.Instance.GetMatchReadyEventData(
                ready =>
                {
                    SendMatchMakingLog("Requesting match ready event succeeded");
                    (_matchSession, _matchInfo) = (ready.matchSession, ready.matchInfo);
                },
                () =>
                {
                    SendMatchMakingLog("Requesting match ready event failed. Trying again.");
                    _requestMatchReadyEventAfterMapLoad = true;
                }
            );
        }
        if (_matchSession is not { } session || _state != ClientState.WaitingMatchSession)
            return;
        if (_shouldConnectViaProxy)
            ConnectViaProxy();
        else
            StartClient(session.playerSessionId, session.host, session.port);
    }

    private void ConnectViaProxy()
    {
        State = ClientState.ConnectingToGameServer;
        MatchSession session = _matchSession!;
        Guid question = _proxyCallbackGUID = Guid.NewGuid();
        GameServerProxy.Instance.RetrieveProxyPort(
            session.host,
            session.port,
            session.proxyHost,
            session.proxyPort,
            (address, port) =>
            {
                if (question != _proxyCallbackGUID || _state != ClientState.ConnectingToGameServer)
                    return;
                Logger.Log("Proxy tcp connection successful");
                StartClient(session.playerSessionId, address, port);
            },
            () =>
            {
                if (question != _proxyCallbackGUID || _state != ClientState.ConnectingToGameServer)
                    return;
                Logger.LogError("Can't retreive proxy port");
                LeaveDisconnected();
            }
        );
    }

    /// <summary>
    /// With -offline the battle runs on the test server from the settings. Its name is resolved in the background.
    /// </summary>
    private void ConnectToTestServer()
    {
        GameServerConfig config = GameServerConfig.Instance;
        UIManager.Instance.OrNull()?.ActivateMatchmakingScreen("");
        if (config.offlineServerAddress.Length == 0)
        {
            Logger.LogWarning("No test server is configured");
            LeaveDisconnected();
            return;
        }
        Task.Run(() =>
        {
            string? address = null;
            try
            {
                address = System
                    .Net.Dns.GetHostAddresses(config.offlineServerAddress)
                    .FirstOrDefault()
                    ?.ToString();
            }
            catch (Exception e) when (e is System.Net.Sockets.SocketException or ArgumentException)
            {
                Logger.LogError(e.Message);
            }
            App.Post(() =>
            {
                if (_state != ClientState.SearchingMatch)
                    return;
                if (address == null)
                    LeaveWith("dialog_message_cant_connect_to_game_server");
                else
                    StartClient("", address, config.offlineSeverPort);
            });
        });
    }
}

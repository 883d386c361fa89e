using Game.Meta;
using KNet;

namespace Game;

// How an online match ends.
public sealed partial class ClientManager
{
    /// <summary>Switched by developers, for tools that watch results.</summary>
    public static bool ShowMatchResultInEditor;

    private bool _matchResultWaitTimeExtended;

    private void UpdateWaitingForResult()
    {
        if (_matchDoneEvent is { } result)
        {
            _matchDoneEvent = null;
            ShowResult(result);
        }
        else if (
            !_matchResultWaitTimeExtended
            && _timer >= GameServerConfig.Instance.waitingGameResultTimeout
        )
            AskForLostResult();
    }

    private void ShowResult(MatchDoneEvent result)
    {
        SendMatchMakingLog($"Match result received in {_timer:0.##} sec");
        Account account = Account.Instance;
        account.WinStreak = result.winners == result.team ? account.WinStreak + 1 : 0;
        account.Init(result.account, true);
        UIManager? screens = UIManager.Instance.OrNull();
        if (result.customMatch)
            screens?.ActivateGameResultScreen(result, 0, true);
        else
            screens?.ActivateFakeGameResultScreen(result);
        if (UIConfig.Instance.emptySceneName is not "" and var empty)
            Scenes.Load(empty);
        AnalyticsManager analytics = AnalyticsManager.Instance;
        analytics.MatchOnlineFinished(result, result.customMatch);
        analytics.MatchStats(result, result.customMatch, _shouldConnectViaProxy);
        analytics.MatchStats_Vesk1(result, result.customMatch, _shouldConnectViaProxy);
        if (NetworkEnviroment.World.IsActive)
            NetworkEnviroment.World.Shutdown();
        if (NetworkEnviroment.IsActive)
            NetworkEnviroment.Shutdown();
        State = result.customMatch ? ClientState.Idle : ClientState.WatchingGameResult;
        DebugAutoMatchPlayer.OnBattleResultReceived();
    }

    private void AskForLostResult()
    {
        SendMatchMakingLog(
            $"Haven't received match result in {_timer:0.##} sec, requesting lost match result"
        );
        _matchResultWaitTimeExtended = true;
        Account.Instance.GetLostMatchResult(
            result =>
            {
                Logger.Log("Lost match result received.");
                _matchDoneEvent = MatchDoneEvent.LatestMatchResult = result;
            },
            () =>
            {
                DebugAutoMatchPlayer.OnFailedToReceiveBattleResult();
                AnalyticsManager.Instance.NoMatchDoneEvent();
                LeaveDisconnected();
            }
        );
    }

    public void StopWatchingGameResult()
    {
        if (_state != ClientState.WatchingGameResult)
        {
            SendMatchMakingLog("StopWatchingGameResult received in wrong state!");
            LogWrongState(nameof(StopWatchingGameResult), _state);
            return;
        }
        AssetManager.Instance.OnLeavingMatchResultScreen();
        State = ClientState.Idle;
    }

    /// <summary>For developers.</summary>
    public void ShowDebugGameResult(MatchDoneEvent result) => ShowResult(result);

    /// <summary>For developers: nothing happens without the file.</summary>
    public void ShowDebugGameResult(string cachedResultFile)
    {
        if (!File.Exists(cachedResultFile))
            return;
        MatchDoneEvent result = new();
        result.ReadCached(File.ReadAllBytes(cachedResultFile));
        ShowResult(result);
    }
}

using Game.Meta;

namespace Game;

// The end of an online match.
public sealed partial class ClientManager
{
    /// <summary>Debug option for tools that inspect match results.</summary>
    public static bool ShowMatchResultInEditor;

    static ClientManager() => App.Resetting += () => ShowMatchResultInEditor = _logExceptionSent = false;

    private bool _matchResultWaitTimeExtended;

    private void WaitForResult()
    {
        _matchResultWaitTimeExtended = false;
        State = ClientState.WaitingGameResult;
    }

    private void UpdateWaitingForResult()
    {
        if (_matchDoneEvent is { } result)
        {
            _matchDoneEvent = null;
            SendMatchMakingLog($"Match result received in {_timer:0.##} sec");
            DebugAutoMatchPlayer.OnBattleResultReceived();
            ShowResult(result);
            AnalyticsManager analytics = AnalyticsManager.Instance;
            analytics.MatchOnlineFinished(result, result.customMatch);
            analytics.MatchStats(result, result.customMatch, _shouldConnectViaProxy);
            analytics.MatchStats_Vesk1(result, result.customMatch, _shouldConnectViaProxy);
        }
        else if (
            !_matchResultWaitTimeExtended
            && _timer >= GameServerConfig.Instance.waitingGameResultTimeout
        )
            AskForLostResult();
    }

    private void ShowResult(MatchDoneEvent result)
    {
        Account account = Account.Instance;
        account.WinStreak = result.winners == result.team ? account.WinStreak + 1 : 0;
        account.Init(result.account, true);
        UIManager? screens = UIManager.Instance.OrNull();
        if (result.customMatch)
            screens?.ActivateGameResultScreen(result, 0, true);
        else
            screens?.ActivateFakeGameResultScreen(result);
        CloseBattle();
        State = result.customMatch ? ClientState.Idle : ClientState.WatchingGameResult;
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
                // The result event was faster. The next match must not end with this result.
                if (_state != ClientState.WaitingGameResult)
                    return;
                SendMatchMakingLog($"Lost match result received at {_timer:0.##} sec");
                Logger.Log("Lost match result received.");
                _matchDoneEvent = MatchDoneEvent.LatestMatchResult = result;
            },
            () =>
            {
                // The result event has arrived in the meantime, or the player has left.
                if (_state != ClientState.WaitingGameResult)
                    return;
                SendMatchMakingLog($"Failed to receive Lost match result at {_timer:0.##} sec");
                AnalyticsManager.Instance.NoMatchDoneEvent();
                DebugAutoMatchPlayer.OnFailedToReceiveBattleResult();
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

    /// <summary>Debug command.</summary>
    public void ShowDebugGameResult(MatchDoneEvent result) => ShowResult(result);

    /// <summary>Debug command. Does nothing if the file does not exist.</summary>
    public void ShowDebugGameResult(string cachedResultFile)
    {
        if (!File.Exists(cachedResultFile))
            return;
        MatchDoneEvent result = new();
        result.ReadCached(File.ReadAllBytes(cachedResultFile));
        ShowResult(result);
    }
}

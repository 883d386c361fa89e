using KNet;

namespace Game;

// Start and end of a battle.
public sealed partial class BattleManager
{
    /// <summary>Seconds between the start and the first notifications.</summary>
    private const float NotificationDelay = 1;

    public void StartBattle()
    {
        if (NetworkEnviroment.IsServer)
            ServerManager.SendMatchLog("BattleManager - start battle");
        // Loading leaves much garbage, and a short pause isn't noticed yet.
        if (App.Desktop != null)
            GC.Collect(2, GCCollectionMode.Aggressive, true, true);
        LastMissionType = MissionType;
        _characters = [.. NetworkEnviroment.World.GetComponents<Character>() ?? []];
        _localCharacters = Array.FindAll(_characters, c => c.Exists() && c.battleLogic.isLocal);
        _gameFinishedInfo = null;
        if (NetworkEnviroment.IsClient)
        {
            HearChatWheels();
            ClientManager.Instance.SendMatchMakingLog("Battle started (BattleManager.StartBattle)");
            if (PrelaunchScene.AlwaysUseAiInBattle)
            {
                Logger.LogWarning(
                    "BattleManager: Switching to AI control mode (requested in PrelaunchScene)"
                );
                OnlineGameDebug.SendDebugMessageToGameServer("use_ai");
            }
        }
        else
        {
            foreach (Player player in _players)
            {
                player.SelectAvailablePresetIfNeeded();
                if (!player.avatars[player.activePreset].battleLogic.sync.isActiveAvatar)
                    ActivateSelectedAvatar(player);
            }
            RebuildEnemies();
            OnBattleStarted?.Invoke();
        }
        if (TutorialState == TutorialState.None)
            ReportStart();
        TrackBattleAttributes();
        if (!NetworkEnviroment.IsClient)
            foreach (Player player in _players)
                player.patchState.RoundStarted();
        if (_gameLogic is TutorialGameLogic tutorial)
            tutorial.Init();
        IsGameStarted = true;
        Run(NotifyAboutStart());
        OnGameStart?.Invoke();
        _gameLogic.OrNull()?.InitWorldObjects();
        if (NetworkEnviroment.IsServer)
            ServerManager.SendMatchLog("Battle started (BattleManager.StartBattle)");
        if (UIManager.Instance.Exists())
            UIManager.Instance.UICameraSetActive(LocalSettings.Instance.ShowInGameInterface);
    }

    /// <summary>Activates the avatar of the selected preset and deactivates the others.</summary>
    private void ActivateSelectedAvatar(Player player)
    {
        player.activeAvatar = player.activePreset;
        player.CurrentStats.metaPreset = player.ActiveMetaPreset;
        for (int i = 0; i < player.avatars.Length; i++)
        {
            Character avatar = player.avatars[i];
            bool isActive = i == player.activeAvatar;
            avatar.SetActive(isActive);
            avatar.BattleEntity.IsEnabled = isActive;
            avatar.battleLogic.sync.isActiveAvatar = isActive;
        }
        if (CanLog)
            _history.LogPlayerEnteredBattle(player);
    }

    private IEnumerator<Wait> NotifyAboutStart()
    {
        yield return Wait.Seconds(NotificationDelay);
        if (NetworkEnviroment.IsServer)
            yield return Wait.Until(AreAllHumansThere);
        _gameLogic.OrNull()?.NotifyPlayers();
    }

    private bool AreAllHumansThere()
    {
        bool isAnybody = false;
        foreach (Player player in _players)
        {
            if (player.isBot)
                continue;
            if (!NetworkEnviroment.Server.IsPlayerSynced(player.id))
                return false;
            isAnybody = true;
        }
        return isAnybody;
    }

    public void FinishBattle(TeamId winner)
    {
        _gameLogic.OrNull()?.FinishBattle();
        _winnerTeam = winner;
        IsGameFinished = true;
        Logger.LogFormat("Round winner = {0}", winner);
        FinishTime = Now;
        if (!NetworkEnviroment.IsClient)
            foreach (Player player in _players)
                player.patchState.RoundOver(winner, _players);
        if (TutorialState == TutorialState.None)
            ReportFinish(winner);
        else if (TutorialState == TutorialState.Finish)
            ReportTutorialFinish();
    }

    private static void ReportTutorialFinish()
    {
        DevToDevManager.Instance.SystemTutorialStep(-2);
        AmplitudeManager.Instance.EventTutorialFinish();
        AnalyticsManager.AddMetric(OstrelManager.Metric.TutorialLocationEnd);
        AppMetricaManager.Instance.AddMetric("TutorialFinish");
    }

    private void ReportStart()
    {
        if (NetworkEnviroment.IsClient)
        {
            DevToDevManager.Instance.StartProcessDynamicDataInBattle();
            AnalyticsManager.Instance.RoundOnlineStarted(LevelSceneName, MissionType);
        }
        else if (NetworkEnviroment.IsOffline)
            AnalyticsManager.Instance.RoundOfflineStarted(LevelSceneName, MissionType);
    }

    private void ReportFinish(TeamId winner)
    {
        if (NetworkEnviroment.IsClient)
        {
            DevToDevManager.Instance.StopProcessDynamicDataInBattle();
            AnalyticsManager.Instance.RoundOnlineFinished(
                winner,
                LocalCharacter.OrNull()?.GetTeamId() == winner
            );
        }
        else if (NetworkEnviroment.IsOffline)
            AnalyticsManager.Instance.RoundOfflineFinished();
    }

    /// <summary>Called when the game server has ended the battle.</summary>
    public void ClientFinishBattle(GameResultMessage message)
    {
        _gameFinishedInfo = new(message.GangScore, message.SwatScore, message.winnerTeam);
        SetVictoryScore(message.SwatScore, message.GangScore);
        ClientManager.Instance.SendMatchMakingLog(
            "Match is over: MatchDone event received from game server. Disconnecting from server and waiting for match result"
        );
        FinishBattle(message.winnerTeam);
    }

    private void HearChatWheels()
    {
        foreach (Character character in _characters)
            if (character.NetworkIdentity.TriggerComponents[GameMessageType.TriggerChatWheel] is { } trigger)
                trigger.OnTrigger += msg =>
                    OnChatWheelMessage?.Invoke(
                        ((TriggerChatWheelComponent.TriggerChatWheelMessage)msg).messageId,
                        character
                    );
    }

    /// <summary>Debug command: ends the battle now.</summary>
    public void DebugFinishBattle(TeamId fallback)
    {
        TeamId winner = _gameLogic.OrNull()?.GetWinner(_players) ?? TeamId.NONE;
        FinishBattle(winner == TeamId.NONE ? fallback : winner);
    }
}

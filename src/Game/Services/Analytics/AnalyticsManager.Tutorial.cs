using Game;
using Metric = Game.OstrelManager.Metric;

namespace Utils;

// Events of the tutorial.
public sealed partial class AnalyticsManager
{
    private void Once(string key, string eventName) => HandleUniqueEvent(key, () => Send(eventName));

    public void FirstTimeTutorialStart()
    {
        (_levelId, _missionType) = ("Tutorial", LevelData.MissionType.Tutorial);
        InitFPSPercentiles();
        HandleUniqueEvent("pref_firsttutorial", () =>
        {
            Send("FirstTimeTutorialStart");
            OstrelManager.Instance.AddMetric(Metric.FirstTimeTutorialStart, 1);
        });
    }

    public void FirstTimeTutorialFinished() => HandleUniqueEvent("pref_firsttutorialfinish", () =>
        {
            Send("FirstTimeTutorialFinish");
            OstrelManager.Instance.AddMetric(Metric.FirstTimeTutorialFinish, 1);
        });

    public void FirstTimeOnlinePlayButtonClick() =>
        Once("pref_firsttimeonlineplaybuttonclick", "FirstTimeOnlinePlayButtonClick");

    public void FirstTimeMatchmakingScreen() => Once("pref_matchmaking_screen", "FirstTimeMatchmakingScreen");

    public void FirstTimeOnlineGameInfoScreen() =>
        Once("pref_firsttimeonlinegameinfoscreen", "FirstTimeOnlineGameInfoScreen");

    public void FirstTimeOnlineGearSelectionScreen() =>
        Once("pref_firsttimeonlinegearselectionscreen", "FirstTimeOnlineGearSelectionScreen");

    public void FirstTimeOnlineGameResultScreen() =>
        Once("pref_firsttimeonlinegameresultscreen", "FirstTimeOnlineGameResultScreen");

    public void FirstTimeGearTapPressed() => Once("FirstTimeGearTapPressed", "FirstTimeGearTapPressed");

    public void FirstTimeGearPresetModified() =>
        Once("FirstTimeGearPresetModified", "FirstTimeGearPresetModified");

    public void TutorialChangeState(TutorialState previous, TutorialState next)
    {
        if (previous != TutorialState.None)
            EndTimedEvent($"Tutorial{previous}");
        Once($"pref_tutorial_{next}", $"Tutorial{next}");
    }

    /// <summary>Reports opened screens, with details during the tutorial.</summary>
    public void ProcessTutorialMetrics(UIScreens screen)
    {
        if (AppMetricaManager.Instance.OrNull() is { IsOn: true } service)
            Try(() => SendScreen(screen, service));
    }

    private void SendScreen(UIScreens screen, AppMetricaManager service)
    {
        Account account = Account.Instance;
        bool isLed = !TutorialConfig.IsMetaTutorialFinished;
        Dictionary<string, object?> data = new()
        {
            ["UiScreen"] = $"{screen}",
            ["PlayerTotalBattleCount"] = account.MatchesCount,
            ["Wins"] = account.WinsCount,
        };
        service.AddMetric(TutorialMetaFormat("ScreenOpened"), data);
        // Copy the data, because the event that was sent must not change.
        data = new(data);
        data.Remove("UiScreen");
        switch (screen)
        {
            case UIScreens.MainScreen when isLed:
                if (TutorialTimeHistory.GetTime(UIScreens.PostmatchScreen) > 0)
                {
                    data["SincePostmatch"] = TutorialTimeHistory.GetTimeGroup(UIScreens.PostmatchScreen);
                    service.AddMetric(TutorialMetaFormat(UIScreens.StartScreen), data);
                }
                else if (TutorialTimeHistory.GetTime("TutorialFinishTime") > 0)
                    service.AddMetric(
                        "TutorialMeta-StartScreenFirstTime",
                        new()
                        {
                            ["SinceTutorialFinish"] = TutorialTimeHistory.GetTimeGroup("TutorialFinishTime"),
                        }
                    );
                break;
            case UIScreens.PrematchScreen when isLed:
                data["SincePlayButton"] = TutorialTimeHistory.GetTimeGroup("TimeOfStartGame");
                service.AddMetric(TutorialMetaFormat(screen), data);
                break;
            case UIScreens.PostmatchScreen when isLed:
                service.AddMetric(
                    TutorialMetaFormat(screen),
                    new()
                    {
                        ["PlayerTotalBattleCount"] = account.MatchesCount,
                        ["Kills"] = _matchKillsCount,
                        ["Deaths"] = _matchDeathsCount,
                        ["Wins"] = account.WinsCount,
                        ["SinceBattleFinish"] = TutorialTimeHistory.GetTimeGroup("BattleFinish"),
                    }
                );
                break;
            case UIScreens.CollectionScreen when isLed:
                data.Remove("Wins");
                foreach (HeroId hero in TutorialConfig.WatchedHeroes)
                    data[$"heroId_{hero.value}"] = account.GetHeroLevel(hero);
                for (int i = 0; i < Math.Min(3, account.Presets.Count); i++)
                    data[$"Preset {i}"] = account.GetPresetHero(i).value;
                service.AddMetric(TutorialMetaFormat(screen), data);
                break;
            case UIScreens.QuestScreen:
                data.Remove("Wins");
                if (isLed)
                    foreach (QuestId quest in TutorialConfig.WatchedQuests)
                        data[$"questId_{quest.value}"] = Account.GetQuestStatus(quest);
                service.AddMetric(TutorialMetaFormat(screen), data);
                break;
        }
    }
}

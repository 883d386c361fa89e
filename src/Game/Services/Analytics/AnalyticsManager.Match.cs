using System.Globalization;
using Game;
using Game.Meta;
using Account = Game.Account;
using Metric = Game.OstrelManager.Metric;

namespace Utils;

// Events of an online match, from connecting to the result.
public sealed partial class AnalyticsManager
{
    /// <summary>Match size, from which the number of bots is calculated.</summary>
    private const int PlayersInMatch = 10;

    private static readonly Metric[] FirstStarts =
    [
        Metric.OnlineMatchStartFirst,
        Metric.OnlineMatchStartSecond,
        Metric.OnlineMatchStartThird,
        Metric.OnlineMatchStartFourth,
        Metric.OnlineMatchStartFifth,
    ];

    private static readonly Metric[] FirstFinishes =
    [
        Metric.OnlineMatchFinishFirst,
        Metric.OnlineMatchFinishSecond,
        Metric.OnlineMatchFinishThird,
        Metric.OnlineMatchFinishFourth,
        Metric.OnlineMatchFinishFifth,
    ];

    private int _playerLevelOnMatchStart;

    private static int SquadSize => Group.Instance.Size;

    /// <summary>Seconds since matchmaking started.</summary>
    private static int SecondsInQueue => (int)(Clock.Real - DevToDevManager.Instance.MatchingQueueStartTime);

    private static string BattleLevelName =>
        BattleManager.Instance.OrNull()?.LevelId.GetName()
        ?? new LevelId(ClientManager.Instance.GetMatchInfo()?.levelId ?? 0).GetName()
        ?? "";

    /// <param name="sessionId">The player's session id.</param>
    public void MatchOnlineStarted(string sessionId)
    {
        AddMetric(Metric.OnlineMatchStart);
        Account account = Account.Instance;
        if (AppMetricaManager.Instance.IsOn)
            Try(() =>
            {
                Dictionary<string, object?> data = new()
                {
                    ["IsOnline"] = true,
                    ["PlayerCurrentLevel"] = account.AccountLevel,
                    ["PlayerTotalBattleCount"] = account.MatchesCount,
                };
                if (!TutorialConfig.IsMetaTutorialFinished)
                    data["TimeSincePrematch"] = TutorialTimeHistory.GetTimeGroup(UIScreens.PrematchScreen);
                AppMetricaManager.Instance.AddMetric("BattleStart", data);
                Logger.Log("AppMetrica: Add metric BattleStart");
            });
        DevToDevManager devToDev = DevToDevManager.Instance;
        devToDev.Add("BattleStart", data =>
        {
            data["Level"] = account.AccountLevel;
            data["BattleTotal"] = account.MatchesCount;
            data["MapType"] = BattleLevelName;
            data["QueueWait"] = SecondsInQueue;
            data["WinTotal"] = account.WinsCount;
            data["LoseTotal"] = account.MatchesCount - account.WinsCount;
            AddHeroes(data);
            AddBattleId(data);
        });
        AmplitudeManager amplitude = AmplitudeManager.Instance;
        if (amplitude.IsOn)
            try
            {
                amplitude.EventMatchStarted(
                    !ClientManager.Instance.IsOfflineMatch,
                    BattleLevelName,
                    StatMatchId,
                    SecondsInQueue,
                    CurrentMissionType,
                    SquadSize,
                    _region
                );
            }
            catch (Exception e)
            {
                amplitude.EventDataCollectFailMetric("MatchStarted", e);
            }
        if (account.MatchesCount >= 0 && account.MatchesCount < FirstStarts.Length)
            AddMetric(FirstStarts[account.MatchesCount]);
        _playerLevelOnMatchStart = account.AccountLevel;
        if (OstrelManager.IsOn)
            Logger.Log($"Ostrel: Player level on match start: {_playerLevelOnMatchStart}");
        Report("MatchOnlineStarted", EventParams.connectType, ("sessionId", sessionId));
        ResetMatchCounters();
    }

    private static ulong StatMatchId => (ulong)(ClientManager.Instance.GetMatchInfo()?.statMatchId ?? 0);

    private static LevelData.MissionType CurrentMissionType =>
        BattleManager.Instance.OrNull()?.MissionType
        ?? LevelsConfig.Instance.GetLevel(ClientManager.Instance.GetMatchInfo()?.levelId ?? 0)?.missionType
        ?? BattleManager.LastMissionType;

    private static void AddHeroes(Dictionary<string, object?> data)
    {
        List<Account.Preset> presets = Account.Instance.Presets;
        for (int i = 0; i < presets.Count; i++)
            data[$"Hero{i + 1}"] = presets[i].heroId.GetName();
    }

    private static void AddBattleId(Dictionary<string, object?> data)
    {
        string match = ClientManager.Instance.GetMatchInfo()?.matchId ?? "";
        data["BattleIDTemp1"] = match;
        data["BattleIDHash"] = (double)FNVHashInline.CalculateFromString(match);
        data["BattleIDMs"] = (double)StatMatchId;
        data["TimeSinceStartup"] = Clock.Real;
        data["League"] = Account.Instance.CurrentSubLeague.GetName();
    }

    public void MatchOnlineFinished(MatchDoneEvent result, bool customMatch)
    {
        if (customMatch)
            return;
        Account account = Account.Instance;
        if (account.MatchesCount >= 1 && account.MatchesCount <= FirstFinishes.Length)
            AddMetric(FirstFinishes[account.MatchesCount - 1]);
        if (result.team == result.winners)
            AddMetric(Metric.OnlineMatchFinishWin);
        int level = account.AccountLevel;
        if (OstrelManager.IsOn)
            Logger.Log($"Ostrel: Player level on match finish: {level}");
        if (_playerLevelOnMatchStart < level)
            TellLevelUp(account, level);
        Report("MatchOnlineFinished", EventParams.connectType);
        CurrencyEarned(PriceType.Soft, result.rewards.Sum(reward => reward.softCurrency), "MatchResult");
        foreach (MatchDoneEvent.LevelUpReward reward in result.levelupRewards)
            LevelUp(reward);
        CurrencyEarned(
            PriceType.Soft,
            result.patchRewards.Sum(reward =>
                reward.amount
                * (
                    PatchesConfig.Instance.GetPatch(reward.patchId)?.GetRewards(result).softCurrencyReward
                    ?? 0
                )
            ),
            "Patches"
        );
    }

    private void TellLevelUp(Account account, int level)
    {
        AddMetric(Metric.PlayerLevelUp);
        DevToDevManager.Instance.SystemLevelUp(level);
        AmplitudeManager.Instance.EventLevelUp();
        if (!AppMetricaManager.Instance.IsOn)
            return;
        AppMetricaManager.Instance.AddMetric(
            "PlayerLevelup",
            new()
            {
                ["IsOnline"] = true,
                ["PreviousLevel"] = _playerLevelOnMatchStart,
                ["CurrentLevel"] = level,
                ["TotalBattleCount"] = account.MatchesCount,
                ["TotalBattleWinsCount"] = account.WinsCount,
                ["BattleWinRate"] = WinRate(account.WinsCount, account.MatchesCount),
                ["BattleKillToDeathRate"] = (
                    account.TotalDeaths < 1 ? 1 : (float)account.TotalKills / account.TotalDeaths
                ).ToString("0.0", CultureInfo.InvariantCulture),
            }
        );
        Logger.Log("AppMetrica: Add metric PlayerLevelup");
    }

    /// <summary>Rounded to tens of percent, as text.</summary>
    internal static string WinRate(int wins, int matches) =>
        string.Format(
            CultureInfo.InvariantCulture,
            "{0:#}0",
            matches > 0 ? MathF.Round((float)wins / matches * 10) : 0
        );

    private void LevelUp(MatchDoneEvent.LevelUpReward reward)
    {
        Report("LevelUp");
        if (reward.level is 5 or 7)
            Report($"LevelUp{reward.level}");
        CurrencyEarned(reward.rewards, "LevelUp");
    }

    /// <param name="proxy">True if the client was connected through a proxy.</param>
    public void MatchStats(MatchDoneEvent result, bool customMatch, bool proxy)
    {
        if (customMatch)
            return;
        if (_presetUsageTimes.Length > 0)
            Try(() =>
            {
                UpdatePresetStats();
                UpdatePresetData(Array.IndexOf(_presetUsageTimes, _presetUsageTimes.Max()));
            });
        string playerId = Account.Instance.PlayerId;
        Report(
            "MatchStats",
            EventParams.levelId | EventParams.hero | EventParams.gear,
            ("win", result.team == result.winners),
            ("winnerTeam", TeamName(result.winners)),
            ("gangScore", result.gangScore),
            ("swatScore", result.swatScore),
            ("deltaScore", DeltaScore(result)),
            ("deltaMMR", result.ratingDelta),
            ("deltaTeamMMR", _deltaTeamMMR),
            ("kills", _matchKillsCount),
            ("deaths", _matchDeathsCount),
            ("assists", _matchAssistsCount),
            ("playerQuantity", _playersCount),
            ("againstBots", _againstBots),
            ("proxy", proxy),
            ("leader", $"{Array.Find(result.leaders, leader => leader.playerId == playerId)?.metric}"),
            ("presetChangesCount", _presetChangesCount)
        );
    }

    private static string TeamName(TeamId team) => team == TeamId.SWAT ? "Swat" : "Gang";

    private static int DeltaScore(MatchDoneEvent result) =>
        (result.gangScore - result.swatScore) * (result.team == TeamId.SWAT ? -1 : 1);

    /// <summary>Reports the result to external services.</summary>
    public void MatchStats_Vesk1(MatchDoneEvent result, bool customMatch, bool proxy)
    {
        if (customMatch)
            return;
        TutorialTimeHistory.RecordTime("BattleFinish");
        Account account = Account.Instance;
        bool isWin = result.team == result.winners;
        if (AppMetricaManager.Instance.IsOn)
            Try(() => SendToAppMetrica(result, isWin));
        DevToDevManager devToDev = DevToDevManager.Instance;
        devToDev.LastPlayedMap = new LevelId(result.levelId).GetName() ?? "";
        devToDev.Add("BattleFinish", data =>
        {
            data["Level"] = account.AccountLevel;
            data["BattleTotal"] = account.MatchesCount;
            data["MapType"] = devToDev.LastPlayedMap;
            data["BattleOutcome"] = isWin ? "Win" : "Lose";
            data["Deaths"] = _matchDeathsCount;
            data["Kills"] = _matchKillsCount;
            data["Assists"] = _matchAssistsCount;
            data["Achievements"] = result.patchRewards.Length;
            data["PlayerTotal"] = _playersCount;
            AddHeroes(data);
            AddBattleId(data);
        });
        AmplitudeManager amplitude = AmplitudeManager.Instance;
        if (amplitude.IsOn)
            try
            {
                amplitude.EventMatchFinished(
                    new(
                        againstBots: _againstBots,
                        botsCount: PlayersInMatch - _playersCount,
                        assists: _matchAssistsCount,
                        deaths: _matchDeathsCount,
                        deltaMMR: _deltaTeamMMR,
                        deltaScore: DeltaScore(result),
                        disconnectsCount: _matchDisconnectsCount,
                        isOnline: !ClientManager.Instance.IsOfflineMatch,
                        kills: _matchKillsCount,
                        levelId: devToDev.LastPlayedMap,
                        matchId: StatMatchId,
                        matchTime: SecondsInQueue,
                        presetChangesCount: _presetChangesCount,
                        win: isWin,
                        squadSize: SquadSize,
                        winnerTeam: TeamName(result.winners),
                        gameMode: _missionType
                    )
                );
            }
            catch (Exception e)
            {
                amplitude.EventDataCollectFailMetric("MatchFinished", e);
            }
    }

    private void SendToAppMetrica(MatchDoneEvent result, bool isWin)
    {
        Account account = Account.Instance;
        Dictionary<string, object?> data = new()
        {
            ["Win"] = isWin,
            ["BattleLevel"] = new LevelId(result.levelId).GetName(),
            ["Kills"] = _matchKillsCount,
            ["Deaths"] = _matchDeathsCount,
            ["Assists"] = _matchAssistsCount,
            ["PlayerBattlePoints"] = Array
                .FindLast(result.players, player => player.playerId == account.PlayerId)
                ?.score
                ?? 0,
            ["PlayerCurrentLevel"] = account.AccountLevel,
            ["PlayerTotalBattleCount"] = account.MatchesCount,
            ["WinnerTeam"] = TeamName(result.winners),
            ["TeamGangScore"] = result.gangScore,
            ["TeamSwatScore"] = result.swatScore,
            ["TeamDeltaScore"] = DeltaScore(result),
            ["RealPlayersInBattleQuantity"] = _playersCount,
            ["BattleAgainstBots"] = _againstBots,
        };
        AddHeroes(data);
        AppMetricaManager.Instance.AddMetric("BattleFinish", data);
        Logger.Log("AppMetrica: Add metric BattleFinish");
        Dictionary<string, object?> patches = [];
        foreach (MatchDoneEvent.PatchReward reward in result.patchRewards)
            patches.TryAdd(reward.patchId.GetName() ?? $"{reward.patchId.value}", reward.amount);
        AppMetricaManager.Instance.AddMetric("BattleFinishPatches", patches);
        Logger.Log("AppMetrica: Add metric BattleFinishPatches");
    }

    /// <summary>The result of the match has not arrived.</summary>
    public void NoMatchDoneEvent() => Report("NoMatchDoneEvent", EventParams.connectType);
}

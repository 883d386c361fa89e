/*
 * Turns the course of a battle into analytics: start and finish, connection changes, performance
 * samples and first-time milestones. Calls made during a battle step raise counters and queue
 * milestones, and OnFrame later sends the queue through Tell. The counters feed the InBattleStat
 * and NewPlayerExperience events. FPS percentiles are started with a round, latency percentiles
 * with an online one, and later reports include them, so the start of a round must be called
 * before its samples and its finish.
 */
using Game;
using KNet;
using Metric = Game.OstrelManager.Metric;
using MissionType = Game.LevelData.MissionType;

namespace Utils;

// Events of a battle, online or offline. Methods called from a battle step only update counters.
public sealed partial class AnalyticsManager
{
    /// <summary>Only the first matches are reported.</summary>
    private const int MatchesToSample = 5;

    private enum MilestoneKind
    {
        WeaponKill,
        VehicleKill,
        RealPlayerKill,
        Ability,
        Controllable,
    }

    /// <summary>
    /// Value holds the weapon class or controllable type and is 0 for the other kinds. Record
    /// equality lets the triple serve as a set key, and IsOnline in it keeps the first online and
    /// the first offline occurrence apart.
    /// </summary>
    private readonly record struct Milestone(MilestoneKind Kind, int Value, bool IsOnline);

    /// <summary>Milestones that were already checked in this session.</summary>
    private readonly HashSet<Milestone> _reached = [];
    private readonly List<Milestone> _milestonesToSend = [];

    /// <summary>Null before the first battle.</summary>
    private string? _levelId;
    private MissionType _missionType;
    private string? _lastPlayerSessionId;
    private int _matchDisconnectsCount;
    private int _matchKillsCount;
    private int _matchDeathsCount;
    private int _matchAssistsCount;
    private int _matchAbilityUsages;

    /// <summary>True if the connection to the battle was lost.</summary>
    public bool BattleDisconnected { get; private set; }

    private void ResetMatchCounters() =>
        _matchDisconnectsCount =
            _matchKillsCount =
            _matchDeathsCount =
            _matchAssistsCount =
            _matchAbilityUsages =
                0;

    /// <summary>Rejoining a battle after a lost connection does not count as a new one.</summary>
    public void RoundOnlineStarted(string levelSceneName, MissionType missionType)
    {
        // An unchanged session id means a rejoin, which returns before the loadout statistics and
        // percentiles are restarted, so those go on covering the battle as a whole.
        string? session = ClientManager.Instance.PlayerSessionId;
        if (_lastPlayerSessionId == session)
            return;
        _lastPlayerSessionId = session;
        ClearPresetStats();
        ChangedLoadout(Account.Instance.ActivePreset);
        (_levelId, _missionType) = (levelSceneName, missionType);
        InitFPSPercentiles();
        InitLatencyPercentiles();
        HandleUniqueEvent("pref_firstgamesession", () => Send("FirstTimeRoundStart"));
        Report(
            "RoundOnlineStarted1",
            EventParams.conditions | EventParams.hero | EventParams.gear,
            ("playerQuantity", _playersCount),
            ("againstBots", _againstBots),
            ("deltaTeamMMR", _deltaTeamMMR),
            ("alternativeCarControls", LocalSettings.Instance.AlternativeCarControls)
        );
        OstrelManager.Instance.AddMetric(Metric.GameOnlineStarted1, 1);
    }

    public void RoundOfflineStarted(string levelSceneName, MissionType missionType)
    {
        ClearPresetStats();
        (_levelId, _missionType) = (levelSceneName, missionType);
        InitFPSPercentiles();
        Report("RoundOfflineStarted", EventParams.levelId);
        OstrelManager.Instance.AddMetric(Metric.GameOfflineStarted, 1);
        ResetMatchCounters();
    }

    /// <summary>
    /// A win sends RoundOnlineFinished1 and RoundOnlineWin1 with the same set of parameters and
    /// raises one publisher metric for each; a loss uses the Lose names for the second pair. The
    /// first-time finish event goes out between the two.
    /// </summary>
    public void RoundOnlineFinished(TeamId winnerTeam, bool isWin)
    {
        SendResult("RoundOnlineFinished1");
        OstrelManager.Instance.AddMetric(Metric.GameOnlineFinished1, 1);
        HandleUniqueEvent("pref_firstgamesessionfinish", () => Send("FirstTimeRoundFinish"));
        SendResult(isWin ? "RoundOnlineWin1" : "RoundOnlineLose1");
        OstrelManager.Instance.AddMetric(isWin ? Metric.GameOnlineWin1 : Metric.GameOnlineLose1, 1);

        void SendResult(string name) =>
            Report(name, EventParams.conditions | EventParams.hero | EventParams.gear, data =>
            {
                data["teamIdWinner"] = $"{winnerTeam}";
                _fpsPercentiles?.FillParams(data);
                _latencyPercentiles?.FillParams(data);
            });
    }

    public void RoundOfflineFinished()
    {
        Report("RoundOfflineFinished", EventParams.levelId | EventParams.graphicQuality, data =>
            _fpsPercentiles?.FillParams(data)
        );
        OstrelManager.Instance.AddMetric(Metric.GameOfflineFinished, 1);
        ResetMatchCounters();
    }

    public void OnBattleConnect(bool proxy)
    {
        BattleDisconnected = false;
        Report("BattleConnect", EventParams.connectType, ("proxy", proxy));
    }

    /// <param name="reconnectionTime">In milliseconds.</param>
    public void OnBattleReconnected(float reconnectionTime) =>
        Report("BattleReconnect", EventParams.connectType, ("reconnectionTime", reconnectionTime));

    public void OnBattleDisconnected(string reason, string? operation, bool proxy)
    {
        // The latency percentiles gathered up to the break go into the report. An absent operation
        // leaves its key out instead of sending null.
        Report("BattleDisconnect", EventParams.connectType, data =>
        {
            _latencyPercentiles?.FillParams(data);
            data["reason"] = reason;
            if (operation != null)
                data["operation"] = operation;
            data["proxy"] = proxy;
        });
        // OnBattleConnect clears this flag, while the counter below is kept and reported as
        // disconnectQuantity.
        BattleDisconnected = true;
        _matchDisconnectsCount++;
    }

    /// <param name="measurement">Index of the measurement in this battle.</param>
    public void TrackBattleAttributes(int measurement, int remainingTime, bool isOnline)
    {
        // The comparison is strict: a MatchesCount of 5 is still sampled, and 6 is the first value
        // that stops both events.
        if (Account.Instance.MatchesCount > MatchesToSample)
            return;
        Report("BattlePerf", EventParams.conditions, data =>
        {
            _fpsPercentiles?.FillParams(data);
            _latencyPercentiles?.FillParams(data);
            data["tickCounter"] = measurement;
            data["remainingTime"] = remainingTime;
            data["isOnline"] = isOnline;
        });
        Report(
            "InBattleStat",
            EventParams.conditions | EventParams.gear,
            ("tickCounter", measurement),
            ("remainingTime", remainingTime),
            ("playerQuantity", _playersCount),
            ("isOnline", isOnline),
            ("disconnectQuantity", _matchDisconnectsCount),
            ("killQuantity", _matchKillsCount),
            ("deathQuantity", _matchDeathsCount),
            ("abilityUseQuantity", _matchAbilityUsages)
        );
    }

    /// <param name="isBot">Whether the victim is a bot.</param>
    public void TrackKillInBattle(DamageType damage, WeaponClass weaponClass, bool isBot, bool isOnline)
    {
        // One kill can reach two milestones: weapon class 4 against a real player queues
        // WeaponKill with 4 and RealPlayerKill with 0. Damage from neither a weapon nor a vehicle
        // still raises the counter, but queues nothing for its cause.
        _matchKillsCount++;
        if (damage.IsWeapon())
            Reach(MilestoneKind.WeaponKill, weaponClass.value, isOnline);
        else if (damage == DamageType.Vehicle)
            Reach(MilestoneKind.VehicleKill, 0, isOnline);
        if (!isBot)
            Reach(MilestoneKind.RealPlayerKill, 0, isOnline);
    }

    public void TrackDeathInBattle() => _matchDeathsCount++;

    public void TrackAssistInBattle() => _matchAssistsCount++;

    public void TrackUseAbilityInBattle(bool isOnline)
    {
        _matchAbilityUsages++;
        Reach(MilestoneKind.Ability, 0, isOnline);
    }

    public void FirstTimeControllableTaken(ControllableType type, bool isOnline) =>
        Reach(MilestoneKind.Controllable, type.value, isOnline);

    /// <summary>Sent in the next frame, because a battle step must not write files or allocate.</summary>
    private void Reach(MilestoneKind kind, int value, bool isOnline)
    {
        Milestone milestone = new(kind, value, isOnline);
        // Add returns false for a triple seen before, so repeated kills queue nothing.
        // HandleUniqueEvent in Tell is a second filter behind this one.
        if (_reached.Add(milestone))
            _milestonesToSend.Add(milestone);
    }

    protected override void OnFrame()
    {
        if (_milestonesToSend.Count == 0)
            return;
        // The list must not change during this loop, or its enumerator throws, so nothing called
        // from Tell may come back to Reach.
        foreach (Milestone milestone in _milestonesToSend)
            Tell(milestone);
        _milestonesToSend.Clear();
    }

    /// <summary>
    /// The key decides uniqueness, and the name is what gets sent. Keys use the number, so a
    /// renamed weapon class keeps its key: class 4 named "Big Gun", online, gives the key
    /// FirstTimeKillWith41 and the event FirstTimeKillWithBigGun. The last character is the online
    /// flag, so class 4 and class 41 cannot collide. A changed key would make the event count as
    /// new again.
    /// </summary>
    private void Tell(Milestone milestone)
    {
        string online = milestone.IsOnline ? "1" : "0";
        (string key, string name) = milestone.Kind switch
        {
            MilestoneKind.WeaponKill => (
                $"FirstTimeKillWith{milestone.Value}",
                $"FirstTimeKillWith{Compact(new WeaponClass(milestone.Value).GetName())}"
            ),
            MilestoneKind.VehicleKill => ("FirstTimeVehicleKill", "FirstTimeVehicleKill"),
            MilestoneKind.RealPlayerKill => ("pref_firsttimerealplayerkill", "FirstTimeRealPlayerKill"),
            MilestoneKind.Ability => ("FirstTimeAbilityButtonPressed", "FirstTimeAbilityButtonPressed"),
            _ => (
                $"FirstTime{milestone.Value}Take",
                $"FirstTime{Compact(new ControllableType(milestone.Value).GetName())}Take"
            ),
        };
        HandleUniqueEvent(key + online, () => Send(name, EventParams.none, ("isOnlineMatch", online)));
    }

    private static string Compact(string? name) => name?.Replace(" ", "") ?? "";

    /// <summary>Reports the progress of new players every ten seconds. The caller runs the coroutine.</summary>
    public IEnumerator<Wait> NewPlayerExperience()
    {
        while (!Account.IsInstanceCreated)
            yield return Wait.Seconds(1);
        // Checked again after each ten-second wait. The loop ends once the level is 4 or more, and
        // an account that starts there reports nothing.
        while (Account.Instance.AccountLevel <= 3)
        {
            Report("NewPlayerExperience", EventParams.primaryWeapon, data =>
            {
                // Without a UIManager the screen key is left out, whereas a manager with no
                // current screen sends "None".
                if (UIManager.Instance.OrNull() is { } screens)
                    data["screen"] = screens.CurrentScreenName ?? "None";
                BattleManager? battle = BattleManager.Instance.OrNull();
                data["tutorialState"] = $"{battle?.TutorialState ?? TutorialState.None}";
                if (ClientManager.Instance.State == ClientState.Playing)
                    AddBattle(data, battle?.LocalCharacter.OrNull());
            });
            yield return Wait.Seconds(10);
        }
    }

    private void AddBattle(Dictionary<string, object?> data, Character? local)
    {
        int fates = _matchKillsCount + _matchDeathsCount;
        // Share of kills among kills and deaths: 3 kills and 1 death give 0.75. With neither, -1
        // stands in for the undefined 0/0 and stays distinct from 0, which means deaths without a
        // kill. The cast prevents integer division, which would turn 0.75 into 0.
        data["killRate"] = fates == 0 ? -1d : (double)_matchKillsCount / fates;
        data["matchTime"] = NetworkEnviroment.TimeManager.CurrentTime / 1000;
        data["isOnline"] = NetworkEnviroment.IsClient;
        // Without a local character the two keys below are missing rather than false.
        if (local == null)
            return;
        data["isDriver"] = GameplayConfig.Instance.IsControllableDriverSeat(local.ControllableType);
        data["isBagCarrier"] = local.picker?.GetItem(PickableItemType.MoneyCase) != null;
    }
}

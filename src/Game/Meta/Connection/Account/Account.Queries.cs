/*
 * Turns the saved account record into typed answers about time, league season, medals, weapon
 * statistics and quests. Times are saved as bare ticks and wrapped in DateTime on access, while
 * league values and the earlier medal list live in fields of the account object, outside the saved
 * record. Quest questions all rest on GetQuest: CheckQuestState combines it with the list of
 * completed quests, and the pool checks apply that to each quest of a pool. Server time is
 * calculated with the UTC clock, but quest deadlines are compared with the local one. Many members
 * return the underlying list itself, so changing the result changes the account.
 */
using static Game.QuestsPoolData;
using static Game.TutorialConfig;

namespace Game;

// Times, leagues, medals, statistics and quests, based on the server's last record.
public partial class Account
{
    private protected int _leagueStarPoints;
    private protected LeagueId _currentLeague;
    private protected SubLeagueId _currentSubLeague;
    private protected List<SubLeagueId> _leagueReachedRewardsAvailable = [];
    private protected List<SubLeagueId> _leagueReachedRewardsClaimed = [];
    private protected LeagueSeasonId _leagueCurrentSeason;
    private protected SeasonFinishedReward _seasonFinishedReward = new();
    /// <summary>
    /// The list last given to SaveDampMedals. It is not part of the saved record, so it starts
    /// empty with each new account object.
    /// </summary>
    private List<Medal> _medalsDamp = [];

    /// <summary>
    /// Only the ticks are kept: the Kind of an assigned value is lost, and the value read back has
    /// Kind Unspecified. Comparing and subtracting DateTime values ignores Kind, so callers must
    /// use the same time zone on both sides. The same goes for the properties below up to the
    /// league season times. Ticks of 0 read as DateTime.MinValue.
    /// </summary>
    public DateTime PremiumExpirationTime
    {
        get => new(stored._premiumExpirationTicks);
        set => stored._premiumExpirationTicks = value.Ticks;
    }

    public DateTime NextShopNotificationsUpdateTime
    {
        get => new(stored._nextShopNotificationsUpdateTicks);
        set => stored._nextShopNotificationsUpdateTicks = value.Ticks;
    }

    public DateTime NextDisplayOfferUpdateTime
    {
        get => new(stored._nextDisplayOfferUpdateTicks);
        set => stored._nextDisplayOfferUpdateTicks = value.Ticks;
    }

    public DateTime NextDailyOfferUpdateTime
    {
        get => new(stored._nextDailyOfferUpdateTicks);
        set => stored._nextDailyOfferUpdateTicks = value.Ticks;
    }

    /// <summary>
    /// The device's UTC time belonging to the saved server timestamp, as GetServerTimeUTC subtracts
    /// it from the device's UTC clock. Set both together, or the calculated server time shifts by
    /// the difference.
    /// </summary>
    public DateTime ServerUtcDateTimeSavedAt
    {
        get => new(stored._serverUtcDateTimeSavedAt);
        set => stored._serverUtcDateTimeSavedAt = value.Ticks;
    }

    public DateTime NextPeriodicRewardTime
    {
        get => new(stored._nextPeriodicRewardTimeTicks);
        set => stored._nextPeriodicRewardTimeTicks = value.Ticks;
    }

    public DateTime NextDailyRewardTime
    {
        get => new(stored._nextDailyRewardTimeTicks);
        set => stored._nextDailyRewardTimeTicks = value.Ticks;
    }

    public DateTime NextDailyMarathonRewardTime
    {
        get => new(stored._nextDailyMarathonRewardTimeTicks);
        set => stored._nextDailyMarathonRewardTimeTicks = value.Ticks;
    }

    public DateTime NextEventRewardTime
    {
        get => new(stored._nextEventRewardTimeTicks);
        set => stored._nextEventRewardTimeTicks = value.Ticks;
    }

    public DateTime NextKeysResetTime
    {
        get => new(stored._nextKeysResetTimeTicks);
        set => stored._nextKeysResetTimeTicks = value.Ticks;
    }

    public DateTime LastClaimInstantAdsRewardDate
    {
        get => new(stored._lastClaimInstantAdsRewardTicks);
        set => stored._lastClaimInstantAdsRewardTicks = value.Ticks;
    }

    /// <summary>
    /// Marked as UTC on reading, so ToUniversalTime leaves it alone instead of treating it as local
    /// time. The setter stores the ticks without converting them, so assign a UTC value.
    /// </summary>
    public DateTime LeagueSeasonEndTime
    {
        get => new(stored._leagueSeasonEndTime, DateTimeKind.Utc);
        set => stored._leagueSeasonEndTime = value.Ticks;
    }

    public DateTime LeagueSeasonStartTime
    {
        get => new(stored._leagueSeasonStartTime, DateTimeKind.Utc);
        set => stored._leagueSeasonStartTime = value.Ticks;
    }

    /// <summary>
    /// A timestamp of 0 means that no server time has been recorded yet.
    /// </summary>
    public bool IsServerTimeAvailable() => stored._serverUtcTimeStampSeconds > 0;

    /// <summary>The server's time, advanced with this device's clock.</summary>
    public DateTime GetServerTimeUTC()
    {
        // Adds the time elapsed on the device since the timestamp was saved. A timestamp of 1000 s
        // saved at 12:00:00 gives 1030 s after the epoch at 12:00:30. Only the difference between
        // two device readings matters, so a constant error of the device's clock cancels out.
        // Without a server timestamp the device's own time is returned.
        DateTime now = Clock.Utc.UtcDateTime;
        return IsServerTimeAvailable()
            ? DateTime.UnixEpoch.AddSeconds(stored._serverUtcTimeStampSeconds)
                + (now - ServerUtcDateTimeSavedAt)
            : now;
    }

    // Leagues.

    public int LeagueStarPoints => _leagueStarPoints;
    public LeagueId CurrentLeague => _currentLeague;
    public SubLeagueId CurrentSubLeague => _currentSubLeague;
    public LeagueSeasonId LeagueCurrentSeason => _leagueCurrentSeason;
    public List<SubLeagueId> LeagueReachedRewardsAvailable => _leagueReachedRewardsAvailable;
    public List<SubLeagueId> LeagueReachedRewardsClaimed => _leagueReachedRewardsClaimed;
    public SeasonFinishedReward SeasonFinishReward => _seasonFinishedReward;
    /// <summary>
    /// Season id 0 stands for no running season.
    /// </summary>
    public bool IsThereActivePvpLeagueSeason => _leagueCurrentSeason.value != 0;

    public bool IsLeagueReachedRewardAvailable(SubLeagueId id) => _leagueReachedRewardsAvailable.Contains(id);

    // Medals.

    public List<Medal> Medals => stored._medals;
    public List<Medal> MedalsDamp => _medalsDamp;
    public Medal? DemoMedal1 => stored._medalDemoSlot1;
    public Medal? DemoMedal2 => stored._medalDemoSlot2;
    public Medal? DemoMedal3 => stored._medalDemoSlot3;

    /// <summary>
    /// Builds a new list on each call, so it can be kept or changed without affecting the saved
    /// medals.
    /// </summary>
    public List<Medal> GetCurrentActiveMedals() => [.. stored._medals.Where(medal => medal.isUnlocked)];

    /// <summary>Stores the list itself, so that the UI can later determine which medals are new.</summary>
    public void SaveDampMedals(List<Medal> medals) => _medalsDamp = medals;

    public List<Medal> GetDampMedals() => _medalsDamp;

    // Statistics by weapon class.

    public WeaponStats GetWeaponStats(WeaponClass weaponClass)
    {
        // The saved object itself is returned, so a caller can update the counters in place.
        if (stored._weaponStats.Find(stats => stats.weaponClass == weaponClass) is { } known)
            return known;
        WeaponStats added = new() { weaponClass = weaponClass };
        // The new record must join the saved list, or changes to it would be lost and TotalDeaths
        // would miss them. Because of this, don't ask for an unrecorded class while enumerating
        // the same list.
        stored._weaponStats.Add(added);
        return added;
    }

    public int GetWeaponOldKills(WeaponClass weaponClass) => GetWeaponStats(weaponClass).oldKills;

    public int GetWeaponKills(WeaponClass weaponClass) => GetWeaponStats(weaponClass).kills;

    public int GetWeaponDeaths(WeaponClass weaponClass) => GetWeaponStats(weaponClass).deaths;

    /// <summary>
    /// The two counters are kept apart and don't overlap: 40 old kills and 5 kills give 45.
    /// </summary>
    public int GetWeaponAllKills(WeaponClass weaponClass) =>
        GetWeaponOldKills(weaponClass) + GetWeaponKills(weaponClass);

    public int TotalDeaths => stored._weaponStats.Sum(stats => stats.deaths);

    // Quests.

    public Quest? GetQuest(QuestId id) => stored._quests.Find(quest => quest.id == id);

    public Quest? GetQuest(int id) => GetQuest(new QuestId(id));

    /// <summary>
    /// A quest that isn't in the saved list counts as not ready, and likewise as unclaimed and with
    /// progress 0 in the two methods below.
    /// </summary>
    public bool IsReadyQuest(QuestId id) => GetQuest(id)?.ready == true;

    public bool IsQuestRewardClaimed(QuestId id) => GetQuest(id)?.rewardClaimed == true;

    public int GetQuestProgress(QuestId id) => GetQuest(id)?.progress ?? 0;

    public static QuestPeriod GetQuestPeriod(QuestId id) => QuestPeriod.Daily;

    public bool HasReadyQuests(QuestPeriod period) =>
        stored._quests.Exists(quest => quest.ready && quest.period == period);

    public List<QuestId> GetQuestIds() => [.. stored._quests.Select(quest => quest.id)];

    /// <summary>
    /// Ids of completed quests, kept apart from the quest records, so an id can be here when
    /// GetQuest returns null. CheckQuestState relies on this list for claimed rewards.
    /// </summary>
    public List<int> GetCompletedUniqueQuests() => stored._completedQuests;

    public List<QuestGroup> GetQuestGroups() => stored._questGroups;

    /// <summary>
    /// OfType drops the nulls of quests that the configuration doesn't know, so the result can be
    /// shorter than the number of saved quests.
    /// </summary>
    public List<QuestData> GetQuestsByType(QuestPeriod period) =>
        [
            .. stored
                ._quests.Where(quest => quest.period == period)
                .Select(quest => QuestsConfig.Instance.GetQuest(quest.id))
                .OfType<QuestData>(),
        ];

    /// <summary>
    /// The type comes from the quest's pool. A quest without a pool compares null with the type and
    /// is left out.
    /// </summary>
    public List<QuestData> GetQuestsByGroup(QuestsPoolData.Type type) =>
        [
            .. stored
                ._quests.Where(quest => QuestsConfig.Instance.GetQuestPool(quest.id)?.type == type)
                .Select(quest => QuestsConfig.Instance.GetQuest(quest.id))
                .OfType<QuestData>(),
        ];

    public QuestGroup? GetQuestGroupInfo(QuestPeriod period) =>
        stored._questGroups.Find(group => group.period == period);

    /// <summary>Negative after the end; zero if there is no such group.</summary>
    public TimeSpan GetQuestGroupTimeLeft(QuestPeriod period) =>
        GetQuestGroupInfo(period)?.finishTimestamp - Clock.Local.DateTime ?? TimeSpan.Zero;

    /// <summary>
    /// Looks only at whether a group lists any quests, ordinary or premium, not at their progress.
    /// </summary>
    public bool AreThereQuestsToDo =>
        stored._questGroups.Exists(group => group.quests.Count + group.premiumQuests.Count > 0);

    /// <summary>Time until the first group ends, except for the tutorial's.</summary>
    public TimeSpan GetMinimumQuestUpdateTimeLeft()
    {
        // Read once and used both as the fallback and for the subtraction, so that the result is
        // exactly zero when no group remains. With groups ending in 5 and 2 hours the result is 2
        // hours, and a group that has already ended makes it negative.
        DateTime now = Clock.Local.DateTime;
        return stored
                ._questGroups.Where(group => group.period != QuestPeriod.Tutorial)
                .Select(group => group.finishTimestamp)
                .DefaultIfEmpty(now)
                .Min() - now;
    }

    /// <summary>Returns "Inactive" or the name of a state.</summary>
    public static string GetQuestStatus(QuestId id) =>
        Instance.GetQuest(id) switch
        {
            null => "Inactive",
            { rewardClaimed: true } => nameof(QuestState.RewardTaken),
            { ready: true } => nameof(QuestState.ActiveAndCompleted),
            _ => nameof(QuestState.ActiveAndNotCompleted),
        };

    public bool CheckQuestState(QuestId id, QuestState state, bool ignoreSkipTutorialFlag = false)
    {
        // With the debug setting on, each state of each quest is confirmed, even for ids that
        // don't exist. Callers that need the real progress must pass ignoreSkipTutorialFlag.
        if (!ignoreSkipTutorialFlag && LaunchLogic.DebugSkipMetaTutorial)
            return true;
        // Must come before the lookup of the record, as a completed quest may no longer have one
        // and would otherwise be reported as not taken.
        if (state == QuestState.RewardTaken && stored._completedQuests.Contains(id.value))
            return true;
        // Without a record the answer is false. The states overlap: Active fits each quest that
        // has a record, and a quest that is both ready and claimed fits ActiveAndCompleted as well
        // as RewardTaken. GetQuestStatus, in contrast, names one state and tests the claimed
        // reward first.
        return GetQuest(id) is { } quest
            && state switch
            {
                QuestState.Active => true,
                QuestState.ActiveAndCompleted => quest.ready,
                QuestState.ActiveAndNotCompleted => !quest.ready,
                QuestState.RewardTaken => quest.rewardClaimed,
                _ => false,
            };
    }

    /// <summary>True if all quests of the pool have that state, or if there is no such pool.</summary>
    public bool CheckQuestPoolState(QuestPoolId id, QuestState state, bool ignoreSkipTutorialFlag = false) =>
        QuestsConfig
            .Instance.GetQuestPool(id)
            ?.quests.All(quest => CheckQuestState(quest.id, state, ignoreSkipTutorialFlag))
        ?? true;

    /// <summary>True if all quests are completed and at least one reward was not claimed yet.</summary>
    public bool CheckQuestPoolRewardNotTaken(QuestPoolId id, bool ignoreSkipTutorialFlag = false)
    {
        // An unknown pool becomes an empty one, for which All is true but Any is false, so the
        // result is false. CheckQuestPoolState answers true for such a pool.
        QuestData[] quests = QuestsConfig.Instance.GetQuestPool(id)?.quests ?? [];
        // One claimed and one completed quest give true. Two claimed quests give false, as nothing
        // is left to collect, and a single unfinished quest also makes the result false.
        return quests.All(quest =>
                Is(quest, QuestState.ActiveAndCompleted) || Is(quest, QuestState.RewardTaken)
            ) && quests.Any(quest => Is(quest, QuestState.ActiveAndCompleted));

        bool Is(QuestData quest, QuestState state) =>
            CheckQuestState(quest.id, state, ignoreSkipTutorialFlag);
    }

    /// <summary>
    /// Ignores the debug setting that skips the tutorial, so the answer reflects the recorded
    /// progress. The pool variant below does the same.
    /// </summary>
    public bool CheckQuestStateForQuestsUpdate(QuestId id, QuestState state) =>
        CheckQuestState(id, state, true);

    public bool CheckQuestPoolStateForQuestsUpdate(QuestPoolId id, QuestState state) =>
        CheckQuestPoolState(id, state, true);

    // Regions.

    /// <summary>Regions that the player selected manually; empty for automatic selection.</summary>
    public string[] ManualPriorityRegions => stored._manualPriorityRegions;

    /// <summary>
    /// An empty array means automatic selection, so the array must not be null.
    /// </summary>
    public bool UseManualMatchmakingRegions => stored._manualPriorityRegions.Length > 0;
}

/*
 * Finds quests, pools, clan missions and OVM lists by id, using dictionaries built from the
 * authored arrays. Most look-ups go through Cached, which fills the dictionaries at the first call
 * and then returns at once. Later changes to the pools, missions, lists or DisabledPools stay
 * unseen there until RebuildCaches is called. Periods have a dictionary of their own, filled at
 * the first period look-up. Check reads the arrays directly, because the dictionaries keep a
 * single entry per id and would hide duplicates.
 */
namespace Game;

/// <summary>The catalogue of quests and clan missions.</summary>
public sealed class QuestsConfig : ConfigSingleton<QuestsConfig>, IChecked
{
    [Authored]
    private KitId _defaultRewardKitId;

    public DamageType[] alwaysAvailableDamageTypes = [];
    public QuestsPoolData[] questsPools = [];
    public QuestsPeriodData[] questsPeriods = [];

    /// <summary>Disabled pools, in addition to those with <see cref="QuestsPoolData.disablePool"/>.</summary>
    public List<QuestPoolId> DisabledPools = [];
    public ClanMissionsPoolData[] clanMissionsPools = [];
    public List<OVMListData> ovmLists = [];

    private Dictionary<QuestsPoolData.QuestPeriod, QuestsPeriodData>? _periodCache;
    private readonly Dictionary<OVMListId, OVMListData> _ovmListsCache = [];
    private readonly Dictionary<QuestId, QuestData> _questData = [];
    private readonly Dictionary<ClanMissionId, ClanMissionData> _clanMissionData = [];
    private readonly Dictionary<ClanMissionId, ClanMissionsPoolData> _clanMissionTypes = [];
    private readonly Dictionary<QuestId, QuestsPoolData> _questPools = [];
    private readonly Dictionary<QuestPoolId, QuestsPoolData> _questPoolsByPoolId = [];
    private bool _isCachesInited;

    public KitId DefaultRewardKitId => _defaultRewardKitId;

    /// <summary>Also finds quests in disabled pools.</summary>
    public QuestData? GetQuest(QuestId id) => Cached()._questData.GetValueOrDefault(id);

    /// <summary>
    /// Null for an unknown quest and for one that stands only in disabled pools, although GetQuest
    /// still finds the latter. IsPremiumQuest is therefore false for both.
    /// </summary>
    public QuestsPoolData? GetQuestPool(QuestId id) => Cached()._questPools.GetValueOrDefault(id);

    public QuestsPoolData? GetQuestPool(QuestPoolId id) => Cached()._questPoolsByPoolId.GetValueOrDefault(id);

    public bool IsPremiumQuest(QuestId id) => GetQuestPool(id)?.type == QuestsPoolData.Type.Premium;

    /// <summary>
    /// If two entries share a period type, the later one wins. A period without an entry gives
    /// null.
    /// </summary>
    public QuestsPeriodData? GetQuestPeriodData(QuestsPoolData.QuestPeriod period)
    {
        if (_periodCache == null)
        {
            _periodCache = [];
            foreach (QuestsPeriodData data in questsPeriods)
                _periodCache[data.type] = data;
        }
        return _periodCache.GetValueOrDefault(period);
    }

    public ClanMissionData? GetClanMission(ClanMissionId id) =>
        Cached()._clanMissionData.GetValueOrDefault(id);

    public ClanMissionsPoolData? GetClanMissionsPool(ClanMissionId id)
    {
        if (Cached()._clanMissionTypes.TryGetValue(id, out ClanMissionsPoolData? pool))
            return pool;
        Logger.LogWarning($"Can't find ClanMissionPoolData for clan mission with id = {id.value}");
        return null;
    }

    public OVMListData? GetOVMListData(OVMListId id) => Cached()._ovmListsCache.GetValueOrDefault(id);

    /// <summary>Called after a data patch was applied.</summary>
    public void RebuildCaches()
    {
        _isCachesInited = false;
        Cached();
    }

    /// <summary>
    /// Returns this object so that a look-up can be chained to the call that makes sure the
    /// dictionaries are filled.
    /// </summary>
    private QuestsConfig Cached()
    {
        if (_isCachesInited)
            return this;
        // Set before the work starts, because GetOVMListData below calls Cached again; with the
        // flag still false that call would recurse without end.
        _isCachesInited = true;
        _questPools.Clear();
        _questPoolsByPoolId.Clear();
        _questData.Clear();
        _clanMissionData.Clear();
        _clanMissionTypes.Clear();
        _ovmListsCache.Clear();
        foreach (QuestsPoolData pool in questsPools)
        {
            if (!pool.DisablePool)
                _questPoolsByPoolId[pool.group] = pool;
            foreach (QuestData quest in pool.quests)
            {
                // The first quest with an id wins, and so does the first enabled pool holding it.
                // If a quest stands in disabled pool A and then in enabled pool B, the data comes
                // from A and the pool is B. For pool groups and clan missions the last entry wins
                // instead.
                _questData.TryAdd(quest.id, quest);
                if (!pool.DisablePool)
                    _questPools.TryAdd(quest.id, pool);
            }
        }
        foreach (ClanMissionsPoolData pool in clanMissionsPools)
        foreach (ClanMissionData mission in pool.clanMissions)
        {
            _clanMissionData[mission.id] = mission;
            _clanMissionTypes[mission.id] = pool;
        }
        foreach (OVMListData list in ovmLists)
            _ovmListsCache[list.id] = list;
        // Has to follow the filling of the OVM lists, which it reads. A mission whose list is
        // unknown is calculated with an empty one.
        foreach (ClanMissionData mission in _clanMissionData.Values)
            mission.CalculateMinMaxProgressPoints(GetOVMListData(mission.ovmListId)?.ovms ?? []);
        return this;
    }

    /// <summary>
    /// Reports an id used more than once or below 1. A single quest with id 0 is reported too, as
    /// standing there 1 time.
    /// </summary>
    public IEnumerable<string> Check() =>
        questsPools
            .SelectMany(pool => pool.quests)
            .GroupBy(quest => quest.id)
            .Where(same => same.Count() > 1 || same.Key.value < 1)
            .Select(same =>
                $"Each quest needs a number of its own: {same.Key.value} stands there {same.Count()} times"
            );
}

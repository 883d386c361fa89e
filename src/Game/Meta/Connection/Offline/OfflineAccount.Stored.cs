using System.Text.Json;

namespace Game;

// State that an online account would keep on the server.
public sealed partial class OfflineAccount
{
    internal const string ServerKey = "OfflineOffice0.994";

    /// <summary>Older versions counted equipped items as part of the inventory.</summary>
    private bool _countsWornItems;

    private Expired _expired = new();

    private sealed class Memory
    {
        public int leagueStarPoints;

        /// <summary>The position in the leagues, which stays the same if an update changes their points.</summary>
        public SubLeagueId subLeague;
        public int stars;
        public int pointsSinceStar;
        public LeagueSeasonId season;
        public List<SubLeagueId> rewardsAvailable = [];
        public List<SubLeagueId> rewardsClaimed = [];
        public SeasonFinishedReward seasonFinished = new();
        public List<VanityItem> vanityItems = [];
        public List<EmojiItem> emojiItems = [];
        public List<EmojiId> selectedEmoji = [];

        /// <summary>End of each quest group in the device's local time.</summary>
        public List<long> questsEnd = [];

        /// <summary>
        /// True if equipped items are not counted in the inventory; false in records of older versions.
        /// </summary>
        public bool isWornApart;
        public Expired expired = new();

        /// <summary>
        /// Calculates the position in the leagues for records of older versions, which stored only the points. Each league
        /// had nine stars then, three in each sub-league.
        /// </summary>
        public void FindPosition()
        {
            int[] pointsForStar = [20, 30, 40, 50, 60, 80];
            int reached = 0;
            pointsSinceStar = leagueStarPoints;
            while (reached / 9 < pointsForStar.Length && pointsSinceStar >= pointsForStar[reached / 9])
                pointsSinceStar -= pointsForStar[reached++ / 9];
            int passed = Math.Min(reached / 3, 17);
            (subLeague, stars) = (new(passed + 1), reached - passed * 3);
        }
    }

    protected override void Store()
    {
        base.Store();
        LeagueConfig.LeagueStateData? league = LeagueConfig.Instance.GetLastSubLeagueState(_leagueStarPoints);
        Memory memory = new()
        {
            leagueStarPoints = _leagueStarPoints,
            subLeague = league?.subLeagueId ?? default,
            stars = league?.numStarsInSubLeague ?? 0,
            pointsSinceStar = _leagueStarPoints - (league?.starPointsFrom ?? 0),
            season = _leagueCurrentSeason,
            rewardsAvailable = _leagueReachedRewardsAvailable,
            rewardsClaimed = _leagueReachedRewardsClaimed,
            seasonFinished = _seasonFinishedReward,
            vanityItems = _vanityItems,
            emojiItems = _emojiItems,
            selectedEmoji = _selectedEmoji,
            isWornApart = true,
            expired = _expired,
            questsEnd = [.. stored._questGroups.Select(group => group.finishTimestamp.Ticks)],
        };
        Prefs.Set(ServerKey, JsonSerializer.Serialize(memory, _json));
    }

    protected override bool Restore()
    {
        bool isWhole = base.Restore();
        LocalSettings.Instance.ActivePreset = stored._activePreset;
        RelinkQuests();
        Memory? memory = null;
        isWhole &= TryRead(ServerKey, ref memory);
        if (memory == null)
            return isWhole;
        _countsWornItems = !memory.isWornApart;
        if (memory.subLeague.value == 0)
            memory.FindPosition();
        _leagueStarPoints = LeagueConfig.Instance.GetStarPoints(
            memory.subLeague,
            memory.stars,
            memory.pointsSinceStar
        ) ?? memory.leagueStarPoints;
        LeagueConfig.LeagueStateData? league = LeagueConfig.Instance.GetLastSubLeagueState(_leagueStarPoints);
        _currentLeague = league?.leagueId ?? default;
        _currentSubLeague = league?.subLeagueId ?? default;
        _leagueCurrentSeason = memory.season;
        _leagueReachedRewardsAvailable = memory.rewardsAvailable;
        _leagueReachedRewardsClaimed = memory.rewardsClaimed;
        _seasonFinishedReward = memory.seasonFinished;
        _vanityItems = memory.vanityItems;
        _emojiItems = memory.emojiItems;
        _selectedEmoji = memory.selectedEmoji;
        _expired = memory.expired;
        foreach ((QuestGroup group, long end) in stored._questGroups.Zip(memory.questsEnd))
            group.finishTimestamp = new(Math.Clamp(end, 0, DateTime.MaxValue.Ticks));
        return isWhole;
    }

    /// <summary>Stored groups contain copies of their quests; replaces them with references.</summary>
    private void RelinkQuests()
    {
        foreach (QuestGroup group in stored._questGroups)
        {
            Relink(group.quests);
            Relink(group.premiumQuests);
            group.mainQuest = group.quests.Concat(group.premiumQuests).FirstOrDefault();
        }

        void Relink(List<Quest> quests)
        {
            for (int i = 0; i < quests.Count; i++)
                quests[i] = GetQuest(quests[i].id) ?? quests[i];
        }
    }
}

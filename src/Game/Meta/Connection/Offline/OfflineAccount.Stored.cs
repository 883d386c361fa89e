using System.Text.Json;

namespace Game;

// A server would remember these.
public sealed partial class OfflineAccount
{
    private const string OfficeKey = "OfflineOffice0.994";

    private sealed class Memory
    {
        public int leagueStarPoints;
        public LeagueSeasonId season;
        public List<SubLeagueId> rewardsAvailable = [];
        public List<SubLeagueId> rewardsClaimed = [];
        public SeasonFinishedReward seasonFinished = new();
        public List<VanityItem> vanityItems = [];
        public List<EmojiItem> emojiItems = [];
        public List<EmojiId> selectedEmoji = [];

        /// <summary>When each group of quests ends, on the clock of this place.</summary>
        public List<long> questsEnd = [];
    }

    protected override void Store()
    {
        base.Store();
        Memory memory = new()
        {
            leagueStarPoints = _leagueStarPoints,
            season = _leagueCurrentSeason,
            rewardsAvailable = _leagueReachedRewardsAvailable,
            rewardsClaimed = _leagueReachedRewardsClaimed,
            seasonFinished = _seasonFinishedReward,
            vanityItems = _vanityItems,
            emojiItems = _emojiItems,
            selectedEmoji = _selectedEmoji,
            questsEnd = [.. stored._questGroups.Select(group => group.finishTimestamp.Ticks)],
        };
        Prefs.Set(OfficeKey, JsonSerializer.Serialize(memory, _json));
    }

    protected override void Restore()
    {
        LocalSettings.Instance.ActivePreset = stored._activePreset;
        RelinkQuests();
        if (!Prefs.Has(OfficeKey))
            return;
        try
        {
            if (JsonSerializer.Deserialize<Memory>(Prefs.GetString(OfficeKey), _json) is not { } memory)
                return;
            _leagueStarPoints = memory.leagueStarPoints;
            LeagueConfig.LeagueStateData? league = LeagueConfig.Instance.GetLastSubLeagueState(
                _leagueStarPoints
            );
            _currentLeague = league?.leagueId ?? default;
            _currentSubLeague = league?.subLeagueId ?? default;
            _leagueCurrentSeason = memory.season;
            _leagueReachedRewardsAvailable = memory.rewardsAvailable;
            _leagueReachedRewardsClaimed = memory.rewardsClaimed;
            _seasonFinishedReward = memory.seasonFinished;
            _vanityItems = memory.vanityItems;
            _emojiItems = memory.emojiItems;
            _selectedEmoji = memory.selectedEmoji;
            for (int i = 0; i < Math.Min(stored._questGroups.Count, memory.questsEnd.Count); i++)
                stored._questGroups[i].finishTimestamp = new(
                    Math.Clamp(memory.questsEnd[i], 0, DateTime.MaxValue.Ticks)
                );
        }
        catch (Exception e) when (e is JsonException or NullReferenceException)
        {
            Logger.LogError($"Leagues and hats can't be read and begin anew: {e.Message}");
        }
    }

    /// <summary>Groups were stored with copies of their quests.</summary>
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

using Game.Meta;
using Reason = Game.Meta.MatchDoneEvent.Reward.Reason;

namespace Game.UI;

// Calculates the animation steps and totals.
public sealed partial class GameResultRewardsView
{
    /// <summary>
    /// One movement of the level bar. A reward that spans several levels needs several steps; only the first has a
    /// text.
    /// </summary>
    /// <param name="currentLevelExperience">Experience at the start of the level.</param>
    /// <param name="nextLevelExperience">Equal to the start at the highest level.</param>
    internal readonly record struct DeltaValues(
        int deltaExperience,
        int overallExperience,
        long deltaCurrency,
        int currentLevelExperience,
        int nextLevelExperience,
        Reason reason,
        bool showMessage
    )
    {
        public float Share =>
            nextLevelExperience > currentLevelExperience
                ? (float)deltaExperience / (nextLevelExperience - currentLevelExperience)
                : 0;
    }

    private static int GetStartExperience(MatchDoneEvent data) =>
        data.account.experience - data.rewards.Sum(reward => reward.experience);

    internal static List<DeltaValues> GetDeltaValues(MatchDoneEvent data)
    {
        List<DeltaValues> steps = [];
        int experience = GetStartExperience(data);
        int level = Progress.GetLevel(experience);
        foreach (MatchDoneEvent.Reward reward in data.rewards)
        {
            int left = reward.experience;
            for (bool isFirst = true; isFirst || left > 0; isFirst = false)
            {
                int start = Progress.GetExperience(level),
                    end = Progress.GetExperience(level + 1);
                bool isHighest = end <= start;
                int step = isHighest ? left : Math.Clamp(end - experience, 0, left);
                steps.Add(
                    new(
                        step,
                        isFirst ? reward.experience : 0,
                        isFirst ? reward.softCurrency : 0,
                        start,
                        isHighest ? start : end,
                        isFirst ? reward.reason : Reason.Win,
                        isFirst
                    )
                );
                experience += step;
                left -= step;
                if (!isHighest && experience >= end)
                    level++;
            }
        }
        return steps;
    }

    /// <summary>
    /// Soft currency from the first rewards, the badges, and the given numbers of new levels and roulette circles.
    /// </summary>
    public long GetCurrencyReward(
        int rewardIndex,
        bool withPatches,
        int levelupRewardIndex,
        int rouletteIndex
    )
    {
        if (_data == null)
            return 0;
        long sum = _deltaValues.Take(rewardIndex).Sum(step => step.deltaCurrency);
        if (withPatches)
            sum += _data.patchRewards.Sum(earned =>
                (long)earned.amount
                * (PatchesConfig.Instance.GetPatch(earned.patchId)?.GetRewards(_data).softCurrencyReward ?? 0)
            );
        return sum
            + _data.levelupRewards.Take(levelupRewardIndex).Sum(level => GetSoftCurrency(level.rewards))
            + _data.rouletteResults.Take(rouletteIndex).Sum(circle => GetSoftCurrency(circle.rewards));
    }

    internal static long GetSoftCurrency(KitItemsListData.Reward[] rewards) =>
        rewards.Where(reward => reward.type == KitRewardType.SoftCurrency).Sum(reward => (long)reward.value);

    private static string GetRewardReason(Reason reason) =>
        TextsManager.GetText(
            reason switch
            {
                Reason.Win => "gameresults_reward_reason_win",
                Reason.Lose => "gameresults_reward_reason_loose",
                Reason.Kills => "gameresults_reward_reason_kills",
                Reason.TimeInGame => "gameresults_reward_reason_time_in_game",
                Reason.TimeAlive => "gameresults_reward_reason_time_alive",
                >= Reason.Winner1 and <= Reason.Winner5 =>
                    $"gameresults_reward_reason_winner_{reason - Reason.Winner1 + 1}",
                >= Reason.Loser1 and <= Reason.Loser5 =>
                    $"gameresults_reward_reason_loser_{reason - Reason.Loser1 + 1}",
                Reason.FirstMatches => "gameresults_reward_reason_first_matches",
                _ => "",
            }
        ) ?? "";
}

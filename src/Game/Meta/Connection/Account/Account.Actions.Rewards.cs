using Game.Meta;

namespace Game;

// Rewards and quests.
public partial class Account
{
    public virtual void ClaimPeriodicReward(Action? success, Action? failure) =>
        Ask(new ClaimPeriodicRewardRequest(), success, failure);

    public virtual void ClaimDailyReward(Action<KitItemsListData.Reward[]>? success, Action? failure) =>
        AskForRewards(
            new ClaimDailyRewardRequest(),
            rewards =>
            {
                success?.Invoke(rewards);
                OstrelManager.Instance.PlanNotificationForDailyReward();
            },
            failure
        );

    public virtual void ClaimDailyMarathonReward(
        Action<KitItemsListData.Reward[]>? success,
        Action? failure
    ) =>
        AskForRewards(
            new ClaimDailyMarathonRewardRequest(),
            rewards =>
            {
                success?.Invoke(rewards);
                OstrelManager.Instance.PlanNotificationForDailyMarathon();
            },
            failure
        );

    public virtual void ClaimVictoryChestReward(
        Action<KitItemsListData.Reward[]>? success,
        Action? failure
    ) => AskForRewards(new ClaimVictoryChestRewardRequest(), success, failure);

    public virtual void ClaimEventReward(Action<KitItemsListData.Reward[]>? success, Action? failure) =>
        AskForRewards(new ClaimEventRewardRequest(), success, failure);

    public virtual void ClaimVideoAdsReward(
        Action<MatchDoneEvent.RouletteResult[]>? success,
        Action? failure
    ) =>
        Ask(
            new ClaimVideoAdsReward(),
            answer =>
            {
                Init(answer.account, true);
                success?.Invoke(answer.rouletteResults);
            },
            failure
        );

    public virtual void ClaimShopScreenVideoAdRewardBonus(
        Action<KitItemsListData.Reward[]>? success,
        Action<ClaimInstantVideoAdsRewardRequest.ResultType?>? failure
    ) => AskForRewards(new ClaimInstantVideoAdsRewardRequest(), success, failure);

    public virtual void ClaimChestReward(
        ItemRarity chestRarity,
        Action<KitItemsListData.Reward[]>? success,
        Action<ClaimChestRewardRequest.ResultType?>? failure
    ) => AskForRewards(new ClaimChestRewardRequest(chestRarity), success, failure);

    public virtual void ClaimSubLeagueReachedReward(
        SubLeagueId subLeagueId,
        Action<KitItemsListData.Reward[]>? success,
        Action<ClaimSubLeagueReachedRewardRequest.ResultType?>? failure
    ) => AskForRewards(new ClaimSubLeagueReachedRewardRequest(subLeagueId), success, failure);

    /// <summary>If the claim is rejected, the account does not change.</summary>
    public virtual void ClaimLeagueSeasonEndReward(
        Action<KitItemsListData.Reward[]>? success,
        Action<ClaimLeagueSeasonEndRewardRequest.ResultType?>? failure
    ) =>
        Ask(
            new ClaimLeagueSeasonEndRewardRequest(),
            answer =>
            {
                if (!answer.IsSuccess)
                {
                    failure?.Invoke(answer.result);
                    return;
                }
                Init(answer.account, true);
                success?.Invoke(answer.rewards);
            },
            () => failure?.Invoke(null)
        );

    public virtual void ClaimLevelupReward(
        int levelNumber,
        Action<KitItemsListData.Reward[]>? success,
        Action<ClaimLevelupRewardRequest.ResultType?>? failure
    ) =>
        AskForRewards(
            new ClaimLevelupRewardRequest(levelNumber),
            rewards =>
            {
                Logger.LogWarning($"Level up rewards ({rewards.Length}):");
                foreach (KitItemsListData.Reward reward in rewards)
                    Logger.LogWarning($"- {reward.type}");
                success?.Invoke(rewards);
            },
            failure
        );

    public virtual void ApplyPostMatchPremiumRequest(Action? success, Action? failure) =>
        Ask(new ApplyPostMatchPremiumRequest(), success, failure);

    /// <summary>No callback is called for a result that this version does not know.</summary>
    public void ClaimQuestReward(
        QuestId questId,
        Action<KitItemsListData.Reward[]>? success,
        Action<ClaimQuestRewardRequest.ResultType?>? failure
    ) =>
        AskForRewards(
            new ClaimQuestRewardRequest { questId = questId },
            rewards =>
            {
                Analytics.ClaimQuestReward(
                    questId,
                    GetQuestPeriod(questId),
                    stored._quests.Count,
                    GetQuestsByType(GetQuestPeriod(questId)).Count,
                    rewards
                );
                success?.Invoke(rewards);
            },
            result =>
            {
                if (result == null || Enum.IsDefined(result.Value))
                    failure?.Invoke(result);
            }
        );

    public void ChangePeriodicQuest(QuestId questId, Action? success, Action? failure) =>
        Ask(
            new ChangePeriodicQuestRequest { questId = questId },
            () =>
            {
                Analytics.ChangePeriodicQuest(questId);
                success?.Invoke();
            },
            failure
        );

    public void UpdateQuests(Action? success, Action? failure) =>
        Ask(new UpdateQuestsRequest(), success, failure);
}

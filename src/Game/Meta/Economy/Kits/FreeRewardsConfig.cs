namespace Game;

/// <summary>Free rewards for logging in daily and for winning.</summary>
public sealed class FreeRewardsConfig : ConfigSingleton<FreeRewardsConfig>
{
    /// <summary>One entry per day, in whole weeks.</summary>
    public DailyBonusItemListData[] dailyMarathonRewards = [];
    public int dailyMarathonPeriodSeconds;

    /// <summary>The marathon is hidden until all rewards of this quest pool were claimed.</summary>
    public QuestPoolId dailyMarathonMetaQuestPool;
    public Sprite? victoryChestIcon;
    public KitId victoryChestKit;
    public int numVictoryPointsForChest;
    public string[] gameResultVariants = [];
    public float softCurrencyMultiplier = 2;
    public float experienceMultiplier = 2;

    public KitItemsListData.Item[] GetDailyMarathonReward(int index) =>
        dailyMarathonRewards.Length == 0
            ? []
            : KitsConfig
                .Instance.GetKitItemsListData(dailyMarathonRewards[index % dailyMarathonRewards.Length].id)
                ?.items
                ?? [];
}

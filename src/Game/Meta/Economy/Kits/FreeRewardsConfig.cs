namespace Game;

/// <summary>What there is for coming back and for winning.</summary>
public sealed class FreeRewardsConfig : ConfigSingleton<FreeRewardsConfig>
{
    /// <summary>Whole weeks, the first day first.</summary>
    public DailyBonusItemListData[] dailyMarathonRewards = [];
    public int dailyMarathonPeriodSeconds;

    /// <summary>All of its rewards must be taken before the marathon shows itself.</summary>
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

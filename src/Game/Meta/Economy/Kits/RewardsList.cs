namespace Game;

public static class RewardsList
{
    /// <summary>Removes hero rewards, because the UI presents heroes separately.</summary>
    public static KitItemsListData.Reward[] PostProcessRewards(KitItemsListData.Reward[] rewards) =>
        [.. rewards.Where(reward => reward.type != KitRewardType.Hero)];

    /// <summary>Rewards with the same id are merged in the UI.</summary>
    public static string RewardTypeId(KitItemsListData.Reward reward, int index) =>
        reward.type switch
        {
            KitRewardType.SoftCurrency or KitRewardType.HardCurrency or KitRewardType.EventCurrency =>
                $"{reward.type}",
            KitRewardType.Weapon => $"{reward.type}_{reward.weaponId.value}",
            KitRewardType.Hero or KitRewardType.HeroShards => $"{reward.type}_{reward.heroId.value}",
            KitRewardType.WeaponBlueprint => $"{reward.type}_{reward.weaponBlueprintId.value}",
            _ => $"reward_{index}",
        };

    public static List<KitItemsListData.Reward> CombineRewardsByTypeStep(
        IReadOnlyList<KitItemsListData.Reward> rewards
    ) =>
        [
            .. rewards
                .Select((reward, index) => (reward, key: RewardTypeId(reward, index)))
                .GroupBy(item => item.key, item => item.reward)
                .Select(group => group.Aggregate(KitItemsListData.Reward.Combine)),
        ];
}

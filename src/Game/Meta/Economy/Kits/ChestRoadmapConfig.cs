namespace Game;

/// <summary>Chests that are opened with keys.</summary>
public sealed class ChestRoadmapConfig : ConfigSingleton<ChestRoadmapConfig>
{
    public sealed class ChestInfo
    {
        public int numKeys;
        public int numChests = 1;
        public ItemRarity chestRarity;
    }

    public sealed class ChestRewardsList
    {
        public KitItemsListId itemList;
        public int rewardChancePercent100;
    }

    public sealed class ChestRarityInfo
    {
        public ItemRarity chestRarity;
        public ChestRewardsList[] rewards = [];
        public Sprite? chestImage;
        public Sprite? chestOpenImage;
        public int numRewardItems = 1;
    }

    public ChestInfo[] steps = [];
    public ChestRarityInfo[] chestTypes = [];

    private ChestInfo[]? _sortedSteps;

    /// <summary>Steps sorted by the number of keys, lowest first.</summary>
    public ChestInfo? GetSortedStep(int index) =>
        (_sortedSteps ??= [.. steps.OrderBy(step => step.numKeys)]).ElementAtOrDefault(index);

    public ChestRarityInfo? GetChestRarityInfo(ItemRarity rarity) =>
        Array.Find(chestTypes, chest => chest.chestRarity == rarity);

    public ChestRarityInfo? GetChestRarityInfo(ChestInfo step) => GetChestRarityInfo(step.chestRarity);
}

/*
 * Holds the reward data that designers fill in: periodic, level-up, video-ad and daily rewards,
 * and the Reward entries a daily reward lists. The classes only carry values; the amounts of
 * periodic claims are worked out by GetNextPeriodicReward in the same class. Reward is the one
 * type with logic, deriving from its type which currency to show.
 */
namespace Game;

public sealed partial class PlayerProgressionConfig
{
    /// <summary>A reward that can be claimed again every few hours.</summary>
    public sealed class PeriodicRewardData
    {
        public KitId visualKitId;
        public int[] repeatPeriods = [];

        /// <summary>Amounts of the first claims.</summary>
        public int[] customRewards = [];
        public int startScreenButtonPeriods;
        public string message = "";
        public string notificationTitle = "";
        public string notificationBody = "";
    }

    public sealed class LevelupRewardData
    {
        public KitId visualKitId;
        public LevelupRangeRewardData[] rewardRanges = [];
        public string dialogMessage = "";
        public Sprite? dialogImage;
    }

    /// <summary>Reward for each level, starting at the given one.</summary>
    public sealed class LevelupRangeRewardData
    {
        public enum Icon
        {
            /// <summary>
            /// As the zero member, this is what DescIcon holds until it is set.
            /// </summary>
            None,
            SoftCurrency,
            HardCurrency,
        }

        public int minLevel;
        public KitItemsListId kitItemsListId;
        public bool mustShowChest;
        public KitData.ChestVisualType chestVisual = KitData.ChestVisualType.None;
        public Sprite? rewardIcon;
        public string header = "";
        public string description = "";
        public Icon DescIcon;
    }

    public sealed class VideoAdsRewardData
    {
        public int longTermPeriod;
        public int longTermMaxCounter;
        public int shortTermPeriod;
        public int shortTermMaxCounter;
    }

    public sealed class DailyRewardData
    {
        public KitId visualKitId;
        public int repeatPeriod;
        public int heroShards;
        public List<Reward> rewards = [];
    }

    public struct Reward
    {
        public enum Type
        {
            /// <summary>
            /// Being the zero member, this is the type of a default Reward, which therefore shows
            /// hard currency with an amount of 0.
            /// </summary>
            HardCurrency,
            HeroShardsWithHardCurrency,
            EventCurrency,
            WeaponSkinWithEventCurrency,
            AvatarWithEventCurrency,
        }

        public struct Hero
        {
            public HeroId heroId;
            public int weight;
        }

        public Type type;
        public int hardCurrency;
        public int eventCurrency;
        /// <summary>
        /// Null in a default Reward, as a struct gets no empty array here; check before looping.
        /// </summary>
        public Hero[]? heroes;
        public WeaponSkinId weaponSkin;
        public AvatarId avatar;

        public readonly bool ShowHardCurrency => type is Type.HardCurrency or Type.HeroShardsWithHardCurrency;
        /// <summary>
        /// The complement of ShowHardCurrency, so exactly one of the two is true. A
        /// WeaponSkinWithEventCurrency reward gives false there and true here, and a newly added
        /// Type lands here unless it is listed above.
        /// </summary>
        public readonly bool ShowEventCurrency => !ShowHardCurrency;
    }
}

/*
 * Plain data classes that make up an account: items, quests, medals, presets, shop overrides and
 * news. Most are held in lists of the stored Record and serialized through their public fields,
 * while members marked JsonIgnore live only for the session. Item classes expose their typed id as
 * a plain number through IItem. ToRecord and its helpers map many of these classes to their server
 * counterparts, so a new field reaches the server only if it is added there too.
 */
using System.Text.Json.Serialization;

namespace Game;

// Parts of an account. Names and order of the fields are part of the stored format.
public partial class Account
{
    /// <summary>An item that is indexed by its catalogue id.</summary>
    internal interface IItem
    {
        /// <summary>
        /// Implemented explicitly by the item classes, so it is reachable only through the
        /// interface and is not serialized next to the id.
        /// </summary>
        int ItemId { get; }
    }

    /// <summary>
    /// Also exists for weapons the player does not own, as shards can be collected before the first
    /// level.
    /// </summary>
    public sealed class Weapon : IItem
    {
        public WeaponId id;

        /// <summary>0 if the weapon is not owned.</summary>
        public int level;
        public WeaponSkinId skinId;
        public int shards;
        public bool isNew;
        public bool shouldAlertInPresets;

        /// <summary>
        /// Not stored, so it is false again after each load.
        /// </summary>
        [JsonIgnore]
        public bool wasSkinChanged;

        [JsonIgnore]
        public bool wasUpgraded;

        /// <summary>
        /// Starts as true and is not stored. The Instance getter therefore calls MarkUselessWeapons
        /// on each load, before the account is used.
        /// </summary>
        [JsonIgnore]
        public bool isUselessPurchase = true;

        int IItem.ItemId => id.value;
    }

    /// <summary>
    /// Shards and the unlock flag are separate values; neither is derived from the other here.
    /// </summary>
    public sealed class WeaponSkin : IItem
    {
        public WeaponSkinId id;
        public bool isUnlocked;
        public int shards;
        public bool isNew;

        int IItem.ItemId => id.value;
    }

    /// <summary>
    /// Has no level of its own; levels belong to the single upgrades.
    /// </summary>
    public sealed class Ability : IItem
    {
        /// <summary>
        /// Does not implement IItem, because its id is unique only within one ability.
        /// </summary>
        public sealed class Upgrade
        {
            /// <summary>Index within the ability.</summary>
            public int id;
            public int level;
        }

        public AbilityId id;
        public bool isUnlocked;
        public List<Upgrade> upgrades = [];
        public bool isNew;
        public bool shouldAlertInPresets;

        [JsonIgnore]
        public bool wasUpgraded;

        int IItem.ItemId => id.value;
    }

    /// <summary>
    /// There is no unlock flag: the level alone tells whether the hero is available, and a locked
    /// hero can already have shards.
    /// </summary>
    public sealed class Hero : IItem
    {
        public HeroId id;
        public int shards;

        /// <summary>0 if the hero is locked.</summary>
        public int level;
        public HeroSkinId skinId;
        public HeroData.MissionState missionState;
        public ClanMissionId missionId;
        /// <summary>
        /// Must not be negative, because it is cast to uint for the server record.
        /// </summary>
        public int restTimeout;
        public bool isNew;
        public bool shouldAlertInPresets;
        public bool firstUnlocked;
        /// <summary>
        /// CanEquipHeroItem accepts id 0 for any hero, so a slot can be left empty.
        /// </summary>
        public EquipItemId item_slot1;
        public EquipItemId item_slot2;
        public EquipItemId item_slot3;
        public EquipItemId item_slot4;
        public VanityItemId vanity_hat;

        [JsonIgnore]
        public bool wasSkinChanged;

        [JsonIgnore]
        public bool wasUpgraded;

        int IItem.ItemId => id.value;
    }

    /// <summary>
    /// Kept in a list of the account, not in the stored Record.
    /// </summary>
    public sealed class VanityItem : IItem
    {
        public VanityItemId id;
        public bool isUnlocked;

        int IItem.ItemId => id.value;
    }

    /// <summary>
    /// Like VanityItem, not part of the stored Record.
    /// </summary>
    public sealed class EmojiItem : IItem
    {
        public EmojiId id;
        public bool isUnlocked;

        int IItem.ItemId => id.value;
    }

    public sealed class HeroSkin : IItem
    {
        public HeroSkinId id;
        public bool isUnlocked;
        public int shards;
        public bool isNew;

        int IItem.ItemId => id.value;
    }

    /// <summary>
    /// Has no id; the position in the list identifies it, so the order must be kept.
    /// </summary>
    public sealed class Preset
    {
        public WeaponId primaryWeaponId;
        public WeaponId secondaryWeaponId;
        public AbilityId firstAbilityId;
        public AbilityId secondAbilityId;
        public HeroId heroId;
    }

    public sealed class Avatar : IItem
    {
        public AvatarId id;
        public bool isUnlocked;
        public bool isNew;

        int IItem.ItemId => id.value;
    }

    /// <summary>
    /// Identified by a country code id instead of an id type of its own.
    /// </summary>
    public sealed class Flag : IItem
    {
        public CountryCodeId id;
        public bool isUnlocked;
        public bool isNew;

        int IItem.ItemId => id.value;
    }

    public sealed class Kit : IItem
    {
        public KitId id;
        public int count;
        public bool wasPurchased;

        [JsonIgnore]
        public bool wasNewKitsReceived;

        int IItem.ItemId => id.value;
    }

    /// <summary>A badge and how often the player has earned it.</summary>
    public sealed class Patch : IItem
    {
        public PatchId id;
        /// <summary>
        /// Cast to int for the server record.
        /// </summary>
        public uint count;
        public bool isNew;

        int IItem.ItemId => id.value;
    }

    /// <summary>
    /// Passes through three states: in progress, ready, and ready with the reward claimed. The last
    /// flag is sent to the server as completed.
    /// </summary>
    public sealed class Quest
    {
        public QuestId id;
        public QuestsPoolData.QuestPeriod period;
        public int progress;

        /// <summary>All counters have reached their targets.</summary>
        public bool ready;
        public bool rewardClaimed;
    }

    /// <summary>
    /// Also used for the demo slots, where an empty slot is stored as a medal with default values.
    /// </summary>
    public sealed class Medal
    {
        public MedalId id;
        public MedalGradeId grade;
        public int progress;
        public bool isUnlocked;
    }

    /// <summary>
    /// finishTimestamp is not stored, so after loading it holds the default date until it is set
    /// again.
    /// </summary>
    public sealed class QuestGroup
    {
        /// <summary>In the device's local time, unlike all other times.</summary>
        [JsonIgnore]
        public DateTime finishTimestamp;
        public bool canAddQuestsByWatchingVideoAd;
        public int numVideoAdsWatched;
        public QuestsPoolData.QuestPeriod period;

        /// <summary>
        /// Null is written as a quest with default values and is read back as such, not as null.
        /// </summary>
        [JsonConverter(typeof(AbsentAsDefaults<Quest>))]
        public Quest? mainQuest;
        /// <summary>
        /// Kept apart from the premium quests here, but the server record joins the ids of both
        /// lists.
        /// </summary>
        public List<Quest> quests = [];
        public List<Quest> premiumQuests = [];
    }

    /// <summary>
    /// Does not implement IItem, although it has an id.
    /// </summary>
    public sealed class EquipItem
    {
        public EquipItemId id;
        public int count;
    }

    public sealed class WeaponStats
    {
        public WeaponClass weaponClass;
        public int oldKills;
        public int kills;
        public int deaths;
    }

    /// <summary>
    /// Held by the account itself; the stored Record has no field for it.
    /// </summary>
    public sealed class SeasonFinishedReward
    {
        public LeagueSeasonId season;
        public LeagueId league;
        public SubLeagueId subLeague;
        public bool isRewardAvailable;
    }

    /// <summary>
    /// Ids and flags of the items are kept in two separate lists, and both are sent.
    /// </summary>
    public sealed class ShopOfferOverride
    {
        public string id = "";
        public List<int> itemIds = [];
        public List<int> itemFlags = [];
    }

    public sealed class ShopOfferNotificationsInfo
    {
        public string id = "";
        public List<int> itemIds = [];
    }

    /// <summary>
    /// Pairs a day with a hero; not part of the stored Record.
    /// </summary>
    public sealed class DailyRewardHero
    {
        public int day;
        public HeroId heroId;
    }

    public sealed class WeaponBlueprint
    {
        public WeaponBlueprintId id;
        public int count;
    }

    /// <summary>
    /// Not part of the stored Record, which only keeps the _hasNewsToRead flag.
    /// </summary>
    public sealed class News
    {
        public sealed class NewsPost
        {
            public string id = "";
            public string url = "";
            public string urlButtonTextLocalized = "";
            public string text = "";
            public string menuId = "";

            /// <summary>The screen that the post's button opens if it has no URL.</summary>
            public UIScreens? menuToOpen;
            public string imageId = "";
            public NewsConfig.NewsImage? image;
        }

        public List<NewsPost> posts = [];
    }
}

namespace Game;

/// <summary>
/// The possible contents of a kit. Rewards are drawn by the server, or by this device when offline; the UI only
/// displays the list.
/// </summary>
public sealed partial class KitItemsListData
{
    public enum ListType
    {
        Dependent = 1,
    }

    /// <summary>The type determines which fields are used.</summary>
    public sealed class Item : IChecked
    {
        public KitRewardType type;
        public KitRewardImage uiRewardImage;
        public float weight = 1;
        public float fullnessMultiplier;
        public float fullnessPower;
        public float fullnessAddition;
        public int count = 1;
        public CountryCodeId flagId;
        public WeaponBlueprintId weaponBlueprint;
        public int premiumPassMinutes = 60;
        public ItemRarity premiumPassRarity;
        public int minValue;
        public int maxValue;
        public KitItemsListId itemsList;
        public HeroId heroId;
        public WeaponId weaponId;
        public int weaponShards;
        public VanityItemId vanityId;
        public EmojiId emojiId;
        public AbilityId abilityId;
        public HeroSkinId heroSkinId;
        public ItemRarity rarity;
        public WeaponSkinId weaponSkinId;
        public AvatarId avatarId;
        public EquipItemId equipItemId;

        /// <summary>Probability shown to the player.</summary>
        public float chanceUI;

        public IEnumerable<string> Check() =>
            OfflineServer.Gives(type) ? [] : [$"the offline account doesn't give rewards of the type {type}"];

        /// <summary>The reward that this item gives.</summary>
        /// <param name="value">Amount of currency, shards or clan points.</param>
        public Reward ToReward(int value) =>
            new()
            {
                type = type,
                value = value,
                count = count,
                flagId = flagId,
                heroId = heroId,
                weaponId = weaponId,
                weaponShards = weaponShards,
                abilityId = abilityId,
                skinId = weaponSkinId,
                heroSkinId = heroSkinId,
                avatarId = avatarId,
                equipItemId = equipItemId,
                vanityItemId = vanityId,
                emojiItemId = emojiId,
                weaponBlueprintId = weaponBlueprint,
                premiumPassMinutes = premiumPassMinutes,
                premiumPassRarity = premiumPassRarity,
            };
    }

    public KitItemsListId id;

    /// <summary>Number of rewards drawn per opening.</summary>
    public int resultCount;
    public Item[] items = [];

    public ListType type => ListType.Dependent;
}

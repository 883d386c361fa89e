namespace Game;

public sealed partial class KitItemsListData
{
    /// <summary>The rewards from one kit.</summary>
    public record struct KitReward(KitId KitId, List<Reward> Rewards);

    /// <summary>A reward that the player received. Fields that its type does not use are 0.</summary>
    public struct Reward
    {
        public KitRewardType type;

        /// <summary>Amount of currency, shards or clan points.</summary>
        public int value;

        /// <summary>Number of blueprints.</summary>
        public int count;
        public CountryCodeId flagId;
        public HeroId heroId;
        public WeaponId weaponId;
        public int weaponShards;
        public AbilityId abilityId;
        public WeaponSkinId skinId;
        public HeroSkinId heroSkinId;
        public AvatarId avatarId;
        public EquipItemId equipItemId;
        public VanityItemId vanityItemId;
        public EmojiId emojiItemId;
        public WeaponBlueprintId weaponBlueprintId;
        public WeaponClass weaponClass;
        public int premiumPassMinutes;
        public ItemRarity premiumPassRarity;
        public KitId kitSourceKitId;
        public int kitSourceNumRewards;

        /// <summary>Types without data are serialized as a single byte.</summary>
        public void List(Meta.Wire w)
        {
            w.Enum(ref type);
            switch (type)
            {
                case KitRewardType.SoftCurrency or KitRewardType.HardCurrency or KitRewardType.EventCurrency:
                    w.U32(ref value);
                    break;
                case KitRewardType.Weapon:
                    w.Id(ref weaponId);
                    w.U16(ref weaponShards);
                    break;
                case KitRewardType.Ability:
                    w.Id(ref abilityId);
                    break;
                case KitRewardType.Hero:
                    w.Id(ref heroId);
                    break;
                case KitRewardType.Flag:
                    w.Id(ref flagId);
                    break;
                case KitRewardType.VanityItem:
                    w.Id(ref vanityItemId);
                    break;
                case KitRewardType.Emoji:
                    w.Id(ref emojiItemId);
                    break;
                case KitRewardType.HeroShards:
                    w.Id(ref heroId);
                    w.U16(ref value);
                    break;
                case KitRewardType.WeaponSkin:
                    w.Id(ref skinId);
                    break;
                case KitRewardType.Avatar:
                    w.Id(ref avatarId);
                    break;
                case KitRewardType.HeroSkin:
                    w.Id(ref heroSkinId);
                    break;
                case KitRewardType.ClanMissionsProgress or KitRewardType.ClanPointDoublers:
                    w.U16(ref value);
                    break;
                case KitRewardType.EquipItem:
                    w.Id(ref equipItemId);
                    break;
                case KitRewardType.WeaponBlueprint:
                    w.Id(ref weaponBlueprintId);
                    w.U16(ref count);
                    break;
                case KitRewardType.PremiumPass:
                    w.U32(ref premiumPassMinutes);
                    w.Enum(ref premiumPassRarity);
                    break;
                case KitRewardType.KitRewardSource:
                    int kit = kitSourceKitId.value;
                    w.U32(ref kit);
                    kitSourceKitId = new(kit);
                    w.U16(ref kitSourceNumRewards);
                    break;
            }
        }

        /// <summary>Merges two rewards of the same kind.</summary>
        public static Reward Combine(Reward a, Reward b) =>
            a with
            {
                value = a.value + b.value,
                count = a.count + b.count,
                weaponShards = a.weaponShards + b.weaponShards,
                flagId = default,
                vanityItemId = default,
                emojiItemId = default,
                premiumPassMinutes = 0,
                premiumPassRarity = default,
                kitSourceKitId = default,
                kitSourceNumRewards = 0,
            };
    }

    /// <summary>Groups rewards by the kit markers between them. Rewards before the first marker are dropped.</summary>
    public static List<KitReward> GetKitItemSourceRewards(IEnumerable<Reward> rewards)
    {
        List<KitReward> kits = [];
        foreach (Reward reward in rewards)
            if (reward.type == KitRewardType.KitRewardSource)
                kits.Add(new(reward.kitSourceKitId, []));
            else if (kits is [.., var current])
                current.Rewards.Add(reward);
        return kits;
    }
}

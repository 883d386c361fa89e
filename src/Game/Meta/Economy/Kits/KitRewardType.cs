namespace Game;

/// <summary>Kinds of rewards. The values are part of the protocol.</summary>
public enum KitRewardType
{
    /// <summary>A nested list, from which one item is drawn.</summary>
    ItemsList = 0,
    SoftCurrency = 1,
    HardCurrency = 2,
    Weapon = 4,
    Ability = 5,
    Hero = 6,
    Flag = 7,
    VanityItem = 8,
    Emoji = 9,
    HeroShards = 10,
    WeaponSkin = 11,
    Avatar = 12,
    HeroSkin = 13,

    /// <summary>Shards of a random hero of the given rarity.</summary>
    HeroRarityShards = 14,
    ClubPass = 15,
    ClanMissionsProgress = 16,
    ClanPointDoublers = 17,
    EventCurrency = 18,
    NoItem = 19,
    EquipItem = 20,
    WeaponBlueprint = 21,
    PremiumPass = 22,

    /// <summary>Marker: the rewards that follow come from this kit.</summary>
    KitRewardSource = 23,
}

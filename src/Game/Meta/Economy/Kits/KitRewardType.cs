namespace Game;

/// <summary>What a player can receive. The numbers travel.</summary>
public enum KitRewardType
{
    /// <summary>Another list, of which one item is drawn.</summary>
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

    /// <summary>Shards of any hero of a rarity.</summary>
    HeroRarityShards = 14,
    ClubPass = 15,
    ClanMissionsProgress = 16,
    ClanPointDoublers = 17,
    EventCurrency = 18,
    NoItem = 19,
    EquipItem = 20,
    WeaponBlueprint = 21,
    PremiumPass = 22,

    /// <summary>What follows comes out of this kit.</summary>
    KitRewardSource = 23,
}

/*
 * Describes a hero's loadout, rarity and values per level, and derives respawn times and spawn
 * data from them. Grow turns the level 1 values into the upgrades array, and GameDataConfig calls
 * it for each hero after loading. The respawn methods and IsFreeCharacter read that array, so they
 * need it filled first. The spawn methods turn weapon and ability ids into spawn data, with skins
 * from GameDataConfig and upgrades from AbilitiesConfig.
 */
namespace Game;

/// <summary>A hero in the catalogue.</summary>
public sealed partial class HeroData
{
    public enum AbilityType
    {
        SingleAbility,
        TwoAbilities,
        UniqueAbility,
    }

    public enum MissionState
    {
        Ready,
        Mission,
        Rest,
    }

    /// <summary>Values of one hero level.</summary>
    public sealed class UpgradeData
    {
        public int healthModifier;

        /// <summary>Health value shown in the UI.</summary>
        public int healthUiValue;
        public float armorMultiplier = 1;
        public int gearScore;
        public int requiredShards;
        public int requiredSoftCurrency;

        /// <summary>Level 1: respawn time in seconds; later levels: seconds by which they shorten it.</summary>
        public float cooldownModifierSeconds;

        /// <summary>
        /// Changes the price on a copy, so the step it is called on keeps its own.
        /// </summary>
        internal UpgradeData WithPrice(int shards, int softCurrency)
        {
            UpgradeData step = (UpgradeData)MemberwiseClone();
            (step.requiredShards, step.requiredSoftCurrency) = (shards, softCurrency);
            return step;
        }
    }

    public HeroId id;
    public HeroClassEnum heroClass;
    public bool useFirstAbilityInsteadSecondaryWeapon;
    public bool useSecondaryAbilityInsteadSecondaryWeapon;
    public bool useSecondaryWeaponForPreview;
    public WeaponId firstWeapon;
    public WeaponId secondWeapon;
    public AbilityId firstAbility;
    public AbilityId secondAbility;
    public bool isNewCharacter;
    public Perk? perk;
    public ItemRarity rarity;
    public AbilityType abilityType;

    /// <summary>Values of level 1, from which the further levels are calculated.</summary>
    public int health;
    public float armor = 1;

    /// <summary>Respawn time in seconds.</summary>
    public float respawn;

    /// <summary>Shards needed to unlock the hero; 0 if every player owns it.</summary>
    public int shards;

    /// <summary>One entry per level, starting with level 1.</summary>
    public UpgradeData[] upgrades = [];
    public AudioClipPlayer? killCharacterAudioPlayer;
    public string name = "";
    public string description = "";
    public string recommendationDescription = "";
    public Sprite? squadSprite;
    public Sprite? portrait;

    [NonSerialized]
    public bool isRecommendation;

    [NonSerialized]
    public bool showUpgradeCounter;

    [NonSerialized]
    public bool showAlert;

    /// <summary>The player's state of this hero, set at run time.</summary>
    [NonSerialized]
    public AccountData? accountData;

    internal void Grow(LevelGrowth growth)
    {
        // Upgrades that came with the data are kept, and a second call changes nothing.
        if (upgrades.Length > 0)
            return;
        upgrades = new UpgradeData[growth.levels];
        // healthModifier is the gain over the level before, so its sum up to a level equals
        // healthUiValue. With health 1000 and power 0.02 the modifiers are 1000, 20, 20 and the UI
        // values 1000, 1020, 1040. Subtracting two rounded totals keeps rounding errors from
        // adding up. Level 1 asks for the unlock shards and no soft currency.
        for (int level = 1; level <= upgrades.Length; level++)
            upgrades[level - 1] = new UpgradeData
            {
                healthModifier =
                    growth.Power(health, level) - (level > 1 ? growth.Power(health, level - 1) : 0),
                healthUiValue = growth.Power(health, level),
                armorMultiplier = armor,
                gearScore = growth.gearScore * level,
                requiredShards = level > 1 ? growth.Shards(level) : shards,
                requiredSoftCurrency = growth.Gold(level),
                cooldownModifierSeconds = level > 1 ? growth.respawn : respawn,
            };
    }

    /// <summary>In seconds, at least 0.</summary>
    public float GetHeroRespawnCooldown(int level) =>
        upgrades.Length == 0
            ? 0
            : MathF.Max(
                0,
                MathF.Abs(upgrades[0].cooldownModifierSeconds)
                    + GetHeroRespawnCooldownModifierNegativeValue(level)
            );

    /// <summary>
    /// Zero or less: the seconds that level 2 up to the given level take off. With 2 seconds per
    /// level, level 3 gives -4, which GetHeroRespawnCooldown adds to the level 1 time.
    /// </summary>
    public float GetHeroRespawnCooldownModifierNegativeValue(int level)
    {
        float seconds = 0f;
        // Index 0 holds the full respawn time of level 1, so the sum starts at 1. A level beyond
        // the array counts as the last one. MathF.Abs lets the data give the seconds with either
        // sign.
        for (int i = 1; i < Math.Min(level, upgrades.Length); i++)
            seconds -= MathF.Abs(upgrades[i].cooldownModifierSeconds);
        return seconds;
    }

    /// <summary>
    /// The first skin in the hero's GameConfig entry, or the default id if the hero has no entry or
    /// no skins.
    /// </summary>
    public HeroSkinId GetDefaultHeroSkin() =>
        GameConfig.Instance.GetHero(id)?.skins is [var first, ..] ? first : default;

    /// <summary>The first skin that is owned from the start, or else the weapon's last skin.</summary>
    public static WeaponSkinData? GetDefaultWeaponSkin(WeaponId weapon)
    {
        // Stays null for a weapon without skins; GetWeapon then uses the default skin id.
        WeaponSkinData? found = null;
        foreach (WeaponSkinData skin in GameDataConfig.Instance.weaponSkins)
        {
            if (skin.weaponId != weapon)
                continue;
            found = skin;
            if (skin.giveAtStart)
                break;
        }
        return found;
    }

    public CharacterSpawnData.Weapon GetPrimaryHeroWeapon() => GetWeapon(firstWeapon);

    public CharacterSpawnData.Weapon GetSecondaryHeroWeapon() => GetWeapon(secondWeapon);

    public CharacterSpawnData.Ability GetFirstAbility() => GetAbilityData(firstAbility);

    public CharacterSpawnData.Ability GetSecondAbility() => GetAbilityData(secondAbility);

    public static CharacterSpawnData.Ability GetAbilityData(AbilityId ability)
    {
        // An id below 1 means no ability and gives empty upgrades with no id set. An id that
        // AbilitiesConfig does not find also gets empty upgrades, but keeps its id.
        if (ability.value < 1)
            return new() { upgrades = [] };
        AbilityData.Upgrade[] upgrades = AbilitiesConfig.Instance.GetAbility(ability)?.upgrades ?? [];
        // Each upgrade is identified by its position alone: three upgrades get the ids 0, 1 and 2.
        return new()
        {
            id = ability,
            upgrades = [.. upgrades.Select((_, i) => new CharacterSpawnData.Ability.Upgrade { id = i })],
        };
    }

    /// <summary>
    /// Looks at level 1 alone, where requiredShards is the unlock price. A hero without upgrades
    /// counts as free.
    /// </summary>
    public bool IsFreeCharacter() =>
        upgrades.Length == 0 || upgrades[0] is { requiredSoftCurrency: 0, requiredShards: 0 };

    /// <summary>
    /// Gives level 1 and the default skin whatever the player has reached or selected. An id below
    /// 1 gives the default value, without a skin search.
    /// </summary>
    private static CharacterSpawnData.Weapon GetWeapon(WeaponId weapon) =>
        weapon.value < 1
            ? default
            : new()
            {
                id = weapon,
                level = 1,
                skinId = GetDefaultWeaponSkin(weapon)?.id ?? default,
            };
}

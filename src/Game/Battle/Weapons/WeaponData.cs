using System.Globalization;

namespace Game;

/// <summary>The catalogue entry of a weapon: its prefab, its model and what screens show about it.</summary>
public sealed partial class WeaponData
{
    /// <summary>What changes with one level of a weapon.</summary>
    public sealed class UpgradeData
    {
        /// <summary>The power that this level adds to the previous one.</summary>
        public int powerModifier;
        public int attachedWeaponPowerModifier;
        public int gearScore;
        public float fakeAccuracy;
        public uint softPrice;
        public uint hardPrice;
        public uint requiredShards;
        public uint minPlayerLevel;
    }

    /// <summary>A number shown on the weapon's card.</summary>
    public sealed class NumericalProperty
    {
        public string name = "";
        public int valueMin;
        public int valueMax;

        public string GetValue() =>
            valueMax == 0
                ? valueMin.ToString(CultureInfo.InvariantCulture)
                : string.Create(CultureInfo.InvariantCulture, $"{valueMin}-{valueMax}");
    }

    public sealed class WeaponBuff
    {
        public Sprite? Icon;
        public string Name = "";
        public string Description = "";
    }

    public WeaponId id;
    public WeaponClass classType;
    public ItemRarity rarity = ItemRarity.Uncommon;
    public LeaderPose leaderPose;
    public Sprite? weaponIcon;
    public AbstractWeapon? asset;
    public WeaponGeometryId geometryId;
    public uint killReward;
    public double upgradeRecycleCompensation;
    public bool isPremium;
    public int maxLevel;
    public int fakePowerModifier;

    /// <summary>The damage of a shot at the first level. That of the other levels is calculated from it.</summary>
    public int power;

    /// <summary>The accuracy that screens show, from 0 to 100.</summary>
    public int accuracy;

    /// <summary>The damage of the weapon's melee attack at the first level.</summary>
    public int attachedPower;

    /// <summary>One entry for each level, starting with the first.</summary>
    public UpgradeData[] upgrades = [];
    public string firstName = "";
    public string lastName = "";
    public string description = "";
    public string recommendationDescription = "";
    public NumericalProperty[] numericalProperties = [];
    public Sprite? customBackground;
    public WeaponBuff[] weaponSpecials = [];

    [NonSerialized]
    public bool isRecommendation;

    [NonSerialized]
    public bool showUpgradeCount;

    /// <summary>The damage per second that screens show. Includes the time for reloading.</summary>
    public static float GetDps(WeaponId weaponId, int level)
    {
        if (GameDataConfig.Instance.GetWeapon(weaponId) is not { asset: { } template } data)
            return 0;
        float power = AbstractWeapon.GetPowerModifierSumFromUpgrades(data, level, false);
        int clip = template.ClipCapacity;
        return template is ProjectileWeapon && clip > 0
            ? clip * power / (clip / template.FireRate + template.ReloadTime)
            : template.FireRate * power;
    }

    internal void Grow(LevelGrowth growth)
    {
        // Weapons given by abilities have no levels of their own: they use the settings of their ability.
        if (upgrades.Length > 0 || power == 0)
            return;
        upgrades = new UpgradeData[growth.levels];
        for (int level = 1; level <= upgrades.Length; level++)
            upgrades[level - 1] = new UpgradeData
            {
                powerModifier = Step(power, level),
                attachedWeaponPowerModifier = Step(attachedPower, level),
                gearScore = growth.gearScore * level,
                fakeAccuracy = level == 1 ? accuracy : 0,
                softPrice = (uint)growth.Gold(level),
            };

        int Step(int first, int level) =>
            growth.Power(first, level) - (level > 1 ? growth.Power(first, level - 1) : 0);
    }
}

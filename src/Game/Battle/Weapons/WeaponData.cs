using System.Globalization;

namespace Game;

/// <summary>A weapon of the catalogue: its template, its model and what the screens show.</summary>
public sealed partial class WeaponData
{
    /// <summary>One level of a weapon.</summary>
    public sealed class UpgradeData
    {
        /// <summary>Power that this level adds.</summary>
        public int powerModifier;
        public int attachedWeaponPowerModifier;
        public int gearScore;
        public float fakeAccuracy;
        public uint softPrice;
        public uint hardPrice;
        public uint requiredShards;
        public uint minPlayerLevel;
    }

    /// <summary>A figure on the weapon's card.</summary>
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

    /// <summary>Damage of a shot, which the levels grow from.</summary>
    public int power;

    /// <summary>How close together its shots land, out of 100, as screens show it.</summary>
    public int accuracy;

    /// <summary>Damage of a blow with it.</summary>
    public int attachedPower;

    /// <summary>One a level, from the first.</summary>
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

    /// <summary>Damage a second, reloads included, as screens show it.</summary>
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
        // What abilities hand out takes its figures from them.
        if (upgrades.Length > 0 || power == 0)
            return;
        upgrades = new UpgradeData[growth.levels];
        for (var level = 1; level <= upgrades.Length; level++)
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

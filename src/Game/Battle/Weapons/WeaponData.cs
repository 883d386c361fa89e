using System.Globalization;

namespace Game;

/// <summary>One entry of the weapon catalogue: template, model and UI data.</summary>
public sealed partial class WeaponData
{
    /// <summary>One upgrade level of a weapon.</summary>
    public sealed class UpgradeData
    {
        /// <summary>Damage added by this level.</summary>
        public int powerModifier;
        public int attachedWeaponPowerModifier;
        public int gearScore;
        public float fakeAccuracy;
        public uint softPrice;
        public uint hardPrice;
        public uint requiredShards;
        public uint minPlayerLevel;
    }

    /// <summary>A stat shown on the weapon's tile in the UI.</summary>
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

    /// <summary>Base damage of a shot; upgrades are derived from it.</summary>
    public int power;

    /// <summary>Base damage of the melee attachment.</summary>
    public int attachedPower;

    /// <summary>By level, starting with the first.</summary>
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

    /// <summary>Damage per second including reload time, for the UI.</summary>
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
        // Weapons of abilities get their damage from the ability instead.
        if (upgrades.Length > 0 || power == 0)
            return;
        upgrades = new UpgradeData[growth.levels];
        for (var level = 1; level <= upgrades.Length; level++)
            upgrades[level - 1] = new UpgradeData
            {
                powerModifier = Step(power, level),
                attachedWeaponPowerModifier = Step(attachedPower, level),
                gearScore = growth.gearScore * level,
                softPrice = (uint)growth.Gold(level),
            };

        int Step(int first, int level) =>
            growth.Power(first, level) - (level > 1 ? growth.Power(first, level - 1) : 0);
    }
}

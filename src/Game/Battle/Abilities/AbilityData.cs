namespace Game;

/// <summary>The catalogue entry of an ability.</summary>
public sealed partial class AbilityData
{
    public sealed class Upgrade
    {
        public sealed class Level
        {
            public int softPrice;
            public int hardPrice;
            public int minPlayerLevel;
        }

        public int id;
        public string name = "";
        public string upgradeDescription = "";
        public Level[] levels = [];
        public AbilityId parent;
    }

    public AbilityId id;
    public bool isHeroAbility;
    public AbstractAbility? asset;
    public ItemRarity rarity;
    public int baseGearScore;
    public int upgradeGearScore;
    public int softPrice;
    public int hardPrice;
    public int minPlayerLevel;
    public Upgrade[] upgrades = [];
    public string name = "";
    public string description = "";
    public string recommendationDescription = "";
    public WeaponGeometryId geometryId;

    [NonSerialized]
    public bool isRecommendation;

    [NonSerialized]
    public bool showUpgradeCounter;
}

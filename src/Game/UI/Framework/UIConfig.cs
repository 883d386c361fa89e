namespace Game;

/// <summary>Colours, icons and names that the screens share.</summary>
public sealed partial class UIConfig : ConfigSingleton<UIConfig>
{
    public struct DamageTypeImage
    {
        public DamageType damageType;
        public Sprite? sprite;
    }

    public sealed class RarityColorSet
    {
        public ItemRarity rarity;
        public Color color = Color.White;
        public Color backColor = Color.White;
        public Color outlineColor = Color.White;
        public Color textColor = Color.White;
        public string localizationKey = "";
    }

    public struct MissionTypeIcons
    {
        public LevelData.MissionType missionType;
        public Sprite? swatSprite;
        public Sprite? gangSprite;
    }

    public sealed class WeaponHUDImages
    {
        public Sprite? weaponSprite;
        public Sprite? ammoSprite;
        public Sprite? battleLogSprite;
    }

    public struct WeaponHUDInfo
    {
        public WeaponClass weaponClass;
        public WeaponHUDImages images;
        public string weaponClassName;
        public Color color;
    }

    public struct EquipmentModifierValueColor
    {
        public EquipItemModifierType ModifierType;
        public Color Color;
    }

    // Moduli that derive hue, saturation and value from the hash of a text.
    private const int HuePrime = 1000003;
    private const int SaturationPrime = 2000003;
    private const int ValuePrime = 3000017;

    public DamageTypeImage[] damageTypeImages = [];
    public DamageTypeImage defaultDamageTypeImage;

    // Currency icons are characters of the icon font.
    public string softCurrencySign = "Ĕ";
    public string hardCurrencySign = "Ē";
    public string gearCurrencySign = "Ē";
    public string clanCurrencySign = "Ē";
    public string eventCurrencySign = "";
    public string clanPointsSign = "Ē";
    public string clanMissionProgressSign = "◊";
    public string clanMissionDoublerSign = "◊";
    public string buffSign = "Ę";
    public string debuffSign = "Ī";
    public string upgradeSign = "Æ";
    public string checkMarkSign = "Ħ";

    /// <summary>Characters that player names must not contain.</summary>
    public string[] forbiddenSymbols = [];
    public string stockSkinName = "weapon_skin_stock";

    public Color actionButtonBackgroundColor = Color.White;
    public Color allyColor = Color.White;
    public Color allyBgColor = Color.White;
    public Color enemyColor = Color.White;
    public Color enemyBgColor = Color.White;
    public Color neutralColor = Color.White;
    public Color neutralBgColor = Color.White;
    public Color battleLogAllyColor = Color.White;
    public Color battleLogEnemyColor = Color.White;
    public Color battleLogSelfColor = Color.White;
    public Color battleLogNeutralColor = Color.White;
    public Color progressBarFirstValueColor = Color.White;
    public Color progressBarSecondValueColor = Color.White;
    public Color softCurrencyColor = Color.White;
    public Color hardCurrencyColor = Color.White;
    public Color clanCurrencyColor = Color.White;
    public Color eventCurrencyColor = Color.White;
    public Color clanPointsColor = Color.White;
    public Color clanMissionDoublerColor = Color.White;
    public Color clanMissionProgressColor = Color.White;
    public Color clubPassColor = Color.White;
    public Color clubPassBrightColor = Color.White;

    /// <summary>Ambient light for 3D models in the menus.</summary>
    public Color ambientLightColor = Color.White;
    public Color whiteColor = Color.White;
    public Color greenColor = Color.White;
    public Color greyColor = Color.White;
    public Color goldColor = Color.White;
    public Color redColor = Color.White;
    public Color darkRedColor = Color.White;
    public Color orangeColor = Color.White;
    public Color lightBlueColor = Color.White;

    public string launchSceneName = "LaunchScene";
    public string menuSceneName = "";

    /// <summary>The scene that is loaded after a match.</summary>
    public string emptySceneName = "";

    /// <summary>Indexed by the type of the control point.</summary>
    public Sprite[] controlPointIcons = [];
    public Sprite? dash;
    public Sprite? reload;
    public Sprite? switchWeapons;
    public Sprite? sit;
    public Sprite? switchToDriver;
    public Sprite? switchToPassenger;

    /// <summary>Its health is the base for the health that screens display.</summary>
    public SceneObject? man;
    public SceneObject? characterDash;

    // Factors from internal values to displayed stats.
    public float speedStatMultiplier = 30;
    public float rangeStatMultiplier = 5;
    public float fireRateStatMultiplier = 60;
    public float reloadStatMultiplier = 15;

    [Authored]
    private float _minSaturation = 0.3f;

    [Authored]
    private float _minValue = 0.5f;

    [Authored]
    private RarityColorSet[] _rarityColors = [];

    [Authored]
    private EquipmentModifierValueColor[] _equipmentModifierValueColors = [];

    [Authored]
    private MissionTypeIcons[] _missionTypeIcons = [];

    [Authored]
    private WeaponHUDInfo[] _weaponHUDInfo = [];

    [Authored]
    private WeaponClass _meleeClass;

    [Authored]
    private KitId _gameResultKitId;

    private readonly HashSet<DamageType> _damageTypeNotified = [];

    public WeaponClass MeleeClass => _meleeClass;
    public KitId GameResultKitId => _gameResultKitId;

    /// <summary>The colours of a rarity, or the first set if there is none.</summary>
    public RarityColorSet GetRarityColorSet(ItemRarity itemRarity) =>
        Array.Find(_rarityColors, s => s.rarity == itemRarity) ?? _rarityColors[0];

    public RarityColorSet GetWeaponRarityColorExt(ItemRarity weaponRarity) => GetRarityColorSet(weaponRarity);

    public Color GetWeaponRarityColor(ItemRarity weaponRarity) =>
        Array.Find(_rarityColors, s => s.rarity == weaponRarity)?.color ?? new(1, 0, 0, 1);

    public Color GetEquipmentModifierValueColor(EquipItemModifierType modifierType) =>
        Array.Find(_equipmentModifierValueColors, c => c.ModifierType == modifierType).Color;

    /// <summary>Called each frame, so it must not allocate.</summary>
    public WeaponHUDImages? GetWeaponHUDImages(WeaponClass weaponClass)
    {
        foreach (WeaponHUDInfo info in _weaponHUDInfo)
            if (info.weaponClass == weaponClass)
                return info.images;
        return null;
    }

    public string GetWeaponHUDWeaponClassName(WeaponClass weaponClass) =>
        Array.Find(_weaponHUDInfo, i => i.weaponClass == weaponClass).weaponClassName ?? "";

    public Color GetWeaponClassColor(WeaponClass weaponClass)
    {
        int at = Array.FindIndex(_weaponHUDInfo, i => i.weaponClass == weaponClass);
        return at < 0 ? new(1, 0, 0, 1) : _weaponHUDInfo[at].color;
    }

    public MissionTypeIcons GetMissionTypeIcons(LevelData.MissionType missionType) =>
        Array.Find(_missionTypeIcons, i => i.missionType == missionType) with
        {
            missionType = missionType,
        };

    /// <summary>The control point's own icon, or the one of its type.</summary>
    public Sprite? GetControlPointIcon(ControlPoint? point, ControlPointType pointType) =>
        controlPointIcons.Length == 0
            ? null
            : point.OrNull()?.GetControlPointIconOverride()
                ?? controlPointIcons.ElementAtOrDefault((int)pointType)
                ?? controlPointIcons[0];

    /// <summary>Logs once per damage type if it has no icon.</summary>
    public Sprite? GetDamageTypeSprite(DamageType damageType)
    {
        int at = Array.FindIndex(damageTypeImages, i => i.damageType == damageType);
        if (at >= 0)
            return damageTypeImages[at].sprite;
        if (_damageTypeNotified.Add(damageType))
            Logger.LogError($"No damage type sprite set for {damageType}, using default sprite");
        return defaultDamageTypeImage.sprite;
    }

    public HealthLogic? GetHealthLogic() => man.OrNull()?.Get<HealthLogic>();

    /// <summary>The same text always has the same colour.</summary>
    public Color GetColorBystring(string str)
    {
        // The hash codes of .NET differ in each process.
        uint hash = 2166136261;
        foreach (char letter in str)
            hash = (hash ^ letter) * 16777619;
        return FromHsv(
            hash % HuePrime / (float)HuePrime,
            _minSaturation + (1 - _minSaturation) * (hash % SaturationPrime / (float)SaturationPrime),
            _minValue + (1 - _minValue) * (hash % ValuePrime / (float)ValuePrime)
        );
    }

    private static Color FromHsv(float hue, float saturation, float value)
    {
        return new(Part(5), Part(3), Part(1), 1);

        float Part(int n)
        {
            float k = (n + hue * 6) % 6;
            return value - value * saturation * Math.Clamp(Math.Min(k, 4 - k), 0, 1);
        }
    }
}

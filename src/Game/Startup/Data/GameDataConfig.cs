/*
 * Holds the arrays of heroes, skins, classes, weapons, clan icons and clan flags, and finds their
 * rows by id. After loading, OnLoaded has heroes and weapons work out their level values from the
 * two growth settings. The getters pass their array to an IdTable, which indexes it on the first
 * call and then answers from that index. Rows can still be edited in place afterwards, but a table
 * that is already built does not see a replaced array.
 */
namespace Game;

/// <summary>The catalogue of game data, looked up by id. Data patches modify its rows.</summary>
public sealed partial class GameDataConfig : ConfigSingleton<GameDataConfig>
{
    public sealed class HeroUnlockData
    {
        public ItemRarity heroRarity;
        /// <summary>
        /// A rarity without an entry gets this 1, because GetHeroUnlockData then creates a row with
        /// just the rarity set.
        /// </summary>
        public int heroLevel = 1;
    }

    public LevelGrowth heroGrowth = new();
    public LevelGrowth weaponGrowth = new();

    public HeroData[] heroes = [];
    public HeroSkinData[] heroSkins = [];
    public ClassData[] classData = [];
    public HeroUnlockData[] heroRarityInfo = [];
    public WeaponData[] weapons = [];
    public WeaponGeometryData[] weaponGeometries = [];
    public WeaponSkinData[] weaponSkins = [];
    public ClanIconData[] clanIcons = [];
    public ClanFlagData[] clanFlags = [];

    /// <summary>
    /// The enum in the second type argument sets the table's size through its countValue. A row
    /// whose id is outside 0 to countValue - 1 is logged as an error when the table is built and
    /// cannot be found afterwards.
    /// </summary>
    private readonly IdTable<HeroData, HeroIdEnum> _heroesCache = new(row => row.id.value);
    private readonly IdTable<HeroSkinData, HeroSkinIdEnum> _heroSkinsCache = new(row => row.id.value);
    private readonly IdTable<ClassData, HeroClassIdEnum> _classDataCache = new(row => row.id.value);
    private readonly IdTable<WeaponData, WeaponIdEnum> _weaponsCache = new(row => row.id.value);
    private readonly IdTable<WeaponGeometryData, WeaponGeometryIdEnum> _weaponGeometriesCache = new(row =>
        row.id.value
    );
    private readonly IdTable<WeaponSkinData, WeaponSkinIdEnum> _weaponSkinsCache = new(row => row.id.value);
    private readonly IdTable<ClanIconData, ClanIconIdEnum> _clanIconsCache = new(row => row.id.value);
    private readonly IdTable<ClanFlagData, ClanFlagIdEnum> _clanFlagsCache = new(row => row.id.value);

    protected override void OnLoaded()
    {
        // Grow leaves a hero alone if its upgrades are already filled in, so levels given in the
        // data win over calculated ones.
        foreach (HeroData hero in heroes)
            hero.Grow(heroGrowth);
        foreach (WeaponData weapon in weapons)
            weapon.Grow(weaponGrowth);
    }

    /// <summary>
    /// Gives null for a negative id, an id past the end of the table or an id without a row. The
    /// HeroId overload ends up here and shares the table.
    /// </summary>
    public HeroData? GetHero(int id) => _heroesCache.Get(id, heroes);

    public HeroData? GetHero(HeroId id) => GetHero(id.value);

    public HeroSkinData? GetHeroSkin(int id) => _heroSkinsCache.Get(id, heroSkins);

    public HeroSkinData? GetHeroSkin(HeroSkinId id) => GetHeroSkin(id.value);

    /// <summary>Returns the hero's first skin if the id is unknown.</summary>
    public HeroSkinId GetKnownSkin(HeroId hero, HeroSkinId skin) =>
        GetHeroSkin(skin) != null ? skin : GetHero(hero)?.GetDefaultHeroSkin() ?? default;

    public WeaponData? GetWeapon(int id) => _weaponsCache.Get(id, weapons);

    public WeaponData? GetWeapon(WeaponId id) => GetWeapon(id.value);

    public WeaponGeometryData? GetWeaponGeometry(int id) => _weaponGeometriesCache.Get(id, weaponGeometries);

    public WeaponGeometryData? GetWeaponGeometry(WeaponGeometryId id) => GetWeaponGeometry(id.value);

    public WeaponSkinData? GetWeaponSkin(int id) => _weaponSkinsCache.Get(id, weaponSkins);

    public WeaponSkinData? GetWeaponSkin(WeaponSkinId id) => GetWeaponSkin(id.value);

    /// <summary>
    /// Null can mean an unknown class or a class without an icon.
    /// </summary>
    public Sprite? GetClassIcon(int id) => _classDataCache.Get(id, classData)?.icon;

    /// <summary>Returns the default icon if the id is unknown.</summary>
    public ClanIconData? GetClanIcon(int id) =>
        _clanIconsCache.Get(id, clanIcons)
        ?? _clanIconsCache.Get(EmptyAccountConfig.Instance.defaultClanIcon.value, clanIcons);

    /// <summary>Returns the default flag if the id is unknown.</summary>
    public ClanFlagData? GetClanFlag(int id) =>
        _clanFlagsCache.Get(id, clanFlags)
        ?? _clanFlagsCache.Get(EmptyAccountConfig.Instance.defaultClanFlag.value, clanFlags);

    /// <summary>Falls back to the first level's data for a rarity without an entry.</summary>
    public HeroUnlockData GetHeroUnlockData(ItemRarity rarity) =>
        Array.FindLast(heroRarityInfo, info => info.heroRarity == rarity)
        ?? new HeroUnlockData { heroRarity = rarity };
}

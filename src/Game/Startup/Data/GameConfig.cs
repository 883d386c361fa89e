/*
 * Lists the heroes, weapons, kits and other entries that the game offers, and answers lookups over
 * those lists. The entries hold ids and a few rules; the hero rows themselves come from
 * GameDataConfig, which GetWeaponOwner and ContainsSkin consult. Lookups by id scan an array and
 * give the first match, or null if there is none. The joined weapon list and the hero found for a
 * skin are kept for later calls, so the arrays should be complete before the first lookup.
 */
namespace Game;

/// <summary>Selects the catalogue rows that are available in the game.</summary>
public sealed class GameConfig : ConfigSingleton<GameConfig>
{
    public sealed class Hero
    {
        public HeroId id;

        /// <summary>The first is the default skin.</summary>
        public HeroSkinId[] skins = [];
    }

    public sealed class Weapon
    {
        public WeaponId id;

        /// <summary>Weapon that must be owned first.</summary>
        public WeaponId unlockDependency;
        public WeaponId additionalUnlockDependency;
        public WeaponId[] buyRecommendationBlockers = [];
        public WeaponId[] upgradeRecommendationBlockers = [];
    }

    public sealed class Ability
    {
        public AbilityId id;
    }

    public sealed class Kit
    {
        public KitId id;
    }

    public sealed class PatchGroup
    {
        public PatchGroupId id;
        public PatchId[] patchIds = [];
    }

    public sealed class Censorship
    {
        public TextsManager.Language language;
        public CensorshipManager.ContentType type;
    }

    public Hero[] heroes = [];
    public Weapon[] primaryWeapons = [];
    public Weapon[] secondaryWeapons = [];
    public WeaponSkinId[] weaponSkins = [];
    public Ability[] abilities = [];
    public Kit[] saleKits = [];
    public Kit[] specialOfferKits = [];
    public Kit[] shardKits = [];
    public Kit[] hardCurrencyKits = [];
    public Kit[] softCurrencyKits = [];
    public Kit[] eventCurrencyKits = [];
    public Kit[] eventKits = [];
    public Kit[] eventOfferKits = [];
    public Kit[] clanKits = [];
    public PatchGroup[] patchGroups = [];
    public Censorship[] censorships = [];

    /// <summary>
    /// Built when weapons is read and kept once it has an entry; while it is empty, each read
    /// builds it again. Replacing primaryWeapons or secondaryWeapons later does not change it.
    /// </summary>
    private Weapon[] _weapons = [];
    /// <summary>
    /// Keyed by the skin's number. A stored null means that a search found no hero, so the result
    /// of TryGetValue, not the value, tells whether the search has run.
    /// </summary>
    private readonly Dictionary<int, Hero?> _heroesBySkinCache = [];

    /// <summary>Primary weapons, then secondary ones.</summary>
    public Weapon[] weapons =>
        _weapons.Length > 0 ? _weapons : _weapons = [.. primaryWeapons, .. secondaryWeapons];

    /// <summary>
    /// The id of the first listed entry, or the default id if the list is empty.
    /// </summary>
    public static AbilityId AnyValidAbilityId => Instance.abilities is [var first, ..] ? first.id : default;
    public static HeroId AnyValidHeroId => Instance.heroes is [var first, ..] ? first.id : default;
    public static WeaponId AnyValidWeaponId => Instance.weapons is [var first, ..] ? first.id : default;

    /// <summary>Checks that no kit is listed twice.</summary>
    public static bool ValidateKits(Kit[] kits) => kits.DistinctBy(kit => kit.id).Count() == kits.Length;

    /// <summary>
    /// Goes through the heroes in listed order and gives the first one whose catalogue row has the
    /// weapon as first or second weapon. Listed heroes without a row are skipped, and a weapon that
    /// no hero carries gives the default id.
    /// </summary>
    public HeroId GetWeaponOwner(WeaponData weapon)
    {
        foreach (Hero hero in heroes)
            if (GameDataConfig.Instance.GetHero(hero.id) is { } row)
                if (row.firstWeapon == weapon.id || row.secondWeapon == weapon.id)
                    return hero.id;
        return default;
    }

    public Hero? GetHero(HeroId id) => Array.Find(heroes, hero => hero.id == id);

    /// <summary>
    /// Needs a catalogue row with isNewCharacter set; for another hero the result is false even if
    /// its entry lists the skin.
    /// </summary>
    public static bool ContainsSkin(Hero hero, HeroSkinId skin) =>
        GameDataConfig.Instance.GetHero(hero.id) is { isNewCharacter: true } && hero.skins.Contains(skin);

    /// <summary>Caches the result, including null.</summary>
    public Hero? FindHeroBySkin(HeroSkinId skin)
    {
        if (!_heroesBySkinCache.TryGetValue(skin.value, out Hero? hero))
            _heroesBySkinCache[skin.value] = hero = Array.Find(heroes, h => h.skins.Contains(skin));
        return hero;
    }

    /// <summary>
    /// Gives each hero that lists the skin, where FindHeroBySkin stops at the first, and scans
    /// again on each call.
    /// </summary>
    public List<Hero> GetHeroes(HeroSkinId skin) => [.. heroes.Where(hero => hero.skins.Contains(skin))];

    public Weapon? GetWeapon(WeaponId id) => Array.Find(weapons, weapon => weapon.id == id);

    public Weapon? GetPrimaryWeapon(WeaponId id) => Array.Find(primaryWeapons, weapon => weapon.id == id);

    public Weapon? GetSecondaryWeapon(WeaponId id) => Array.Find(secondaryWeapons, weapon => weapon.id == id);

    public PatchGroup? GetPatchGroup(PatchGroupId id) => Array.Find(patchGroups, group => group.id == id);

    /// <summary>
    /// Finds the first rule for the language, so a second one with another content type is not seen
    /// here.
    /// </summary>
    public Censorship? GetCensorship(TextsManager.Language language) =>
        Array.Find(censorships, rule => rule.language == language);
}

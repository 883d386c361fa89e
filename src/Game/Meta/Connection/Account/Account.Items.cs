/*
 * Answers what the player has and can use by combining saved records with game configuration. The
 * record getters look in an array indexed by id and, except for vanity items, add a record to the
 * saved list and the array on a miss, so even a plain query can change saved data. The small
 * queries read one field of such a record. Presets are read through PresetAt, which substitutes
 * what the configuration lacks without writing it back. Whether a purchase is pointless is worked
 * out on demand for heroes and skins, but for weapons and whole rarities it comes from the last
 * run of the marking methods at the end.
 */
namespace Game;

// The player's items by id. If the player does not own an item, an empty record is created.
public partial class Account
{
    /// <summary>
    /// Results of the last CheckIsAllWeaponSkinsUseless run, by rarity. A rarity without an entry
    /// reads as false, which is also the answer before the first run.
    /// </summary>
    private Dictionary<ItemRarity, bool> _isAllWeaponSkinsUseless = [];
    private Dictionary<ItemRarity, bool> _areAllHeroesUseless = [];

    /// <summary>
    /// The cast to uint turns a negative id into a huge number, so one comparison rejects both ends
    /// of the range. An empty slot gives null just like an id beyond the array, and callers treat
    /// both as a missing record.
    /// </summary>
    private static T? Find<T>(T?[] cache, int id)
        where T : class => (uint)id < (uint)cache.Length ? cache[id] : null;

    /// <summary>
    /// Keeps the saved list and the lookup array in step: a record only in the list would not be
    /// found by Find, and the next lookup would add a duplicate. The array is passed by ref so that
    /// AddToCache can put a new one in its place.
    /// </summary>
    private static T Add<T>(List<T> list, ref T?[] cache, T item)
        where T : class
    {
        list.Add(item);
        CacheUtils.AddToCache(ref cache, item);
        return item;
    }

    /// <summary>
    /// The returned object is the saved record itself, so changing it changes the account. Since a
    /// miss appends to the list, don't call this for an unrecorded id while enumerating
    /// stored._weapons. The same holds for the similar getters below.
    /// </summary>
    public Weapon GetWeapon(WeaponId id) =>
        Find(_weaponsCache, id.value) ?? Add(stored._weapons, ref _weaponsCache, new Weapon { id = id });

    public WeaponSkin GetWeaponSkin(WeaponSkinId id) =>
        Find(_weaponSkinsCache, id.value)
        ?? Add(stored._weaponSkins, ref _weaponSkinsCache, new WeaponSkin { id = id });

    public Ability GetAbility(AbilityId id) =>
        Find(_abilitiesCache, id.value)
        ?? Add(stored._abilities, ref _abilitiesCache, new Ability { id = id });

    /// <summary>
    /// A new hero record starts with the first skin from the configuration, so that a skin is
    /// selected even before the player chooses one.
    /// </summary>
    public Hero GetHero(HeroId id) =>
        Find(_heroesCache, id.value)
        ?? Add(
            stored._heroes,
            ref _heroesCache,
            new Hero { id = id, skinId = GetFirstAvailableHeroSkin(id) }
        );

    public HeroSkin GetHeroSkin(HeroSkinId id) =>
        Find(_heroSkinsCache, id.value)
        ?? Add(stored._heroSkins, ref _heroSkinsCache, new HeroSkin { id = id });

    public Avatar GetAvatar(AvatarId id) =>
        Find(_avatarsCache, id.value) ?? Add(stored._avatars, ref _avatarsCache, new Avatar { id = id });

    public Flag GetFlag(CountryCodeId id) =>
        Find(_flagsCache, id.value) ?? Add(stored._flags, ref _flagsCache, new Flag { id = id });

    public Kit GetKit(KitId id) =>
        Find(_kitsCache, id.value) ?? Add(stored._kits, ref _kitsCache, new Kit { id = id });

    public Patch GetPatch(PatchId id) =>
        Find(_patchesCache, id.value) ?? Add(stored._patches, ref _patchesCache, new Patch { id = id });

    /// <summary>Unlike the other methods, returns null if there is no record.</summary>
    public VanityItem? GetVanityItem(VanityItemId id) => Find(_vanityItemsCache, id.value);

    public virtual List<VanityItem> GetVanityItems() => _vanityItems;

    public int GetWeaponLevel(WeaponId id) => GetWeapon(id).level;

    public bool IsWeaponUnlocked(WeaponId id) => GetWeaponLevel(id) > 0;

    public WeaponSkinId GetSelectedWeaponSkin(WeaponId id) => GetWeapon(id).skinId;

    /// <summary>
    /// Despite sharing a name with the overload for WeaponSkinId, this returns the id of the skin
    /// selected on the weapon, not a skin record.
    /// </summary>
    public WeaponSkinId GetWeaponSkin(WeaponId id) => GetWeapon(id).skinId;

    /// <summary>All weapons share the same upgrade points.</summary>
    public int GetWeaponShards(WeaponId id) => (int)WeaponUpgradePoints;

    public bool IsNewWeapon(WeaponId id) => GetWeapon(id).isNew;

    public bool ShouldAlertWeaponInPresets(WeaponId id) => GetWeapon(id).shouldAlertInPresets;

    /// <summary>
    /// Reads the mark that MarkUselessWeapons left on the record, so it doesn't follow a later
    /// unlock until that method runs again.
    /// </summary>
    public bool IsWeaponUseless(WeaponId id) => GetWeapon(id).isUselessPurchase;

    public bool IsNewWeaponSkin(WeaponSkinId id) => GetWeaponSkin(id).isNew;

    public bool IsWeaponSkinUnlocked(WeaponSkinId id) => GetWeaponSkin(id).isUnlocked;

    public int GetWeaponSkinShards(WeaponSkinId id) => GetWeaponSkin(id).shards;

    public bool IsAbilityUnlocked(AbilityId id) => GetAbility(id).isUnlocked;

    public bool IsNewAbility(AbilityId id) => GetAbility(id).isNew;

    public bool ShouldAlertAbilityInPresets(AbilityId id) => GetAbility(id).shouldAlertInPresets;

    public List<Ability.Upgrade> GetAbilityUpgrades(AbilityId id) => GetAbility(id).upgrades;

    /// <summary>
    /// An upgrade without an entry in the ability's list counts as level 0.
    /// </summary>
    public int GetAbilityUpgradeLevel(AbilityId id, int upgradeId) =>
        GetAbility(id).upgrades.Find(upgrade => upgrade.id == upgradeId)?.level ?? 0;

    /// <summary>
    /// Adds up the levels of the recorded upgrades: levels 2, 0 and 3 give 5.
    /// </summary>
    public int GetAbilitySummaryLevel(AbilityId id) => GetAbility(id).upgrades.Sum(upgrade => upgrade.level);

    public int GetHeroLevel(HeroId id) => GetHero(id).level;

    public bool IsHeroUnlocked(HeroId id) => GetHeroLevel(id) > 0;

    public int GetHeroShards(HeroId id) => GetHero(id).shards;

    public bool IsNewHero(HeroId id) => GetHero(id).isNew;

    public bool ShouldAlertHeroInPresets(HeroId id) => GetHero(id).shouldAlertInPresets;

    public bool IsFirstUnlockedHero(HeroId id) => GetHero(id).firstUnlocked;

    /// <summary>
    /// Passes the saved skin id through GetKnownSkin, so the result can differ from the id in the
    /// record. IsHeroSkinAlreadySet compares with the saved id instead.
    /// </summary>
    public HeroSkinId GetSelectedHeroSkin(HeroId id) =>
        GameDataConfig.Instance.GetKnownSkin(id, GetHero(id).skinId);

    public HeroData.MissionState GetHeroMissionState(HeroId id) => GetHero(id).missionState;

    public int GetHeroMissionRestTimeout(HeroId id) => GetHero(id).restTimeout;

    public ClanMissionId GetHeroCurrentMission(HeroId id) => GetHero(id).missionId;

    public VanityItemId GetHeroVanity_Hat(HeroId id) => GetHero(id).vanity_hat;

    public bool IsHeroSkinAlreadySet(HeroSkinId skin, HeroId hero) => GetHero(hero).skinId == skin;

    public bool IsNewHeroSkin(HeroSkinId id) => GetHeroSkin(id).isNew;

    public bool IsHeroSkinUnlocked(HeroSkinId id) => GetHeroSkin(id).isUnlocked;

    public int GetHeroSkinShards(HeroSkinId id) => GetHeroSkin(id).shards;

    public bool IsNewAvatar(AvatarId id) => GetAvatar(id).isNew;

    public bool IsAvatarUnlocked(AvatarId id) => GetAvatar(id).isUnlocked;

    /// <summary>Flags are used as avatars.</summary>
    public bool IsAvatarUnlocked(CountryCodeId id) => GetFlag(id).isUnlocked;

    public bool IsNewFlag(CountryCodeId id) => GetFlag(id).isNew;

    public bool IsFlagUnlocked(CountryCodeId id) => GetFlag(id).isUnlocked;

    /// <summary>
    /// A code that CountryCodes can't find counts as locked, and no flag record is created for it.
    /// </summary>
    public bool IsFlagUnlocked(string code) =>
        CountryCodes.Instance.FindByCode(code) is { } country && IsFlagUnlocked(country.id);

    public int GetKitsCount(KitId id) => GetKit(id).count;

    public bool WasKitPurchased(KitId id) => GetKit(id).wasPurchased;

    public bool IsNewPatch(PatchId id) => GetPatch(id).isNew;

    public uint GetPatchesCount(PatchId id) => GetPatch(id).count;

    /// <summary>The first kit that can be opened.</summary>
    public KitId GetFirstAvailableKit() =>
        stored._kits.Find(kit => kit.count > 0 && KitsConfig.Instance.GetKit(kit.id) != null)?.id ?? default;

    /// <summary>
    /// The array is indexed by patch id and has empty slots for ids without a record, which count
    /// as 0. The cast is needed because Sum has no overload for uint.
    /// </summary>
    public int GetTotalPatches() => _patchesCache.Sum(patch => (int)(patch?.count ?? 0));

    /// <summary>
    /// An unknown group gives 0. Counting goes through GetPatch, so patches of the group that had
    /// no record get one.
    /// </summary>
    public uint GetPatchesCountInGroup(PatchGroupId id) =>
        (uint)(GameConfig.Instance.GetPatchGroup(id)?.patchIds.Sum(patch => GetPatchesCount(patch)) ?? 0);

    /// <summary>
    /// Takes the first skin in configuration order without checking whether the player has unlocked
    /// it. An unknown hero or an empty skin list gives the default id.
    /// </summary>
    public static HeroSkinId GetFirstAvailableHeroSkin(HeroId id) =>
        GameConfig.Instance.GetHero(id)?.skins is [var first, ..] ? first : default;

    /// <summary>Cost of the upgrade from this level to the next; null at the maximum level.</summary>
    public virtual HeroData.UpgradeData? GetHeroUpgrade(HeroData hero, int level) =>
        hero.upgrades.ElementAtOrDefault(level);

    /// <summary>Whether upgrading a hero spends the required shards.</summary>
    public virtual bool SpendsShards => true;

    /// <summary>The level that can be reached with a single shard.</summary>
    public int GetPotentialHeroLevel(HeroId id) => Raise(GameDataConfig.Instance.GetHero(id), 1, 1);

    /// <summary>The level that can be reached with this number of shards.</summary>
    internal int Raise(HeroData? hero, int level, int shards)
    {
        // The step at index level leads to level + 1, and the loop ends when there is no such
        // step, so the result can't pass the end of the upgrades. If levels 1 and 2 require 10 and
        // 20 shards, 25 shards lift level 1 to 2 when shards are spent, as 15 remain. When they
        // aren't spent, 25 covers both steps and the result is 3. A null hero leaves the level
        // unchanged.
        for (
            ;
            hero != null && GetHeroUpgrade(hero, level) is { } step && shards >= step.requiredShards;
            level++
        )
            if (SpendsShards)
                shards -= step.requiredShards;
        return level;
    }

    public List<EquipItemId> GetHeroEquippedItems(HeroId id) => GetHeroEquippedItems(id, -1);

    /// <param name="slotIndexToIgnore">−1 to include all slots.</param>
    public List<EquipItemId> GetHeroEquippedItems(HeroId id, int slotIndexToIgnore)
    {
        Hero hero = GetHero(id);
        // The order matters, because the position in this array is the slot index that callers
        // pass: 0 stands for item_slot1 and 3 for item_slot4.
        EquipItemId[] slots = [hero.item_slot1, hero.item_slot2, hero.item_slot3, hero.item_slot4];
        // Empty slots are dropped, so a position in the result is not a slot index. Items 5, 0, 7,
        // 9 with slot 2 ignored give 5, 9.
        return [.. slots.Where((item, slot) => item.value != 0 && slot != slotIndexToIgnore)];
    }

    // Presets.

    /// <summary>
    /// Replaces what only a newer version of the game knows: equipment by the hero's own, and a hero by a default one who
    /// isn't in the team yet. The stored preset remains.
    /// </summary>
    private Preset PresetAt(int index)
    {
        // An index outside the list gives a new preset that is not added to the saved ones.
        Preset preset = stored._presets.ElementAtOrDefault(index) ?? new();
        // A preset without a hero is returned as it is, whatever its equipment. Otherwise both the
        // hero and all equipment must be known.
        if (preset.heroId.value == 0 || IsKnown(preset.heroId) && HasKnownEquipment(preset))
            return preset;
        if (IsKnown(preset.heroId))
            return GetHeroBoundPreset(preset.heroId);
        // Counts the earlier presets whose hero is unknown, so that each such preset takes a
        // different entry of the substitutes. With unknown heroes at 0 and 2 and a known one at 1,
        // preset 0 takes entry 0 and preset 2 takes entry 1. The count is needed because
        // substitutes are never saved and so don't show up as used.
        int turn = stored._presets.Take(index).Count(other => !IsKnown(other.heroId));
        IEnumerable<HeroId> substitutes = PresetsConfig
            .Instance.DefaultPresets.Select(other => other.hero)
            .Where(hero => !IsHeroUsedInPresets(hero));
        // If there are fewer substitutes than turns, the default hero id is passed on.
        return GetHeroBoundPreset(substitutes.ElementAtOrDefault(turn));
    }

    private static bool IsKnown(HeroId id) => GameDataConfig.Instance.GetHero(id) != null;

    /// <summary>
    /// Id 0 is an empty slot and counts as known, so a partly filled preset isn't replaced.
    /// </summary>
    private static bool HasKnownEquipment(Preset preset)
    {
        return IsWeapon(preset.primaryWeaponId)
            && IsWeapon(preset.secondaryWeaponId)
            && IsAbility(preset.firstAbilityId)
            && IsAbility(preset.secondAbilityId);

        static bool IsWeapon(WeaponId id) => id.value == 0 || GameDataConfig.Instance.GetWeapon(id) != null;
        static bool IsAbility(AbilityId id) =>
            id.value == 0 || AbilitiesConfig.Instance.GetAbility(id) != null;
    }

    public WeaponId GetPresetPrimaryWeapon(int index) => PresetAt(index).primaryWeaponId;

    public WeaponId GetPresetSecondaryWeapon(int index) => PresetAt(index).secondaryWeaponId;

    public AbilityId GetPresetFirstAbility(int index) => PresetAt(index).firstAbilityId;

    public AbilityId GetPresetSecondAbility(int index) => PresetAt(index).secondAbilityId;

    public HeroId GetPresetHero(int index) => PresetAt(index).heroId;

    /// <summary>
    /// Looks at the saved presets rather than at PresetAt, which itself calls this method while
    /// choosing substitutes. A substitute hero is therefore not reported as used.
    /// </summary>
    public bool IsHeroUsedInPresets(HeroId id) => GetPresetIndexByHeroId(id) >= 0;

    /// <summary>−1 if no preset contains the hero.</summary>
    public int GetPresetIndexByHeroId(HeroId id) => stored._presets.FindIndex(preset => preset.heroId == id);

    /// <summary>
    /// Replaces the items of each preset with the hero's own. Those of a hero whom only a newer version knows remain.
    /// </summary>
    public static List<Preset> ReplacePresetDataWithHeroBoundItems(List<Preset> presets) =>
        [.. presets.Select(preset => IsKnown(preset.heroId) ? GetHeroBoundPreset(preset.heroId) : preset)];

    // True if the player would gain nothing by buying the item.

    public bool IsHeroUseless(HeroId id) =>
        GameDataConfig.Instance.GetHero(id) is not { } hero
        || Raise(hero, GetHeroLevel(id), GetHeroShards(id)) >= hero.upgrades.Length;

    /// <summary>
    /// For hero skins requiredShards is a yes/no flag, so a single shard is enough, whereas weapon
    /// skins state a number.
    /// </summary>
    public bool IsHeroSkinUseless(HeroSkinId id) =>
        IsHeroSkinUnlocked(id)
        || GetHeroSkinShards(id) >= (GameDataConfig.Instance.GetHeroSkin(id)?.requiredShards == true ? 1 : 0);

    /// <summary>
    /// Having enough shards counts like having the skin: with 30 required, 30 owned gives true and
    /// 29 gives false. For a skin that the configuration lacks, the requirement is 0.
    /// </summary>
    public bool IsWeaponSkinUseless(WeaponSkinId id) =>
        IsWeaponSkinUnlocked(id)
        || GetWeaponSkinShards(id) >= (GameDataConfig.Instance.GetWeaponSkin(id)?.requiredShards ?? 0);

    public bool IsAvatarUseless(AvatarId id) => IsAvatarUnlocked(id);

    public bool IsFlagUseless(CountryCodeId id) => IsFlagUnlocked(id);

    /// <summary>
    /// A snapshot, not a live answer: changes of levels or shards show only after
    /// CheckAreAllHeroesUseless has run again. A rarity without heroes gives false.
    /// </summary>
    public bool AreAllHeroesUseless(ItemRarity rarity) => _areAllHeroesUseless.GetValueOrDefault(rarity);

    public bool IsAllWeaponSkinsUseless(ItemRarity rarity) =>
        _isAllWeaponSkinsUseless.GetValueOrDefault(rarity);

    /// <summary>
    /// Enumerates the configuration rather than the saved list, since GetWeapon may add records
    /// during the loop. Afterwards each configured weapon has a record.
    /// </summary>
    private void MarkUselessWeapons()
    {
        foreach (GameConfig.Weapon weapon in GameConfig.Instance.weapons)
            GetWeapon(weapon.id).isUselessPurchase = IsWeaponUnlocked(weapon.id);
    }

    /// <summary>
    /// Replaces the whole dictionary, so no result of an earlier run survives. One hero that can
    /// still gain from shards makes its rarity false.
    /// </summary>
    private void CheckAreAllHeroesUseless() =>
        _areAllHeroesUseless = GameDataConfig
            .Instance.heroes.GroupBy(hero => hero.rarity)
            .ToDictionary(group => group.Key, group => group.All(hero => IsHeroUseless(hero.id)));

    /// <summary>
    /// Skins that GameDataConfig doesn't know are grouped under Common. Their shard requirement is
    /// taken as 0, so they don't keep Common from being reported as useless.
    /// </summary>
    private void CheckIsAllWeaponSkinsUseless() =>
        _isAllWeaponSkinsUseless = GameConfig
            .Instance.weaponSkins.GroupBy(skin =>
                GameDataConfig.Instance.GetWeaponSkin(skin)?.rarity ?? ItemRarity.Common
            )
            .ToDictionary(group => group.Key, group => group.All(IsWeaponSkinUseless));
}

/*
 * Fills a new account with its defaults and unlocks whatever the configs give away. Fill writes
 * the starting values, adds the presets and calls GiveFreeItems, which derives the player level
 * and goes through the kinds of items one after another. The giving methods only unlock or raise a
 * level, so they can also run on an account that already owns things. Items are found through the
 * cache arrays, which have to match the lists they were built from.
 */
namespace Game;

// Contents of a new account, and items that all players own.
public partial class Account
{
    /// <summary>
    /// Lookup arrays by id value, where an id without an item gives null. When a list is replaced,
    /// its cache has to be renewed too, or lookups would go on returning items of the old list.
    /// </summary>
    private Weapon?[] _weaponsCache = [];
    private WeaponSkin?[] _weaponSkinsCache = [];
    private Ability?[] _abilitiesCache = [];
    private Hero?[] _heroesCache = [];
    /// <summary>
    /// Vanity items and emoji are held in fields of the account itself, not in stored like the
    /// other items.
    /// </summary>
    private protected List<VanityItem> _vanityItems = [];
    private VanityItem?[] _vanityItemsCache = [];
    private protected List<EmojiItem> _emojiItems = [];
    private EmojiItem?[] _emojiItemsCache = [];
    private protected List<EmojiId> _selectedEmoji = [];
    private HeroSkin?[] _heroSkinsCache = [];
    private Avatar?[] _avatarsCache = [];
    private Flag?[] _flagsCache = [];
    private Kit?[] _kitsCache = [];
    private Patch?[] _patchesCache = [];

    /// <summary>
    /// Renews the caches in one go from the lists as they are now. Init doesn't use it, because it
    /// needs the old caches while it builds the new lists.
    /// </summary>
    private void InitCaches()
    {
        _weaponsCache = CacheUtils.BuildCache<Weapon, WeaponIdEnum>(stored._weapons);
        _weaponSkinsCache = CacheUtils.BuildCache<WeaponSkin, WeaponSkinIdEnum>(stored._weaponSkins);
        _abilitiesCache = CacheUtils.BuildCache<Ability, AbilityIdEnum>(stored._abilities);
        _heroesCache = CacheUtils.BuildCache<Hero, HeroIdEnum>(stored._heroes);
        _vanityItemsCache = CacheUtils.BuildCache<VanityItem, VanityItemIdEnum>(_vanityItems);
        _emojiItemsCache = CacheUtils.BuildCache<EmojiItem, EmojiIdEnum>(_emojiItems);
        _heroSkinsCache = CacheUtils.BuildCache<HeroSkin, HeroSkinIdEnum>(stored._heroSkins);
        _avatarsCache = CacheUtils.BuildCache<Avatar, AvatarIdEnum>(stored._avatars);
        _flagsCache = CacheUtils.BuildCache<Flag, CountryCodeIdEnum>(stored._flags);
        _kitsCache = CacheUtils.BuildCache<Kit, KitIdEnum>(stored._kits);
        _patchesCache = CacheUtils.BuildCache<Patch, PatchIdEnum>(stored._patches);
    }

    private void Fill()
    {
        EmptyAccountConfig empty = EmptyAccountConfig.Instance;
        // The device id serves as player id until a server record brings another one. Init then
        // treats that record as a different player's, so its weapons and skins are not announced
        // as new.
        stored._playerId = UserUtils.DeviceId;
        stored._name = empty.defaultName;
        stored._countryCode = "00";
        stored._avatar = empty.defaultAvatar;
        stored._softCurrency = empty.softCurrency;
        stored._hardCurrency = empty.hardCurrency;
        stored._experience = empty.experience;
        // Presets are appended, so the list has to be empty here; a second run would add them
        // again.
        foreach (PresetsConfig.DefaultPreset preset in PresetsConfig.Instance.DefaultPresets)
            stored._presets.Add(GetHeroBoundPreset(preset.hero));
        // Needs the experience set above, because the player level that decides about free items
        // is derived from it.
        GiveFreeItems();
        CheckAreAllHeroesUseless();
        CheckIsAllWeaponSkinsUseless();
        stored._winStreak = 0;
    }

    /// <summary>A preset with the hero's own weapons and abilities.</summary>
    private static Preset GetHeroBoundPreset(HeroId id)
    {
        // An unknown hero still gets a preset, with default ids for the weapons and abilities.
        HeroData? hero = GameDataConfig.Instance.GetHero(id);
        return new()
        {
            heroId = id,
            primaryWeaponId = hero?.firstWeapon ?? default,
            secondaryWeaponId = hero?.secondWeapon ?? default,
            firstAbilityId = hero?.firstAbility ?? default,
            secondAbilityId = hero?.secondAbility ?? default,
        };
    }

    /// <summary>Unlocks free items. Items that were bought are kept.</summary>
    private void GiveFreeItems()
    {
        int level = PlayerProgressionConfig.Instance.GetLevel(Experience);
        GameConfig game = GameConfig.Instance;
        // A weapon without game data is logged and skipped, and the others are still given.
        foreach (GameConfig.Weapon weapon in game.weapons)
            if (Row(GameDataConfig.Instance.GetWeapon(weapon.id), "weapon", weapon.id.value) is { } data)
                GiveWeapon(data, level);
        // Here a skin without game data is passed over without a log entry, since null doesn't
        // match the pattern.
        foreach (WeaponSkinId skin in game.weaponSkins)
            if (GameDataConfig.Instance.GetWeaponSkin(skin) is { giveAtStart: true })
                GetWeaponSkin(skin).isUnlocked = true;
        foreach (GameConfig.Ability ability in game.abilities)
            if (Row(AbilitiesConfig.Instance.GetAbility(ability.id), "ability", ability.id.value) is { } data)
                GiveAbility(data, level);
        foreach (VanityItemData item in VanityItemsConfig.Instance.items)
            if (item.giveAtStart)
                Unlock(item.id);
        foreach (EmojiGroupData group in EmojiConfig.Instance.groups)
        foreach (EmojiItemData item in group.emoji)
            if (item.giveAtStart)
                Unlock(item.id);
        // Heroes don't depend on the player level; only the cost of their upgrades counts.
        foreach (GameConfig.Hero hero in game.heroes)
            GiveHero(hero);
        foreach (AvatarData avatar in AvatarConfig.Instance.avatars)
            if (avatar.GiveAtStart)
                GetAvatar(avatar.id).isUnlocked = true;
        foreach (CountryCodes.LocalizationData country in CountryCodes.Instance.data)
            if (country.GiveAtStart)
                GetFlag(country.id).isUnlocked = true;
    }

    /// <summary>
    /// Returns the row unchanged, so that a lookup can be checked and logged within a pattern. For
    /// a hero skin with id 5 the message reads "no skin configured for hero skin id 5".
    /// </summary>
    private static T? Row<T>(T? row, string kind, int id, string? kindOfId = null)
        where T : class
    {
        if (row == null)
            Logger.LogError($"Game Data error: no {kind} configured for {kindOfId ?? kind} id {id}");
        return row;
    }

    private void GiveWeapon(WeaponData data, int playerLevel)
    {
        // Counts the free steps from the start and stops at the first one that costs something or
        // needs a higher player level. Steps of price 0, 0, 100, 0 give level 2, as the last one
        // lies behind a paid step.
        int free = data
            .upgrades.TakeWhile(step =>
                step is { softPrice: 0, hardPrice: 0, requiredShards: 0 }
                && step.minPlayerLevel <= playerLevel
            )
            .Count();
        // Only raises the level: a weapon at level 3 with two free steps stays at 3.
        if (free > GetWeaponLevel(data.id))
            GetWeapon(data.id).level = free;
    }

    private void GiveAbility(AbilityData data, int playerLevel)
    {
        // An ability that is already unlocked is left alone, because the code below replaces its
        // upgrades and would reset levels that were paid for.
        if (
            data is not { softPrice: 0, hardPrice: 0 }
            || data.minPlayerLevel > playerLevel
            || IsAbilityUnlocked(data.id)
        )
            return;
        Ability ability = GetAbility(data.id);
        ability.isUnlocked = true;
        // The rule is the same as for weapons, applied to each upgrade: one whose first level has
        // a price starts at 0.
        ability.upgrades =
        [
            .. data.upgrades.Select(upgrade => new Ability.Upgrade
            {
                id = upgrade.id,
                level = upgrade
                    .levels.TakeWhile(step =>
                        step is { softPrice: 0, hardPrice: 0 } && step.minPlayerLevel <= playerLevel
                    )
                    .Count(),
            }),
        ];
    }

    private void GiveHero(GameConfig.Hero hero)
    {
        foreach (HeroSkinId skin in hero.skins)
            if (
                Row(GameDataConfig.Instance.GetHeroSkin(skin), "skin", skin.value, "hero skin") is
                { giveAtStart: true }
            )
                GetHeroSkin(skin).isUnlocked = true;
        // As with weapons, the count ends at the first step with a cost, but no player level is
        // checked. A hero without game data counts as 0 and stays unchanged.
        int free = GameDataConfig
            .Instance.GetHero(hero.id)
            ?.upgrades.TakeWhile(step => step is { requiredShards: <= 0, requiredSoftCurrency: <= 0 })
            .Count()
            ?? 0;
        if (free > GetHeroLevel(hero.id))
            GetHero(hero.id).level = free;
    }

    /// <summary>
    /// A new item has to go into both the list and the cache. The cache is passed by reference, so
    /// that Add can replace the array.
    /// </summary>
    private void Unlock(VanityItemId id)
    {
        if (GetVanityItem(id) is { } known)
            known.isUnlocked = true;
        else
            Add(_vanityItems, ref _vanityItemsCache, new VanityItem { id = id, isUnlocked = true });
    }

    private void Unlock(EmojiId id)
    {
        if (Find(_emojiItemsCache, id.value) is { } known)
            known.isUnlocked = true;
        else
            Add(_emojiItems, ref _emojiItemsCache, new EmojiItem { id = id, isUnlocked = true });
    }
}

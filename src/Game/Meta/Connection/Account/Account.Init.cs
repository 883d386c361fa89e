/*
 * Copies a server record into the account and works out which items the player hasn't seen yet.
 * Init drops an outdated record, runs the steps for each area, and then reports a change of player
 * and, if asked, calls Update. Steps for items with flags build the new list while the cache still
 * holds the previous items, take the flags from there and only then renew the cache. Some steps
 * build on earlier ones: heroes need the skins, and quest groups need the quests.
 */
using static Game.QuestsPoolData;

namespace Game;

// Applies the server's record to this account. Flags for new items are kept if the player is the same.
public partial class Account
{
    /// <param name="callUpdate">
    /// Saves and raises <see cref="OnChanged"/>. If false, the caller does so after setting further flags.
    /// </param>
    public void Init(Meta.Account record, bool callUpdate)
    {
        // Decided once, before the player id is replaced below, and handed to the steps that carry
        // flags over.
        bool isSamePlayer = PlayerId == record.playerId;
        // Only an older record is dropped: with version 7 held, 6 is ignored and 7 is applied
        // again. Versions of different players can't be compared, so another player's record is
        // accepted whatever its version is. After this return there is no Update either, even if
        // callUpdate is true.
        if (isSamePlayer && _version > record.version)
            return;
        Prefs.Set("PlayerId", record.playerId);
        _version = record.version;
        InitProgress(record);
        InitTimes(record);
        InitStatistics(record);
        InitWeapons(record, isSamePlayer);
        InitHeroes(record, isSamePlayer);
        InitPossessions(record, isSamePlayer);
        InitQuests(record);
        InitLeague(record);
        InitMedals(record);
        InitShop(record);
        // These checks follow the steps above because those replace the item objects; a result
        // found earlier would concern the old ones.
        MarkUselessWeapons();
        CheckAreAllHeroesUseless();
        CheckIsAllWeaponSkinsUseless();
        // Listeners of this event already find the new player's data in place, but it comes before
        // Update, so the data is not yet saved by this call.
        if (!isSamePlayer)
        {
            stored._playerId = record.playerId;
            OnPlayerIdChanged?.Invoke();
        }
        if (callUpdate)
            Update();
    }

    /// <summary>
    /// A time that has already come is stored as 0. If the current time were stored, the player would have to wait
    /// again after the device's clock is set back.
    /// </summary>
    private static long In(uint seconds) =>
        seconds == 0 ? 0 : Clock.Utc.UtcDateTime.AddSeconds(seconds).Ticks;

    private void InitProgress(Meta.Account record)
    {
        stored._name = record.name;
        stored._hasPremium = record.hasPremium;
        stored._softCurrency = record.softCurrency;
        stored._hardCurrency = record.hardCurrency;
        stored._eventCurrency = record.eventCurrency;
        stored._weaponUpgradePoints = record.weaponUpgradePoints;
        stored._experience = record.experience;
        stored._claimedLevelupRewards = [.. record.claimedLevelupRewards.Select(level => (ushort)level)];
        stored._rating = record.rating;
        stored._keys = record.keys;
        stored._victoryChests = record.numVictoryChests;
        stored._victoryPoints = record.numVictoryPoints;
        stored._rateUsEnabled = record.rateUsEnabledAndroid;
        stored._customRateUsEnabled = record.customRateUsEnabledAndroid;
        // Cleared first, so that a rarity missing from a shorter array doesn't keep its old count.
        _chestsByRarity.Clear();
        // The position in the array is the rarity's number: the entry at index 2 is the count for
        // (ItemRarity)2.
        for (int rarity = 0; rarity < record.chestsByRarity.Length; rarity++)
            _chestsByRarity[(ItemRarity)rarity] = record.chestsByRarity[rarity];
        RouletteRewardAvailable = record.rouletteRewardAvailable;
        InstantRewardAvailable = record.instantRewardAvailable;
        stored._manualPriorityRegions = record.manualPriorityRegions;
        stored._countryCode = record.countryCode;
        stored._avatar = new(record.avatar);
        stored._hasNewsToRead = record.hasNewsToRead;
        stored._isTutorialScenePassed = record.isTutorialScenePassed;
        stored._isMetaTutorialFinished = record.isMetaTutorialFinished;
    }

    private void InitTimes(Meta.Account record)
    {
        // The record gives the seconds left, and In adds them to the device's UTC clock. At 12:00
        // UTC, 3600 becomes the ticks of 13:00. As the end is measured by the same clock that is
        // read later, a device clock that differs from the server's does no harm while it runs
        // evenly.
        stored._premiumExpirationTicks = In(record.premiumExpirationTimerSeconds);
        stored._nextPeriodicRewardTimeTicks = In(record.secondsUntilPeriodicReward);
        stored._nextDailyRewardTimeTicks = In(record.secondsUntilDailyReward);
        stored._nextDailyMarathonRewardTimeTicks = In(record.secondsUntilDailyMarathonReward);
        stored._nextEventRewardTimeTicks = In(record.secondsUntilEventReward);
        stored._nextKeysResetTimeTicks = In(record.secondsUntilKeysReset);
        stored._shopNotificationsUpdateCounter = record.offerNotificationsUpdateCounter + 1;
        stored._nextShopNotificationsUpdateTicks = In(record.secondsUntilOfferNotificationsUpdate);
        stored._displayOfferUpdateCounter = record.displayOfferUpdateCounter;
        stored._nextDisplayOfferUpdateTicks = In(record.secondsUntilDisplayOfferUpdate);
        stored._dailyOfferUpdateCounter = record.dailyOfferUpdateCounter;
        stored._nextDailyOfferUpdateTicks = In(record.secondsUntilDailyOfferUpdate);
        // Ignore a time outside the valid date range.
        if (record.serverTimeUtcSeconds is <= 0 or > uint.MaxValue)
            return;
        // The server's time is kept together with the device's time at this moment, because only
        // the pair allows the server's time to be worked out later: 1000 saved at 12:00:00 means
        // 1030 at 12:00:30. An invalid time leaves the previous pair whole. The return above also
        // skips whatever is added below it.
        stored._serverUtcDateTimeSavedAt = Clock.Utc.UtcDateTime.Ticks;
        stored._serverUtcTimeStampSeconds = record.serverTimeUtcSeconds;
    }

    private void InitStatistics(Meta.Account record)
    {
        stored._roundsCount = record.roundsCount;
        stored._matchesCount = record.matchesCount;
        stored._winsCount = record.winsCount;
        stored._losesCount = record.losesCount;
        stored._totalKills = record.totalKills;
        stored._primaryWeaponKills = record.primaryWeaponKills;
        stored._secondaryWeaponKills = record.secondaryWeaponKills;
        stored._explosiveKills = record.explosiveKills;
        stored._physicsKills = record.physicsKills;
        stored._meleeKills = record.meleeKills;
        stored._vehicleKills = record.vehicleKills;
        stored._assists = record.assists;
        stored._moneySpent = record.moneySpent;
        stored._moneySpentDynamic = record.moneySpentDynamic;
        stored._softCurrencySpent = record.softCurrencySpent;
        stored._hardCurrencySpent = record.hardCurrencySpent;
        stored._eventCurrencySpent = record.eventCurrencySpent;
        stored._totalSoftCurrency = record.totalSoftCurrency;
        stored._totalHardCurrency = record.totalHardCurrency;
        stored._totalEventCurrency = record.totalEventCurrency;
        // The "O" format doesn't depend on the device's culture and can be parsed back without
        // loss.
        stored._installTime = UnixTime.FromUnixTime(record.installTime).ToString("O");
        stored._accountAgeDays = record.accountAgeDays;
        stored._realPurchasesCount = record.realPurchasesCount;
        stored._claimedPeriodicRewards = record.claimedPeriodicRewards;
        stored._claimedDailyRewards = record.claimedDailyRewards;
        stored._claimedFirstDailyRewards = record.claimedFirstDailyRewards;
        stored._claimedDailyMarathonRewards = record.claimedDailyMarathonRewards;
        stored._claimedEventRewards = record.claimedEventRewards;
        stored._claimedVideoRewards = record.claimedVideoAdsRewards;
        stored._nameChanges = record.nameChanges;
        stored._weaponStats =
        [
            .. record.weaponStats.Select(stats => new WeaponStats
            {
                weaponClass = new(stats.weaponClass),
                oldKills = stats.oldKills,
                kills = stats.kills,
                deaths = stats.deaths,
            }),
        ];
    }

    /// <summary>True if the item was just unlocked, or not viewed since.</summary>
    private static bool IsNew(bool isSamePlayer, bool isUnlocked, bool wasNew, bool wasUnlocked) =>
        isSamePlayer && (!isUnlocked || wasNew || !wasUnlocked);

    private void InitWeapons(Meta.Account record, bool isSamePlayer)
    {
        // A skin that was locked or absent before and is unlocked now becomes new; one that was
        // unlocked both times keeps its flag. For a different player no skin is flagged, or the
        // whole collection would be announced after a change of account.
        stored._weaponSkins =
        [
            .. record.weaponSkins.Select(skin =>
            {
                // Null if the previous list didn't have this skin, which then counts as not
                // unlocked before.
                WeaponSkin? old = Find(_weaponSkinsCache, skin.id);
                return new WeaponSkin
                {
                    id = new(skin.id),
                    isUnlocked = skin.isUnlocked,
                    shards = skin.shards,
                    isNew = IsNew(isSamePlayer, skin.isUnlocked, old?.isNew == true, old?.isUnlocked == true),
                };
            }),
        ];
        // The new list is complete at this point. If the cache were renewed earlier, each skin
        // would be compared with itself and a fresh unlock would go unnoticed.
        CacheUtils.UpdateCache(ref _weaponSkinsCache, stored._weaponSkins);
        // The declared type sets the element type for Concat. Primary and secondary weapons end up
        // in one list and share one cache.
        IEnumerable<Meta.Account.OwnedWeapon> weapons = record.primaryWeapons;
        stored._weapons =
        [
            .. weapons
                .Concat(record.secondaryWeapons)
                .Select(weapon =>
                {
                    // Only isNew and shouldAlertInPresets are taken from the old weapon. The
                    // wasUpgraded and wasSkinChanged flags are not, so they have to be set after
                    // Init, as AskAndMark does.
                    Weapon? old = Find(_weaponsCache, weapon.id);
                    return new Weapon
                    {
                        id = new(weapon.id),
                        level = weapon.level,
                        skinId = new(weapon.skinId),
                        shards = weapon.shards,
                        isNew = isSamePlayer && (old is not { level: > 0 } || old.isNew),
                        shouldAlertInPresets = isSamePlayer && old?.shouldAlertInPresets == true,
                    };
                }),
        ];
        // Renewed only after the new weapons have read their flags from the old ones.
        CacheUtils.UpdateCache(ref _weaponsCache, stored._weapons);
        // Follows the weapons' rule, with isUnlocked in place of a level above 0: an ability that
        // wasn't unlocked before is new, and one that was keeps its flag until it is viewed.
        stored._abilities =
        [
            .. record.abilities.Select(ability =>
            {
                Ability? old = Find(_abilitiesCache, ability.id);
                return new Ability
                {
                    id = new(ability.id),
                    isUnlocked = ability.isUnlocked,
                    upgrades =
                    [
                        .. ability.upgrades.Select(upgrade => new Ability.Upgrade
                        {
                            id = upgrade.id,
                            level = upgrade.level,
                        }),
                    ],
                    isNew = isSamePlayer && (old is not { isUnlocked: true } || old.isNew),
                    shouldAlertInPresets = isSamePlayer && old?.shouldAlertInPresets == true,
                };
            }),
        ];
        CacheUtils.UpdateCache(ref _abilitiesCache, stored._abilities);
    }

    private void InitHeroes(Meta.Account record, bool isSamePlayer)
    {
        stored._heroSkins =
        [
            .. record.heroSkins.Select(skin =>
            {
                HeroSkin? old = Find(_heroSkinsCache, skin.id);
                return new HeroSkin
                {
                    id = new(skin.id),
                    isUnlocked = skin.isUnlocked,
                    shards = skin.shards,
                    isNew = IsNew(isSamePlayer, skin.isUnlocked, old?.isNew == true, old?.isUnlocked == true),
                };
            }),
        ];
        // Has to come before the heroes are made, because a hero without a chosen skin gets the
        // first available one, and that choice must see the skins of this record.
        CacheUtils.UpdateCache(ref _heroSkinsCache, stored._heroSkins);
        // MakeHero reads the previous heroes from the cache, so the cache is renewed on the next
        // line and not before.
        stored._heroes = [.. record.heroes.Select(hero => MakeHero(hero, isSamePlayer))];
        CacheUtils.UpdateCache(ref _heroesCache, stored._heroes);
        stored._activePreset = record.activePreset;
        // The record's presets replace the whole list, including the default ones that Fill added.
        stored._presets =
        [
            .. record.presets.Select(preset => new Preset
            {
                primaryWeaponId = new(preset.primaryWeaponId),
                secondaryWeaponId = new(preset.secondaryWeaponId),
                firstAbilityId = new(preset.firstAbilityId),
                secondAbilityId = new(preset.secondAbilityId),
                heroId = new(preset.heroId),
            }),
        ];
    }

    private Hero MakeHero(Meta.Account.Hero hero, bool isSamePlayer)
    {
        HeroId id = new(hero.id);
        Hero? old = Find(_heroesCache, hero.id);
        // Null for a hero without game data. The comparison of shards below is then false, so the
        // missing data alone doesn't flag the hero.
        HeroData.UpgradeData? next = GameDataConfig.Instance.GetHero(id) is { } data
            ? GetHeroUpgrade(data, hero.level)
            : null;
        // Skin id 0 means that none is chosen. The hero is new if its shards reach the amount for
        // the upgrade found above, for instance 50 of 50, whichever player it is. Otherwise it
        // must be the same player, and either the flag is still set or the hero has just left
        // level 0: a previous level 0 and a level 1 now give true, while 1 and then 2 keep the old
        // flag.
        return new()
        {
            id = id,
            shards = hero.shards,
            level = hero.level,
            skinId = hero.skinId != 0 ? new(hero.skinId) : GetFirstAvailableHeroSkin(id),
            missionState = hero.missionState,
            missionId = new(hero.missionId),
            restTimeout = (int)hero.restTimeout,
            item_slot1 = new(hero.item_slot_1),
            item_slot2 = new(hero.item_slot_2),
            item_slot3 = new(hero.item_slot_3),
            item_slot4 = new(hero.item_slot_4),
            vanity_hat = new(hero.vanity_hat),
            isNew =
                hero.shards >= next?.requiredShards
                || isSamePlayer && (old?.isNew == true || hero.level != 0 && old is not { level: > 0 }),
            shouldAlertInPresets = isSamePlayer && old?.shouldAlertInPresets == true,
            firstUnlocked = old?.firstUnlocked == true,
        };
    }

    private void InitPossessions(Meta.Account record, bool isSamePlayer)
    {
        // Vanity items and emoji have no flag for new ones here, so the previous items needn't be
        // looked up.
        _vanityItems =
        [
            .. record.vanityItems.Select(item => new VanityItem
            {
                id = new(item.id),
                isUnlocked = item.isUnlocked,
            }),
        ];
        CacheUtils.UpdateCache(ref _vanityItemsCache, _vanityItems);
        _emojiItems =
        [
            .. record.emojiItems.Select(item => new EmojiItem
            {
                id = new(item.id),
                isUnlocked = item.isUnlocked,
            }),
        ];
        CacheUtils.UpdateCache(ref _emojiItemsCache, _emojiItems);
        // Keeps the order of the record.
        _selectedEmoji = [.. record.selectedEmoji.Select(id => new EmojiId(id))];
        // Avatars and flags follow the same rule as skins, so they too need their old caches until
        // the new lists are built.
        stored._avatars =
        [
            .. record.avatars.Select(avatar =>
            {
                Avatar? old = Find(_avatarsCache, avatar.id);
                return new Avatar
                {
                    id = new(avatar.id),
                    isUnlocked = avatar.isUnlocked,
                    isNew = IsNew(
                        isSamePlayer,
                        avatar.isUnlocked,
                        old?.isNew == true,
                        old?.isUnlocked == true
                    ),
                };
            }),
        ];
        CacheUtils.UpdateCache(ref _avatarsCache, stored._avatars);
        stored._flags =
        [
            .. record.flags.Select(flag =>
            {
                Flag? old = Find(_flagsCache, flag.id);
                return new Flag
                {
                    id = new(flag.id),
                    isUnlocked = flag.isUnlocked,
                    isNew = IsNew(isSamePlayer, flag.isUnlocked, old?.isNew == true, old?.isUnlocked == true),
                };
            }),
        ];
        CacheUtils.UpdateCache(ref _flagsCache, stored._flags);
        // The wasNewKitsReceived flag is not carried over, so it has to be set after Init.
        stored._kits =
        [
            .. record.kits.Select(kit => new Kit
            {
                id = new(kit.id),
                count = kit.count,
                wasPurchased = kit.wasPurchased,
            }),
        ];
        CacheUtils.UpdateCache(ref _kitsCache, stored._kits);
        // A patch only keeps a flag it already had. One that appears for the first time is not
        // flagged here, unlike weapons or skins.
        stored._patches =
        [
            .. record.patches.Select(patch => new Patch
            {
                id = new(patch.id),
                count = (uint)patch.count,
                isNew = isSamePlayer && Find(_patchesCache, patch.id)?.isNew == true,
            }),
        ];
        CacheUtils.UpdateCache(ref _patchesCache, stored._patches);
        stored._equipItems =
        [
            .. record.equipItems.Select(item => new EquipItem { id = new(item.id), count = item.count }),
        ];
    }

    private void InitQuests(Meta.Account record)
    {
        // Comes before the groups, because MakeQuestGroup looks its quests up among these. A quest
        // that the server calls completed is one whose reward was claimed; ready is a separate
        // state.
        stored._quests =
        [
            .. record.quests.Select(quest => new Quest
            {
                id = new(quest.id),
                period = quest.period,
                progress = quest.progress,
                ready = quest.ready,
                rewardClaimed = quest.completed,
            }),
        ];
        // Of several groups with the same period the first one is kept. A period without data in
        // the config is left out, since MakeQuestGroup needs its limits.
        stored._questGroups = [];
        // Screens show each group and quest, so repeated ones of a server's record would be shown several times.
        foreach (Meta.Account.QuestGroup group in record.questGroups.DistinctBy(group => group.period))
            if (QuestsConfig.Instance.GetQuestPeriodData(group.period) is { } data)
                stored._questGroups.Add(MakeQuestGroup(group, data));
        stored._completedQuests = [.. record.completedQuests];
    }

    private QuestGroup MakeQuestGroup(Meta.Account.QuestGroup group, QuestsPeriodData data)
    {
        bool isTutorial = group.period == QuestPeriod.Tutorial;
        // Quests can be added by watching ads only if the group isn't the tutorial's, the record
        // lists no quest ids for it and the limit isn't reached: with a limit of 3, two added
        // quests still allow one more, and three don't. The test looks at the ids in the record,
        // so ids that match no quest count as well.
        QuestGroup made = new()
        {
            period = group.period,
            finishTimestamp = group.finishTimestamp,
            canAddQuestsByWatchingVideoAd =
                !isTutorial
                && group.allQuestIds.Length == 0
                && group.numQuestsAddedByVideoAds < data.maxNumberOfQuestsAddedByVideo,
            numVideoAdsWatched = isTutorial ? 0 : group.numVideoAdsWatched,
        };
        // Repeated ids are taken once, so a quest isn't shown twice, and an id without a quest is
        // skipped.
        foreach (int id in group.allQuestIds.Distinct())
        {
            if (GetQuest(id) is not { } quest)
                continue;
            (QuestsConfig.Instance.IsPremiumQuest(quest.id) ? made.premiumQuests : made.quests).Add(quest);
            // The first quest found becomes the main one, premium or not. For the ids 7, 7, 9 with
            // 7 unknown, that is 9. If none is found, it stays unset.
            made.mainQuest ??= quest;
        }
        return made;
    }

    private void InitLeague(Meta.Account record)
    {
        _leagueStarPoints = record.leagueStarPoints;
        _currentLeague = new(record.currentLeague);
        _currentSubLeague = new(record.currentSubLeague);
        _leagueReachedRewardsAvailable =
        [
            .. record.leagueReachedRewardsAvailable.Select(id => new SubLeagueId(id)),
        ];
        _leagueReachedRewardsClaimed =
        [
            .. record.leagueReachedRewardsClaimed.Select(id => new SubLeagueId(id)),
        ];
        _leagueCurrentSeason = new(record.currentLeagueSeason);
        // The end arrives as time left and goes through In, so a season that is over gets 0. The
        // start arrives as an absolute Unix time and is only converted to ticks.
        stored._leagueSeasonEndTime = In(record.currentLeagueSeasonTimeLeft);
        stored._leagueSeasonStartTime = UnixTime
            .FromUnixTime((int)record.currentLeagueSeasonTimeStartedUTC)
            .Ticks;
        // The object is created even if no reward is waiting. Season number 0 in the record means
        // that there is none, so check isRewardAvailable before using the other values.
        _seasonFinishedReward = new()
        {
            season = new(record.seasonFinishedRewardSeason),
            league = new(record.seasonFinishedRewardLeague),
            subLeague = new(record.seasonFinishedRewardSubLeague),
            isRewardAvailable = record.seasonFinishedRewardSeason != 0,
        };
    }

    private void InitMedals(Meta.Account record)
    {
        stored._medals =
        [
            .. record.medals.Select(medal => new Medal
            {
                id = new(medal.id),
                progress = medal.progress,
                isUnlocked = medal.is_unlocked,
                grade = new(medal.grade),
            }),
        ];
        // Searched in the list built above, so the slots refer to this record's medals. If an id
        // occurs twice the last entry wins, and without a match the slot becomes empty.
        stored._medalDemoSlot1 = stored._medals.FindLast(medal => medal.id.value == record.demoMedal1);
        stored._medalDemoSlot2 = stored._medals.FindLast(medal => medal.id.value == record.demoMedal2);
        stored._medalDemoSlot3 = stored._medals.FindLast(medal => medal.id.value == record.demoMedal3);
    }

    private void InitShop(Meta.Account record)
    {
        int views = ShopConfig.Instance.videoAdBonusViewsCount;
        stored._canClaimVideoAdBonus = record.canClaimVideoAdReward;
        // Progress within the current round of views. With 3 views needed, 4 watched give 1. When
        // the bonus can be claimed the progress is shown as full, because 3 % 3 would give 0. With
        // 0 views configured the plain count is used, as the remainder would divide by zero.
        stored._videoAdBonusProgress =
            record.canClaimVideoAdReward ? views
            : views == 0 ? record.numShopPropagandaCratesWatched
            : record.numShopPropagandaCratesWatched % views;
        // The cached slots belong to the list that is replaced next, so they must not outlive it.
        _shopSlotCache.Clear();
        stored._shopSlots = [];
        foreach (Meta.Account.ShopSlotData slot in record.shopSlots)
        {
            Shop.SlotData data = new();
            data.SetData(slot.id, slot.cfg);
            stored._shopSlots.Add(data);
        }
        // The spreads copy the arrays, so the account doesn't share them with the record.
        stored._shopOfferOverrides =
        [
            .. record.shopOfferOverrides.Select(offer => new ShopOfferOverride
            {
                id = offer.id,
                itemIds = [.. offer.offerIds],
                itemFlags = [.. offer.offerFlags],
            }),
        ];
        stored._shopOfferNotifications =
        [
            .. record.offerNotificationOverrides.Select(offer => new ShopOfferNotificationsInfo
            {
                id = offer.id,
                itemIds = [.. offer.offerIds],
            }),
        ];
    }
}

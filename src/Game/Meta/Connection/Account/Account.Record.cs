/*
 * Turns the live account into a Meta.Account server record. ToRecord copies the single values in
 * one object initializer, then hands the same record to RecordItems for owned and unlockable
 * things and to RecordProgress for quests, medals, league and shop state. Those two helpers fill
 * it in place and write different fields. Throughout, id types are reduced to their numbers,
 * collections are rebuilt as new ones, and deadlines kept as absolute UTC ticks become remaining
 * seconds through Until.
 */
namespace Game;

public partial class Account
{
    /// <summary>Rounds to full seconds. Truncating would shorten every waiting time with each request.</summary>
    private static uint Until(long ticks) =>
        (uint)
            Math.Clamp(
                Math.Round(new TimeSpan(ticks - Clock.Utc.UtcDateTime.Ticks).TotalSeconds),
                0,
                uint.MaxValue
            );

    /// <summary>Converts this account to a server record, the inverse of <see cref="Init"/>.</summary>
    public Meta.Account ToRecord()
    {
        // Deadlines shrink to the time left: one 90.6 seconds ahead becomes 91, and one that has
        // passed, or is still 0 ticks, becomes 0. A negative _version is sent as 0, and an
        // InstallTime that cannot be parsed is replaced by the current time. chestsByRarity has
        // six entries whose index is the numeric ItemRarity; a rarity missing from the dictionary
        // yields the default. offerNotificationsUpdateCounter is one less than the account's
        // counter but not below 0, so 3 becomes 2 and 0 stays 0. A missing demo medal is sent as
        // id 0.
        Meta.Account record = new()
        {
            playerId = PlayerId,
            version = Math.Max(0, _version),
            name = Name,
            hasPremium = HasPremium,
            softCurrency = SoftCurrency,
            hardCurrency = HardCurrency,
            eventCurrency = EventCurrency,
            weaponUpgradePoints = WeaponUpgradePoints,
            experience = Experience,
            rating = Rating,
            secondsUntilPeriodicReward = Until(stored._nextPeriodicRewardTimeTicks),
            secondsUntilDailyReward = Until(stored._nextDailyRewardTimeTicks),
            secondsUntilDailyMarathonReward = Until(stored._nextDailyMarathonRewardTimeTicks),
            secondsUntilEventReward = Until(stored._nextEventRewardTimeTicks),
            countryCode = CountryCode,
            avatar = AvatarCurrent.value,
            roundsCount = RoundsCount,
            matchesCount = MatchesCount,
            winsCount = WinsCount,
            losesCount = LosesCount,
            totalKills = TotalKills,
            primaryWeaponKills = PrimaryWeaponKills,
            secondaryWeaponKills = SecondaryWeaponKills,
            explosiveKills = ExplosiveKills,
            physicsKills = PhysicsKills,
            meleeKills = MeleeKills,
            vehicleKills = VehicleKills,
            assists = Assists,
            moneySpent = MoneySpent,
            moneySpentDynamic = MoneySpentDynamic,
            softCurrencySpent = SoftCurrencySpent,
            hardCurrencySpent = HardCurrencySpent,
            eventCurrencySpent = EventCurrencySpent,
            totalSoftCurrency = TotalSoftCurrency,
            totalHardCurrency = TotalHardCurrency,
            totalEventCurrency = TotalEventCurrency,
            installTime = DateTimeOffset.TryParse(InstallTime, out DateTimeOffset installed)
                ? UnixTime.FromDateTime(installed.UtcDateTime)
                : UnixTime.UnixTimeNow(),
            accountAgeDays = AccountAgeDays,
            realPurchasesCount = RealPurchasesCount,
            claimedPeriodicRewards = ClaimedPeriodicRewards,
            claimedDailyRewards = ClaimedDailyRewards,
            claimedFirstDailyRewards = ClaimedFirstDailyRewards,
            claimedDailyMarathonRewards = ClaimedDailyMarathonRewards,
            claimedEventRewards = ClaimedEventRewards,
            claimedVideoAdsRewards = ClaimedVideoRewards,
            nameChanges = NameChanges,
            numShopPropagandaCratesWatched = VideoAdBonusProgress,
            canClaimVideoAdReward = CanClaimVideoAdBonus,
            rouletteRewardAvailable = RouletteRewardAvailable,
            instantRewardAvailable = InstantRewardAvailable,
            activePreset = ActivePreset,
            completedQuests = [.. stored._completedQuests],
            manualPriorityRegions = ManualPriorityRegions,
            secondsUntilKeysReset = Until(stored._nextKeysResetTimeTicks),
            keys = Keys,
            chestsByRarity =
            [
                .. Enumerable.Range(0, 6).Select(i => _chestsByRarity.GetValueOrDefault((ItemRarity)i)),
            ],
            claimedLevelupRewards = [.. ClaimedLevelupRewards],
            numVictoryPoints = VictoryPointsAvailable,
            numVictoryChests = VictoryChestsAvailable,
            premiumExpirationTimerSeconds = Until(stored._premiumExpirationTicks),
            demoMedal1 = DemoMedal1?.id.value ?? 0,
            demoMedal2 = DemoMedal2?.id.value ?? 0,
            demoMedal3 = DemoMedal3?.id.value ?? 0,
            hasNewsToRead = HasNewsToRead,
            isTutorialScenePassed = IsTutorialScenePassed,
            isMetaTutorialFinished = IsMetaTutorialFinished,
            secondsUntilDisplayOfferUpdate = Until(stored._nextDisplayOfferUpdateTicks),
            displayOfferUpdateCounter = DisplayOfferUpdateCounter,
            secondsUntilDailyOfferUpdate = Until(stored._nextDailyOfferUpdateTicks),
            dailyOfferUpdateCounter = DailyOfferUpdateCounter,
            secondsUntilOfferNotificationsUpdate = Until(stored._nextShopNotificationsUpdateTicks),
            offerNotificationsUpdateCounter = Math.Max(0, ShopNotificationsUpdateCounter - 1),
            rateUsEnabledAndroid = CanShowSystemRateUs,
            customRateUsEnabledAndroid = CanShowCustomRateUs,
        };
        // The initializer leaves the collections filled by these two calls unset, so both must run
        // before the record is returned. They touch different fields, so their order does not
        // matter.
        RecordItems(record);
        RecordProgress(record);
        return record;
    }

    /// <summary>
    /// One mapping for the unlockable types, which share their fields through the Unlockable base
    /// class. The caller picks the concrete type, because each collection of the record has its
    /// own. Kinds that have no shards on this side omit the argument and send 0.
    /// </summary>
    private static T MakeUnlockable<T>(int id, bool isUnlocked, int shards = 0)
        where T : Meta.Account.Unlockable, new() =>
        new()
        {
            id = id,
            isUnlocked = isUnlocked,
            shards = shards,
        };

    /// <summary>
    /// Shared by primary and secondary weapons, which differ only in the record type. Weapons with
    /// level 0 are mapped like owned ones, so shards collected for them are kept.
    /// </summary>
    private static T MakeWeapon<T>(Weapon weapon)
        where T : Meta.Account.OwnedWeapon, new() =>
        new()
        {
            id = weapon.id.value,
            level = weapon.level,
            skinId = weapon.skinId.value,
            shards = weapon.shards,
        };

    /// <summary>
    /// Fills the item collections. Nothing is filtered out: locked entries are sent with their flag
    /// or level, and the order of the source lists is kept.
    /// </summary>
    private void RecordItems(Meta.Account record)
    {
        // Weapons carry no slot of their own, so the config decides: true means that the id is
        // found among the secondary weapons. An id that is not found there counts as primary.
        ILookup<bool, Weapon> weapons = stored._weapons.ToLookup(weapon =>
            GameConfig.Instance.GetSecondaryWeapon(weapon.id) != null
        );
        // A lookup returns an empty sequence for a key without entries, so an account without
        // primary weapons gets an empty collection and no exception.
        record.primaryWeapons = [.. weapons[false].Select(MakeWeapon<Meta.Account.PrimaryWeapon>)];
        // The same list split by the other key, so each stored weapon ends up in exactly one of
        // the two collections.
        record.secondaryWeapons = [.. weapons[true].Select(MakeWeapon<Meta.Account.SecondaryWeapon>)];
        // Skins can be collected in parts, so the shards are passed along even while the skin is
        // locked.
        record.weaponSkins =
        [
            .. stored._weaponSkins.Select(skin =>
                MakeUnlockable<Meta.Account.WeaponSkin>(skin.id.value, skin.isUnlocked, skin.shards)
            ),
        ];
        // Same mapping as for weapon skins, with the record type for heroes.
        record.heroSkins =
        [
            .. stored._heroSkins.Select(skin =>
                MakeUnlockable<Meta.Account.HeroSkin>(skin.id.value, skin.isUnlocked, skin.shards)
            ),
        ];
        // Avatars have no shards, so the default of 0 is sent. The isNew marker stays on this
        // device.
        record.avatars =
        [
            .. stored._avatars.Select(item =>
                MakeUnlockable<Meta.Account.Avatar>(item.id.value, item.isUnlocked)
            ),
        ];
        // The id is that of a country code, sent as its number.
        record.flags =
        [
            .. stored._flags.Select(item =>
                MakeUnlockable<Meta.Account.Flag>(item.id.value, item.isUnlocked)
            ),
        ];
        // Read from a field of the account itself, because the stored Record has no list of vanity
        // items.
        record.vanityItems =
        [
            .. _vanityItems.Select(item =>
                MakeUnlockable<Meta.Account.VanityItem>(item.id.value, item.isUnlocked)
            ),
        ];
        // Like the vanity items, these are not part of the stored Record.
        record.emojiItems =
        [
            .. _emojiItems.Select(item =>
                MakeUnlockable<Meta.Account.EmojiItem>(item.id.value, item.isUnlocked)
            ),
        ];
        // Only ids are sent, in the order of the selection.
        record.selectedEmoji = [.. _selectedEmoji.Select(id => id.value)];
        // Upgrades are nested, and their id is only an index within the ability. It has no meaning
        // without the ability around it.
        record.abilities =
        [
            .. stored._abilities.Select(ability => new Meta.Account.Ability
            {
                id = ability.id.value,
                isUnlocked = ability.isUnlocked,
                upgrades =
                [
                    .. ability.upgrades.Select(upgrade => new Meta.Account.Ability.Upgrade
                    {
                        id = upgrade.id,
                        level = upgrade.level,
                    }),
                ],
            }),
        ];
        // The four item slots are separate fields on both sides and must be mapped one by one.
        // restTimeout is signed here and unsigned in the record, so the cast relies on a value of
        // at least 0.
        record.heroes =
        [
            .. stored._heroes.Select(hero => new Meta.Account.Hero
            {
                id = hero.id.value,
                shards = hero.shards,
                level = hero.level,
                skinId = hero.skinId.value,
                missionState = hero.missionState,
                missionId = hero.missionId.value,
                restTimeout = (uint)hero.restTimeout,
                item_slot_1 = hero.item_slot1.value,
                item_slot_2 = hero.item_slot2.value,
                item_slot_3 = hero.item_slot3.value,
                item_slot_4 = hero.item_slot4.value,
                vanity_hat = hero.vanity_hat.value,
            }),
        ];
        // A preset has no id, so its position is the only thing that identifies it. Sorting or
        // filtering here would change which preset is which.
        record.presets =
        [
            .. stored._presets.Select(preset => new Meta.Account.Preset
            {
                primaryWeaponId = preset.primaryWeaponId.value,
                secondaryWeaponId = preset.secondaryWeaponId.value,
                firstAbilityId = preset.firstAbilityId.value,
                secondAbilityId = preset.secondAbilityId.value,
                heroId = preset.heroId.value,
            }),
        ];
        // wasNewKitsReceived is left out, as it only matters during the session.
        record.kits =
        [
            .. stored._kits.Select(kit => new Meta.Account.Kit
            {
                id = kit.id.value,
                count = kit.count,
                wasPurchased = kit.wasPurchased,
            }),
        ];
        // Equip items are counted, with no unlock flag; the number owned is the whole state.
        record.equipItems =
        [
            .. stored._equipItems.Select(item => new Meta.Account.EquipItem
            {
                id = item.id.value,
                count = item.count,
            }),
        ];
    }

    /// <summary>
    /// Fills progress, league and shop state. League values come from fields of the account, except
    /// the start and end of the season, which come from the stored record as ticks.
    /// </summary>
    private void RecordProgress(Meta.Account record)
    {
        // Entries are told apart by weapon class, not by a single weapon.
        record.weaponStats =
        [
            .. stored._weaponStats.Select(stats => new Meta.Account.WeaponStats
            {
                weaponClass = stats.weaponClass.value,
                oldKills = stats.oldKills,
                kills = stats.kills,
                deaths = stats.deaths,
            }),
        ];
        // The count is unsigned here but signed in the record, hence the cast.
        record.patches =
        [
            .. stored._patches.Select(patch => new Meta.Account.Patch
            {
                id = patch.id.value,
                count = (int)patch.count,
            }),
        ];
        // completed means that the reward was claimed, not that the targets were reached. A
        // finished quest whose reward is still waiting has ready true and completed false.
        record.quests =
        [
            .. stored._quests.Select(quest => new Meta.Account.Quest
            {
                id = quest.id.value,
                progress = quest.progress,
                ready = quest.ready,
                completed = quest.rewardClaimed,
                period = quest.period,
            }),
        ];
        // Groups refer to quests by id only; progress is in the quests collection above. Normal
        // and premium ids are joined, normal ones first: quests 1 and 2 with premium quest 9 give
        // 1, 2, 9. mainQuest is not sent.
        record.questGroups =
        [
            .. stored._questGroups.Select(group => new Meta.Account.QuestGroup
            {
                period = group.period,
                finishTimestamp = group.finishTimestamp,
                allQuestIds = [.. group.quests.Concat(group.premiumQuests).Select(quest => quest.id.value)],
                numVideoAdsWatched = group.numVideoAdsWatched,
            }),
        ];
        // The grade is sent as its id number, next to the progress and the unlock flag.
        record.medals =
        [
            .. stored._medals.Select(medal => new Meta.Account.Medal
            {
                id = medal.id.value,
                progress = medal.progress,
                grade = medal.grade.value,
                is_unlocked = medal.isUnlocked,
            }),
        ];
        // Points, league and sub-league together describe the current standing.
        record.leagueStarPoints = _leagueStarPoints;
        record.currentLeague = _currentLeague.value;
        record.currentSubLeague = _currentSubLeague.value;
        // Available and claimed rewards are two separate lists of league ids.
        record.leagueReachedRewardsAvailable = [.. _leagueReachedRewardsAvailable.Select(id => id.value)];
        record.leagueReachedRewardsClaimed = [.. _leagueReachedRewardsClaimed.Select(id => id.value)];
        record.currentLeagueSeason = _leagueCurrentSeason.value;
        // Becomes 0 once the season is over.
        record.currentLeagueSeasonTimeLeft = Until(stored._leagueSeasonEndTime);
        // The inner Max keeps negative ticks away from the DateTime constructor, which would
        // throw. The outer one handles dates before 1970, whose Unix time is negative: a start of
        // 0 ticks lies in year 1 and is sent as 0 instead of wrapping in the cast.
        record.currentLeagueSeasonTimeStartedUTC = (uint)
            Math.Max(0, UnixTime.FromDateTime(new(Math.Max(stored._leagueSeasonStartTime, 0))));
        // These three ids name the finished season and the standing reached in it.
        // isRewardAvailable has no counterpart here.
        record.seasonFinishedRewardSeason = _seasonFinishedReward.season.value;
        record.seasonFinishedRewardLeague = _seasonFinishedReward.league.value;
        record.seasonFinishedRewardSubLeague = _seasonFinishedReward.subLeague.value;
        // Each slot produces its own cfg, so this code needs no knowledge of the slot's content.
        record.shopSlots =
        [
            .. stored._shopSlots.Select(slot => new Meta.Account.ShopSlotData
            {
                id = slot.SlotKey,
                cfg = slot.GetDataForOnlineSaving(),
            }),
        ];
        // Both lists are copied, so later changes to the offer do not reach the record.
        record.shopOfferOverrides =
        [
            .. stored._shopOfferOverrides.Select(offer => new Meta.Account.ShopOfferOverride
            {
                id = offer.id,
                offerIds = [.. offer.itemIds],
                offerFlags = [.. offer.itemFlags],
            }),
        ];
        // Notifications have item ids but no flags.
        record.offerNotificationOverrides =
        [
            .. stored._shopOfferNotifications.Select(offer => new Meta.Account.OfferNotificationOverrides
            {
                id = offer.id,
                offerIds = [.. offer.itemIds],
            }),
        ];
    }
}

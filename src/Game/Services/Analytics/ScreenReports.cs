/*
 * Turns what happens on UI screens into analytics events. Most methods add an event to DevToDev,
 * to AppMetrica through ToAppMetrica, or to both, often with different keys for the same value;
 * some also notify AnalyticsManager. The class keeps no state of its own, but leaves values for
 * later events in DevToDevManager and TutorialTimeHistory, such as the popup time that
 * TutorialPopupClosed needs from TutorialPopupShown. Levels, balances and counts come from the
 * current account, so call a method once the account is in the state to be reported.
 */
using Game.Meta;

namespace Game;

/// <summary>
/// Events from UI screens, one method per event. Parameters are only collected if a service is enabled.
/// </summary>
public static class ScreenReports
{
    /// <summary>
    /// Limits how many presets the hero events describe, and so how many numbered keys they can
    /// have.
    /// </summary>
    private const int PresetsToTell = 3;

    private static DevToDevManager DevToDev => DevToDevManager.Instance;

    /// <summary>
    /// Collects the parameters immediately and then hands them over. An exception in the collector
    /// is logged and drops the whole event, so a half-filled one is not sent and the calling screen
    /// carries on.
    /// </summary>
    private static void ToAppMetrica(string eventName, Action<Dictionary<string, object?>> collect)
    {
        // Fails both when there is no manager and when it is off, so the collector does not run in
        // either case.
        if (AppMetricaManager.Instance.OrNull() is not { IsOn: true } service)
            return;
        Dictionary<string, object?> data = [];
        try
        {
            collect(data);
        }
        catch (Exception e)
        {
            Logger.LogException(e);
            return;
        }
        service.AddMetric(eventName, data);
    }

    /// <summary>
    /// Reports only the main screens listed here; dialogs and other screens are ignored. A new
    /// screen has to be added to the list to show up in either service.
    /// </summary>
    public static void Switched(UIScreens screen)
    {
        if (
            screen
            is not (
                UIScreens.CollectionScreen
                or UIScreens.CharacterCustomizationScreen
                or UIScreens.WeaponScreen
                or UIScreens.EquipmentScreen
                or UIScreens.PlayerScreen
                or UIScreens.ShopScreen
                or UIScreens.MainScreen
                or UIScreens.LeaguesScreen
                or UIScreens.PostmatchScreen
                or UIScreens.VictoryScreen
                or UIScreens.PostmatchRewardsScreen
            )
        )
            return;
        Account account = Account.Instance;
        DevToDev.Add("SwitchUiScreen", data =>
        {
            // The name of the enum member is sent, so renaming a member changes the reported
            // value.
            data["UiScreen"] = $"{screen}";
            data["BattleTotal"] = account.MatchesCount;
            data["TimeSinceStartup"] = Clock.Real;
            data["Level"] = account.AccountLevel;
            data["League"] = account.CurrentSubLeague.GetName();
        });
        // The same facts under this service's own keys: Level becomes PlayerCurrentLevel and
        // BattleTotal becomes PlayerTotalBattleCount.
        ToAppMetrica("SwitchUiScreen", data =>
        {
            data["UiScreen"] = $"{screen}";
            data["PlayerCurrentLevel"] = account.AccountLevel;
            data["PlayerTotalBattleCount"] = account.MatchesCount;
        });
    }

    public static void PlayPressed()
    {
        Account account = Account.Instance;
        // Each press overwrites the time of the previous one.
        TutorialTimeHistory.RecordTime("TimeOfStartGame");
        DevToDev.Add("PlayButtonPress", data =>
        {
            data["BattleTotal"] = account.MatchesCount;
            data["TimeSinceStartup"] = Clock.Real;
        });
        ToAppMetrica(AnalyticsManager.TutorialMetaFormat("StartGame"), data =>
        {
            data["PlayerTotalBattleCount"] = account.MatchesCount;
            data["Wins"] = account.WinsCount;
            data["PlayerCurrentLevel"] = account.AccountLevel;
        });
    }

    /// <summary>The matchmaking screen is shown.</summary>
    public static void MatchmakingShown()
    {
        AnalyticsManager.Instance.FirstTimeMatchmakingScreen();
        DevToDev.Add("MatchmakingStart", data => data["TimeSinceStartup"] = Clock.Real);
        // Set anew each time the screen is shown, so a second search does not count from the
        // first.
        DevToDev.MatchingQueueStartTime = (float)Clock.Real;
    }

    /// <summary>The player respawns with this preset.</summary>
    public static void PresetChosen(int preset)
    {
        // Spawned writes the same property, so the later of the two calls decides its value.
        DevToDev.LastSpawnedCharacterIndex = preset;
        AnalyticsManager.Instance.ChangedLoadout(preset);
    }

    /// <param name="isFirst">
    /// True at the start of a match, false after a death; the two events use different keys.
    /// </param>
    public static void Spawned(int preset, bool isFirst)
    {
        DevToDev.LastSpawnedCharacterIndex = preset;
        DevToDev.Add("CharacterSpawn", data =>
        {
            data["CharacterID"] = Account.Instance.GetPresetHero(preset).GetName();
            // Passes isFirst on, because it decides which battle keys the event gets.
            AddConditions(data, isFirst);
        });
    }

    /// <summary>
    /// Uses the default of AddConditions, so a death has the same condition keys as a respawn after
    /// a death.
    /// </summary>
    public static void Died(SelectPresetMessage.KillerData killer) => DevToDev.Add("PlayerDeath", data =>
        {
            (string id, string source) = KillerOf(killer);
            data["KillerID"] = id;
            data["Source"] = source;
            AddConditions(data);
        });

    /// <summary>Id and weapon of the killer.</summary>
    private static (string id, string weapon) KillerOf(SelectPresetMessage.KillerData data)
    {
        // No killer object, so neither an id nor a weapon can be told.
        if (data.killer.OrNull() is not { } killer)
            return ("OTHER", "OTHER");
        bool isSecondary = data.isSecondaryWeaponSelected;
        // The weapon is first looked up in the killer's own hero data. If the config knows it, the
        // killer is reported with a player id. Otherwise the killer counts as "BOT", and the
        // weapon comes from the config's entry for the same hero.
        WeaponId own = WeaponOf(killer.GetHeroData());
        return GameDataConfig.Instance.GetWeapon(own) != null
            ? (data.killerPlayerId, own.GetName() ?? "")
            : ("BOT", WeaponOf(GameDataConfig.Instance.GetHero(killer.GetHeroId())).GetName() ?? "");

        // Picks the slot that was selected for the kill, in both lookups. A missing hero gives the
        // default id instead of an exception.
        WeaponId WeaponOf(HeroData? hero) =>
            (isSecondary ? hero?.secondWeapon : hero?.firstWeapon) ?? default;
    }

    /// <summary>
    /// Adds performance and match data shared by spawn and death events. A first spawn gets
    /// BattleIDHash and no BattleTotal; all other events get BattleTotal and no hash.
    /// </summary>
    private static void AddConditions(Dictionary<string, object?> data, bool isFirstSpawn = false)
    {
        MatchInfo? match = ClientManager.Instance.GetMatchInfo();
        data["FPS"] = (double)DevToDev.SmoothedFps;
        data["RawFPS"] = (double)DevToDev.RawFps;
        data["Ping"] = (double)DevToDev.SmoothedPing;
        data["RawPing"] = (double)DevToDev.RawPing;
        // Without match info the key is still written, with an empty id here and 0 for BattleIDMs
        // below.
        data["BattleIDTemp1"] = match?.matchId ?? "";
        if (isFirstSpawn)
            data["BattleIDHash"] = (double)FNVHashInline.CalculateFromString(match?.matchId ?? "");
        data["BattleIDMs"] = (double)(match?.statMatchId ?? 0);
        data["TimeSinceStartup"] = Clock.Real;
        if (!isFirstSpawn)
            data["BattleTotal"] = Account.Instance.MatchesCount;
    }

    /// <summary>Call it after the account was updated to the new level.</summary>
    public static void HeroUpgraded(HeroData hero, HeroData.UpgradeData upgrade)
    {
        Account account = Account.Instance;
        // The level and the leftover shards are read from the account, which is why it must
        // already be updated.
        ToAppMetrica(AnalyticsManager.TutorialMetaFormat("HeroLevelUp"), data =>
        {
            data["ID"] = hero.id.value;
            data["Level"] = account.GetHeroLevel(hero.id);
            data["Leftover shards"] = account.GetHeroShards(hero.id);
            data["PlayerTotalBattleCount"] = account.MatchesCount;
            // Only during the meta tutorial does the event also list the heroes in the presets.
            // With two presets the keys are "Preset 0" and "Preset 1".
            if (!TutorialConfig.IsMetaTutorialFinished)
                for (int i = 0; i < Math.Min(PresetsToTell, account.Presets.Count); i++)
                    data[$"Preset {i}"] = account.GetPresetHero(i).value;
        });
        DevToDev.AddRewardMetricHeroUpgrade(hero, upgrade);
    }

    /// <param name="before">The presets before the change.</param>
    public static void HeroesChanged(IReadOnlyList<Account.Preset> before, int slot, HeroId hero) =>
        ToAppMetrica(AnalyticsManager.TutorialMetaFormat("HeroesChanged"), data =>
        {
            data["PlayerTotalBattleCount"] = Account.Instance.MatchesCount;
            // Numbers the unchanged heroes without a gap. If slot 1 of three changes, preset 0
            // becomes "Unchanged hero 1" and preset 2 becomes "Unchanged hero 2".
            int unchanged = 0;
            for (int i = 0; i < Math.Min(PresetsToTell, before.Count); i++)
                if (i == slot)
                {
                    data["New hero"] = hero.value;
                    // Has to come from the list before the change, since the account may already
                    // hold the new hero.
                    data["Replaced hero"] = before[i].heroId.value;
                }
                else
                    data[$"Unchanged hero {++unchanged}"] = before[i].heroId.value;
        });

    /// <summary>A kit was bought with in-game currency.</summary>
    /// <param name="price">The price paid. The account's balance is already reduced.</param>
    public static void KitBought(ShopItem item, KitData kit, int price, KitItemsListData.Reward[] rewards)
    {
        // Sent for every kit type, before the checks for the currency below.
        DevToDev.AddRewardMetric($"{item.itemCategory}", rewards, kit.id);
        if (kit.type == KitData.Type.Hard)
            AnalyticsManager.AnyShopPurchaseWithCrystals();
        // From here on only kits for soft currency are left, which is why Currency can be fixed to
        // "Gold".
        if (kit.type != KitData.Type.Soft)
            return;
        AnalyticsManager.AnyShopPurchaseWithGold();
        DevToDev.Add("ShopPurchase", data =>
        {
            data["Level"] = Account.Instance.AccountLevel;
            data["BattleTotal"] = Account.Instance.MatchesCount;
            data["TypeGeneral"] = $"{item.itemCategory}";
            data["TypeSpecific"] = kit.id.GetName();
            data["Currency"] = "Gold";
            data["Delta"] = price;
            // The balance after the purchase: with 500 before and a price of 200, Delta is 200 and
            // this is 300.
            data["ResultAmount"] = Account.Instance.SoftCurrency;
            data["TimeSinceStartup"] = (float)Clock.Real;
        });
    }

    /// <summary>Reports the offers in the shop.</summary>
    public static void ShopBuilt() => DevToDev.Add("ShopState", data =>
        {
            data["Level"] = Account.Instance.AccountLevel;
            data["BattleTotal"] = Account.Instance.MatchesCount;
            AddOffers(EShopCategory.Sale, "SpecialOffer");
            AddOffers(EShopCategory.DailyOffers, "DailyOffer");
            AddOffers(EShopCategory.DisplayOffer, "DisplayOffer");

            // Writes one key per offer, numbered from 1 by its place in the category: the first
            // sale item is "SpecialOffer_01". An empty category adds no keys.
            void AddOffers(EShopCategory category, string name)
            {
                ShopManager.GetItemsOfCategory(category, out List<ShopItem> items);
                for (int i = 0; i < items.Count; i++)
                {
                    // An item whose slot is not an offer slot gets id 0 but keeps its key, so the
                    // numbers still match the places in the list.
                    int offer = (items[i].itemRotatedSlot as ShopConfig.ShopItemOfferSlot)?.GetShopOfferId()
                        ?? 0;
                    data[$"{name}_0{i + 1}"] = new ShopOfferId(offer).GetName();
                }
            }
        });

    /// <summary>The free chest in the shop was claimed.</summary>
    public static void DailyChestClaimed(KitItemsListData.Reward[] rewards)
    {
        ToAppMetrica(AnalyticsManager.TutorialMetaFormat("ShopDailyRewardClaimed"), AddProgress);
        // The default kit id makes TypeSpecific "Other"; the source is told by "DailyOffer" alone.
        DevToDev.AddRewardMetric("DailyOffer", rewards, default);
    }

    public static void MarathonClaimed(int day, KitItemsListData.Reward[] rewards)
    {
        // One event per reward goes to DevToDev, while AppMetrica gets a single event with the
        // day.
        DevToDev.AddRewardMetric("Marathon", rewards, default);
        ToAppMetrica(AnalyticsManager.TutorialMetaFormat("DailyBonusClaimed"), data =>
        {
            data["Day"] = day;
            AddProgress(data);
        });
    }

    public static void TutorialPopupShown(string popupId)
    {
        const string Name = "TutorialMeta-PopupShown";
        // Starts the time that TutorialPopupClosed reads. All popups share this one key, so it
        // belongs to the popup shown last.
        TutorialTimeHistory.RecordTime(UIScreens.DialogMessageTutorial);
        DevToDev.Add(Name, data => AddPopup(data, popupId));
        ToAppMetrica(Name, data =>
        {
            data["PopupId"] = popupId;
            AddProgress(data);
        });
    }

    public static void TutorialPopupClosed(string popupId)
    {
        const string Name = "TutorialMeta-PopupClosed";
        DevToDev.Add(Name, data => AddPopup(data, popupId));
        ToAppMetrica(Name, data =>
        {
            data["PopupId"] = popupId;
            // A group instead of exact seconds. During the tutorial, a popup shown at 100 and
            // closed at 104 was open for 4 seconds and gives "2-5".
            data["PopupTime"] = TutorialTimeHistory.GetTimeGroup(UIScreens.DialogMessageTutorial);
            AddProgress(data);
        });
    }

    /// <summary>
    /// Popup parameters for DevToDev; the AppMetrica events use AddProgress instead.
    /// </summary>
    private static void AddPopup(Dictionary<string, object?> data, string popupId)
    {
        data["PopupId"] = popupId;
        data["TimeSinceStartup"] = Clock.Real;
    }

    /// <summary>
    /// Level and battle count under the AppMetrica keys.
    /// </summary>
    private static void AddProgress(Dictionary<string, object?> data)
    {
        data["PlayerCurrentLevel"] = Account.Instance.AccountLevel;
        data["PlayerTotalBattleCount"] = Account.Instance.MatchesCount;
    }

    /// <summary>The player has requested the reward; the server has not responded yet.</summary>
    public static void QuestClicked(QuestId quest) =>
        ToAppMetrica(AnalyticsManager.TutorialMetaFormat(UIScreens.QuestScreen) + "ClaimReward", data =>
        {
            // Only the click is reported here; the rewards follow in QuestClaimed.
            data["QuestId"] = quest.value;
            data["PlayerTotalBattleCount"] = Account.Instance.MatchesCount;
        });

    public static void QuestClaimed(QuestId quest, KitItemsListData.Reward[] rewards, KitId kit)
    {
        DevToDev.AddRewardMetric("Quest", rewards, kit);
        // Only the main quest of a daily group counts as the daily chest. A group without a main
        // quest does not match.
        if (
            Account
                .Instance.GetQuestGroups()
                .Exists(group =>
                    group.period == QuestsPoolData.QuestPeriod.Daily && group.mainQuest?.id == quest
                )
        )
            AnalyticsManager.ChestReceivedForCompletedDailyMissions();
    }

    /// <summary>Reports the change of the player's league points and its causes.</summary>
    public static void MatchRewarded(
        MatchDoneEvent result,
        IEnumerable<(PatchData Badge, int Amount)> achievements
    )
    {
        // Both states come from the result, so the comparison does not depend on whether the
        // current account has been updated yet.
        Meta.Account before = result.previousAccount,
            after = result.account;
        DevToDev.Add("LeagueProgress", data =>
        {
            data["Level"] = Account.Instance.AccountLevel;
            data["BattleTotal"] = Account.Instance.MatchesCount;
            // The cast comes before the subtraction, which is therefore done in long. Falling from
            // 120 to 105 points gives -15.
            data["Delta"] = (long)after.leagueStarPoints - before.leagueStarPoints;
            data["AmountStart"] = (long)before.leagueStarPoints;
            data["LeagueStart"] = new SubLeagueId(before.currentSubLeague).GetName();
            data["LeagueFinish"] = new SubLeagueId(after.currentSubLeague).GetName();
            // If the match info is already gone, the three battle keys are left out, whereas
            // AddConditions would write empty values.
            if (ClientManager.Instance.GetMatchInfo() is { } match)
            {
                data["BattleIDTemp1"] = match.matchId;
                data["BattleIDHash"] = (double)FNVHashInline.CalculateFromString(match.matchId);
                data["BattleIDMs"] = (double)match.statMatchId;
            }
            data["TimeSinceStartup"] = Clock.Real;
        });
        DevToDev.AddMicroachievementsMetric(result, achievements);
    }
}

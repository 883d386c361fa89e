/*
 * Draws the tab that tests automatic shop offers. A click asks ShopNotificationsManager for a
 * one-time or a usual offer, which is kept in debugOffer and shown until the tester marks it as
 * skipped or watched. A second view replaces the tab while debugOfferConditions is set and lists
 * sample offers with the current result of their conditions. The remaining buttons change the
 * account or write the notification state to the log.
 */
using MetaDebug;
using Check = Game.ShopItemDataOffer.ValueCheckType;

namespace Game.UI2;

// Automatic offers: which one would be shown now, and why others would not.
public sealed partial class MainMenuDebugButtons
{
    /// <summary>Conditions whose results are easy to verify manually.</summary>
    private sealed class OfferConditionsTest
    {
        /// <summary>
        /// Filled by Prepare, and shown in the order in which the samples were added.
        /// </summary>
        public readonly List<(ShopItemDataOffer Offer, string Label)> tests = [];

        /// <summary>
        /// Call it once per instance, since every call appends the whole set again. The hero name
        /// is looked up here and stays in the labels afterwards.
        /// </summary>
        public void Prepare()
        {
            HeroId hero = new(51);
            string name = TextsManager.GetText(GameDataConfig.Instance.GetHero(hero)?.name ?? "");
            SubLeagueId iron = new(1);
            Add("(no conditions set)", new());
            Add("Player Level >= 3", new() { PlayerLevelLimit = Limit(3, Check.GreaterOrEqual) });
            Add("Player Level < 2", new() { PlayerLevelLimit = Limit(2, Check.LessThan) });
            Add($"{name} Locked", new() { HeroIsLocked = hero });
            Add($"{name} UnLocked", new() { HeroIsUnlocked = hero });
            // The one sample that sets two conditions on the same offer.
            Add(
                $"{name} UnLocked with 10 shards",
                new() { HeroIsUnlocked = hero, NumShardsOfUnlockedHero = Limit(10, Check.GreaterOrEqual) }
            );
            Add("Player League > Iron I", new() { PlayerSubLeagueGreaterThan = iron });
            Add("Player League < Iron I", new() { PlayerSubLeagueLessThan = iron });

            static ShopItemDataOffer.ValueLimit Limit(long value, Check check) =>
                new() { Value = value, ValueCheck = check };

            void Add(string label, ShopItemDataOffer offer)
            {
                // All samples share this id, so only the label tells them apart.
                offer.id = new(490);
                tests.Add((offer, label));
            }
        }
    }

    private readonly ActionButtonsContext offerConditionsTextCtx = new();
    /// <summary>
    /// The last offer fetched by one of the two Try buttons, or null when there was none or it has
    /// been dealt with.
    /// </summary>
    private ShopOfferConfig.Item? debugOffer;
    /// <summary>
    /// Selects the conditions view instead of the normal content of the tab.
    /// </summary>
    private bool debugOfferConditions;
    private OfferConditionsTest? offerConditionsTest;

    private void MetaDebugOfferNotifications(LinePrinter printer)
    {
        Account account = Account.Instance;
        // Until the tutorial is finished, the tab shows only this notice and the button that skips
        // it.
        if (!account.IsMetaTutorialFinished)
        {
            printer.Print("Meta tutorial is not finished!");
            if (printer.Button("Skip it!"))
                ExecDebugCmd("skip_tutorial_quests");
            return;
        }
        if (debugOfferConditions)
        {
            DrawOfferConditions(printer);
            return;
        }
        ShopNotificationsManager scheduler = ShopNotificationsManager.Instance;
        printer.Print(
            $"Money spent (USD): {account.MoneySpent}; money spent dynamic: {account.MoneySpentDynamic}"
        );
        // Time left until the update; it becomes negative once that moment has passed.
        TimeSpan next = account.NextShopNotificationsUpdateTime - Clock.Utc.UtcDateTime;
        printer.Print(
            $"Can show one-time offer: {ShopNotificationsManager.CanShowOneTimeOffer()}, next update in {FormatTime(next)}"
        );
        printer.Print(
            $"Time since last non-one-time notify shown: {FormatTime(ShopNotificationsManager.DebugGetTimeSinceLastNotifyShown())}"
        );
        if (printer.HalfButton1("Test Offer Conditions"))
        {
            // The samples are created on the first click and reused later. This has to happen
            // before the flag is set, because the conditions view relies on them being there.
            if (offerConditionsTest == null)
                (offerConditionsTest = new()).Prepare();
            debugOfferConditions = true;
        }
        // The switch belongs to the manager and not to this tab, so it stays on after the tab is
        // left.
        if (printer.HalfButton2($"Skip Checks: {ShopNotificationsManager.IgnoreOfferConditions}"))
            ShopNotificationsManager.IgnoreOfferConditions = !ShopNotificationsManager.IgnoreOfferConditions;
        if (printer.HalfButton1("Debug Show NewsCast"))
            GameUI.GetScreenByType<MainScreen>()?.DebugShowNewscast();
        if (printer.HalfButton2("Debug Show UTO"))
            GameUI.GetScreenByType<MainScreen>()?.DebugShowNewscastUTO();
        if (printer.HalfButton1("Print State"))
            PrintOfferState();
        // Replaces whatever offer was held before; a null result clears it and brings back the
        // notice that there is nothing to show.
        if (printer.HalfButton2("Try One-Time Offer"))
            debugOffer = scheduler.GetOneTimeOfferToShow();
        if (printer.HalfButton1("Try Usual Offer"))
            debugOffer = scheduler.GetUsualOfferToShow();
        printer.AddHeight(35);
        printer.StartToggleButtons(2);
        if (printer.ToggleActionButton("+ Exp +Battles"))
            MakeAccountGreat();
        if (printer.ToggleActionButton("Debug Info"))
            ShopNotificationsManager.DebugReportData();
        // Drawn last, so an offer fetched by a click above appears in the same pass.
        DrawDebugOffer(printer, scheduler);
    }

    private void DrawOfferConditions(LinePrinter printer)
    {
        printer.StartToggleButtons(offerConditionsTextCtx, 2);
        // The conditions are checked anew on every draw, so 1 (met) and 0 (not met) follow changes
        // to the account. The buttons serve only as text cells, and their clicks are ignored.
        foreach ((ShopItemDataOffer offer, string label) in offerConditionsTest!.tests)
            printer.ToggleSlimActionButton($"{label}: {(offer.CheckRequirements() ? 1 : 0)}");
        printer.FinishToggleButtons(true);
        if (printer.Button("Back"))
            debugOfferConditions = false;
    }

    private void DrawDebugOffer(LinePrinter printer, ShopNotificationsManager scheduler)
    {
        if (debugOffer is not { } offer)
        {
            printer.Print("(no offer to show, click some buttons)");
            return;
        }
        printer.Print($"Offer Shown! {offer.id.GetName()}");
        // Both results are stored before they are tested. Joining the two calls with || would
        // leave the second button undrawn in the pass where the first is clicked.
        bool isSkipped = printer.HalfButton1("Skip It"),
            isWatched = printer.HalfButton2("Set It Watched");
        if (!isSkipped && !isWatched)
            return;
        // For a usual offer both buttons do the same and report it as shown. A one-time offer is
        // either skipped or recorded as purchased, and these two calls do not take the offer as an
        // argument.
        if (!offer.isOneTimeOffer)
            scheduler.OnOfferNotificationShown(offer, null);
        else if (isSkipped)
            scheduler.SkipOneTimeOffer(null);
        else
            scheduler.OnOneTimeOfferPurchased(null);
        // Handled, so the tab returns to its empty state until another offer is requested.
        debugOffer = null;
    }

    private void MakeAccountGreat()
    {
        ShowDebugProcessing("Making account great again (+exp, +battles, all heroes, etc)");
        // Sends ten commands: three different ones and seven times the patches command. The medal
        // tab labels that one as 111 patches, which would make 777.
        ExecDebugCmdList(
            [
                "add_exp_10000",
                "unlock_all_heroes",
                "add_currency_500k",
                .. Enumerable.Repeat("debug_add_patches", 7),
            ],
            failed =>
            {
                // The callback gets null when the whole list went through, otherwise something
                // that describes the failure.
                if (failed == null)
                    CloseDebugProcessing("Done");
                else
                    CloseDebugProcessingWithError($"Failed: {failed}");
            }
        );
    }

    private static void PrintOfferState()
    {
        Logger.Log("--- state of notifications");
        foreach ((string key, string value) in ShopNotificationsManager.DebugGetData())
            Logger.Log($"{key} = {value}");
        // From here on the log covers the groups stored in the account, after the manager's own
        // data above.
        List<Account.ShopOfferNotificationsInfo> told = Account.Instance.ShopOfferNotifications;
        Logger.Log($"--- State of notifies in account ({told.Count})");
        foreach (Account.ShopOfferNotificationsInfo info in told)
        {
            // Counts per group. With 5 ids, one missing from the config and one refused by its
            // conditions, the totals are 3 that can be shown and 2 that cannot.
            int shown = 0;
            foreach (int id in info.itemIds)
            {
                string start = $" offer: {new ShopOfferId(id).GetName()} (id = {id})";
                ShopOfferConfig.Item? offer = ShopOfferConfig.Instance.GetItem(id);
                // An id may be stored in the account although the config no longer has an entry
                // for it, so this is tested before the offer is used.
                if (offer == null)
                    Logger.LogWarning($"{start} offer not found in config: {id}");
                else if (!ShopNotificationsManager.CanShowShopNotification(offer, false))
                    Logger.LogWarning($"{start} cannot show it: its kit or its conditions");
                else
                {
                    shown++;
                    Logger.Log($"{start} can show it!");
                }
            }
            Logger.Log(info.id);
            Logger.Log($" Num offers can be shown ({info.id}): {shown}");
            Logger.Log($" Num offers CANNOT be shown ({info.id}): {info.itemIds.Count - shown}");
        }
    }
}

/*
 * Shows the shop's items by category, claims the daily reward and checks how Shop.SlotData stores
 * values. MetaDebugShop redraws the list from ShopManager in each pass and leads to the special
 * offers panel through metaDebugMode. That panel prints debugOfferData, which TestSlotData fills
 * with its findings. SendShopState is separate and sends a fixed set of slots to the meta server.
 */
using MetaDebug;

namespace Game.UI2;

// Current offers of the shop, and tests of its slots.
public sealed partial class MainMenuDebugButtons
{
    private EShopCategory shopGroup = EShopCategory.DailyOffers;
    private string lastShopDebug = Unknown;
    /// <summary>
    /// Ordered, so that the findings are printed in the order in which they were first added.
    /// </summary>
    private readonly OrderedDictionary<string, string> debugOfferData = [];

    private void MetaDebugShop(LinePrinter printer)
    {
        printer.StartToggleButtons(5);
        printer.ToggleEnumButton("Sale", ref shopGroup, EShopCategory.Sale);
        printer.ToggleEnumButton("Daily Offer", ref shopGroup, EShopCategory.DailyOffers);
        printer.ToggleEnumButton("Chests", ref shopGroup, EShopCategory.Chests);
        printer.ToggleEnumButton("Hard", ref shopGroup, EShopCategory.Ionites);
        printer.ToggleEnumButton("Soft", ref shopGroup, EShopCategory.Gold);
        printer.Print("Last shop debug: " + lastShopDebug);
        if (printer.HalfButton1("Update Shop"))
            ShopManager.Instance.UpdateData();
        if (printer.HalfButton2("Debug Offers"))
            metaDebugMode = EMetaDebugMode.ShopSpecialOffers;
        // Runs after the category buttons, which change shopGroup by reference, so a press already
        // affects the list in the same pass.
        ShopManager.GetItemsOfCategory(shopGroup, out List<ShopItem> items);
        printer.Print(
            items.Count == 0
                ? $"No items in {shopGroup} category"
                : $"{items.Count} items in {shopGroup} category"
        );
        for (int i = 0; i < items.Count; i++)
        {
            ShopItem item = items[i];
            printer.Print(
                $"{i + 1}. {item.itemType}: {(item.currentKit is { } kit ? TextsManager.GetText(kit.name) : "(no kit id)")}"
            );
            // "X2" appears only while the bonus has not been purchased.
            if (item.hasBonus)
                printer.Print("+ bonus: " + (item.bonusNumPurchased == 0 ? "X2" : "?"));
            if (item.hasDiscount)
                printer.Print($"+ discount: {item.discountPercent} %");
            if (item.hasTimeout)
            {
                // Hours are the total and are not split into days: 2 days, 3 hours, 4 minutes and
                // 5 seconds are printed as "51h 4m 5s".
                TimeSpan left = item.timeoutEndTimeUtc - Clock.Utc.UtcDateTime;
                printer.Print(
                    $"+ limited offer! Ends in {(int)left.TotalHours}h {left.Minutes}m {left.Seconds}s"
                );
            }
            if (item.itemsList != null)
                printer.Print(
                    $"+ items in reward: {item.itemsList.resultCount}; can take it: {item.canTakeReward}"
                );
        }
        // The category is compared first, so the button is drawn only among the daily offers.
        if (shopGroup == EShopCategory.DailyOffers && printer.Button("Take daily reward"))
            TakeDailyReward();
    }

    private void TakeDailyReward()
    {
        // Set before the request, because either callback replaces it with the outcome.
        lastShopDebug = "Getting daily reward...";
        Account.Instance.ClaimDailyReward(
            rewards =>
            {
                // The answer arrives later, when the UIManager may no longer exist.
                UIManager.Instance.OrNull()?.HideDialogMessage();
                lastShopDebug = $"Daily reward claimed; num rewards: {rewards.Length}";
            },
            () => lastShopDebug = "Daily reward not claimed"
        );
    }

    private void MetaDebugShopSpecialOffers(LinePrinter printer)
    {
        if (debugOfferData.Count > 0)
        {
            printer.Print("Debug Offer Data:");
            foreach ((string key, string value) in debugOfferData)
                printer.ButtonWithTextAfterIt(key, 180, value);
            // Clears only after the loop above, since a dictionary must not be emptied while it is
            // being enumerated.
            if (printer.Button("Clear Debug Data"))
                debugOfferData.Clear();
        }
        if (printer.HalfButton1("Unit Test Slot Data"))
            TestSlotData();
        if (printer.HalfButton2("Add Fake Match!"))
            Account.Instance.DebugAddLocalMatchCount();
    }

    /// <summary>
    /// Writes one value of each kind, checks them in memory, then saves them and checks them again
    /// through a second SlotData. The second round shows whether the values survive storage and not
    /// just whether the first object remembers them.
    /// </summary>
    private void TestSlotData()
    {
        const string key = "dbg";
        Shop.SlotData slot = new();
        slot.Load(key);
        // Removes what an earlier run saved under the same key, so that old values cannot satisfy
        // the checks.
        slot.ClearData();
        slot.SetString("str1", "str1value");
        slot.SetInt("int1", 1);
        slot.SetLong("long1", 100500);
        slot.SetListOfInts("ints", [1, 2, 3]);
        debugOfferData.Clear();
        debugOfferData["Unit Test"] = "Of Shop.SlotData";
        int errors = 0;
        TestShopItemData(slot, ref errors, "before load");
        // Saves only values that were read back correctly; otherwise the second round is skipped
        // and the result shows the errors of the first.
        if (errors == 0)
        {
            debugOfferData["Unit Test Step"] = "No errors before load";
            slot.SaveChangesToStoredKeys();
            Shop.SlotData loaded = new();
            loaded.Load(key);
            TestShopItemData(loaded, ref errors, "after load");
        }
        debugOfferData["Result"] = $"{errors} errors!";
    }

    /// <summary>
    /// Expects exactly the values that TestSlotData has set, so both must change together. The keys
    /// str2, int2 and long2 are deliberately not set there: reading them has to return the default
    /// that is passed in.
    /// </summary>
    private void TestShopItemData(Shop.SlotData slot, ref int errors, string prefix)
    {
        const string value = "Error getting value",
            missing = "Error getting default value";
        // A local function cannot capture a ref parameter, so Expect counts here and the sum is
        // added to errors at the end.
        int count = 0;
        Expect("str1", slot.GetString("str1") == "str1value", value);
        Expect("str2", slot.GetString("str2", "default") == "default", missing);
        Expect("int1", slot.GetInt("int1") == 1, value);
        Expect("int2", slot.GetInt("int2", 3) == 3, missing);
        Expect("long1", slot.GetLong("long1") == 100500, value);
        Expect("long2", slot.GetLong("long2", 3) == 3, missing);
        List<int> ints = slot.GetListOfInts("ints");
        Expect("ints", ints.Count == 3, "Count is not 3");
        // Together with the count of 3, this means that each number occurs exactly once; their
        // order is not checked.
        Expect(
            "ints",
            ints.Contains(1) && ints.Contains(2) && ints.Contains(3),
            "Failed to get some elements!"
        );
        errors += count;

        void Expect(string key, bool isRight, string message)
        {
            if (isRight)
                return;
            count++;
            // Prefix and key are joined without a space, as in "before loadint1". Both checks of
            // "ints" share a key, so if both fail they count as two errors but leave one line,
            // with the later message.
            debugOfferData[prefix + key] = message;
        }
    }

    public void SendShopState()
    {
        const string state = """
            {
              "items": [
                { "id": "slot_id_1", "cfg": "data_slot_1" },
                { "id": "slot_id_2", "cfg": "data_slot_2a" },
                { "id": "slot_id_3", "cfg": "data_slot_3" }
              ]
            }
            """;
        // Base64 has no spaces, quotes or line breaks, so the JSON can follow the command name as
        // a single word.
        ExecDebugCmd("set_shop_data_" + ClientManager.CompressAndBase64(state));
    }
}

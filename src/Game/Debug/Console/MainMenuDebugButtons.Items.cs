/*
 * Draws two tabs of the debug panel, one for equipment and one for vanity items, and holds the
 * helpers that hand out items. Each tab method prints its rows and reacts to a button in the same
 * pass, so lists are built again from the account on every draw. Gifts travel as text commands
 * through ExecDebugCmd, with the item list packed into the command itself. Selling and wearing can
 * also go through the Account methods, which exercises the route that does not use debug commands.
 */
using MetaDebug;
using Item = Game.KitItemsListData.Item;

namespace Game.UI2;

// Grants arbitrary items, and changes the heroes' accessories.
public sealed partial class MainMenuDebugButtons
{
    private const int HighestEquipItem = 499;

    /// <summary>
    /// The vanity tab draws two button groups, and each one passes its own context to
    /// StartToggleButtons.
    /// </summary>
    private readonly ActionButtonsContext vanityItemsToGiveContext = new();
    private readonly ActionButtonsContext vanityItemsToGiveContext2 = new();

    /// <param name="handleLikeShopPurchase">The server handles the items like a purchase in the shop.</param>
    public void GiveCustomItems(List<Item> items, bool handleLikeShopPurchase, Action? success = null) =>
        ExecDebugCmd(
            (handleLikeShopPurchase ? "force_open_rewards_" : "open_rewards_") + DataExportShared.Pack(items),
            success
        );

    /// <summary>
    /// Minimum and maximum get the same value, so the amount is fixed and not a range.
    /// </summary>
    private static Item MakeItem(KitRewardType type, int value = 1) =>
        new()
        {
            type = type,
            minValue = value,
            maxValue = value,
        };

    /// <summary>
    /// The amount stays at the default of 1, and the config id selects which piece of equipment is
    /// given.
    /// </summary>
    private static Item MakeItem(EquipItemData equip)
    {
        Item item = MakeItem(KitRewardType.EquipItem);
        item.equipItemId = equip.id;
        return item;
    }

    /// <summary>
    /// Append(0) keeps Max from throwing when the config has no heroes; the result is then 0.
    /// </summary>
    private static int GetMaxHeroLevel() =>
        GameDataConfig.Instance.heroes.Select(hero => Account.Instance.GetHeroLevel(hero.id)).Append(0).Max();

    /// <summary>Adds random items.</summary>
    private void AddManyItems(int count)
    {
        // Works as a chain: the next command is sent from the success callback of the previous
        // one, so requests go out one at a time. A count of 50 leads to 50 commands, and a count
        // of 0 or less ends the chain.
        if (count > 0)
            ExecDebugCmd($"add_equip_item_{1 + RandomUtils.Next(HighestEquipItem)}", () =>
                AddManyItems(count - 1)
            );
    }

    private void MetaDebugEquipItems(LinePrinter printer)
    {
        EquipConfig config = EquipConfig.Instance;
        // The highest hero level that any configured item asks for, or 0 when the config is empty.
        int maxed = config.items.Select(item => item.minHeroLevel).Append(0).Max();
        int hero = GetMaxHeroLevel(),
            allowance = config.ItemCanBeGreaterThanMaxHeroBy;
        // With a best hero of level 10 and an allowance of 2, the second button below gives items
        // of level 12.
        printer.Print($"Expected max equip level = {hero} + {allowance}");
        int count = config.items.Count(item => item.minHeroLevel == maxed);
        if (printer.HalfButton1($"Give Maxed Equip (lvl {maxed}, N={count})"))
            GiveLevel(maxed);
        if (printer.HalfButton2($"Give Equip (lvl {hero + allowance})"))
            GiveLevel(hero + allowance);
        // Iterates over a copy, because a sale inside the loop may change the account's
        // collection.
        foreach (Account.EquipItem owned in Account.Instance.EquipItems.ToArray())
        {
            switch (
                printer.ButtonsWithTextAfterIt(
                    ["dbgsell", "sell"],
                    74,
                    $"{owned.id.GetName()} ({owned.id.value}) count = {owned.count}"
                )
            )
            {
                // Button results count from 1 in the order of the labels: 1 sells by debug
                // command, 2 through the account.
                case 1:
                    ExecDebugCmd($"sell_equip_item_{owned.id.value}");
                    break;
                case 2:
                    Sell(owned.id);
                    break;
            }
        }
        printer.Print("");
        printer.StartToggleButtons(8, 3);
        if (printer.ToggleActionButton("Sell item 3 w/API"))
            Sell(new(3));
        Command(printer, "+ Equip Item 1 (x5)", "add_equip_item_201");
        Command(printer, "+ Equip Item 2 (x5)", "add_equip_item_2");
        Command(printer, "+ Equip Item 3 (x5)", "add_equip_item_3");
        if (printer.ToggleActionButton("+ Get 50 Random Items"))
            AddManyItems(50);
        Command(printer, "Set Item 1 to Hero 52", "set_equip_item_1_0_52");
        Command(printer, "Set Item 2 to Hero 52", "set_equip_item_2_0_52");
        // Item number 0 in this command empties the hero's slot instead of filling it.
        Command(printer, "Drop item from Hero 52", "set_equip_item_0_0_52");

        // Matches the level exactly, so level 12 leaves out items that need level 11. Each match
        // is given once, and without a match the packed list is empty.
        void GiveLevel(int level) =>
            GiveCustomItems(
                [.. config.items.Where(item => item.minHeroLevel == level).Select(MakeItem)],
                false
            );

        // The price comes from the config entry, so an id that the config does not know sells
        // nothing.
        void Sell(EquipItemId id)
        {
            if (config.GetItem(id) is { } item)
                Account.Instance.SellEquipItems(id, item.softSellPrice, null, null);
        }
    }

    private void MetaDebugVanityItems(LinePrinter printer)
    {
        Account account = Account.Instance;
        // Only unlocked items count as owned; the others remain in the group of items to give.
        HashSet<VanityItemId> owned =
        [
            .. account.GetVanityItems().Where(item => item.isUnlocked).Select(item => item.id),
        ];
        printer.StartToggleButtons(vanityItemsToGiveContext, 5);
        foreach (VanityItemData item in VanityItemsConfig.Instance.items)
            if (!owned.Contains(item.id))
                Command(printer, "Give " + item.id.GetName(), $"add_vanity_item_{item.id.value}");
        printer.FinishToggleButtons(false);
        // The hat buttons need an unlocked item and a hero to put it on. The hero is taken from
        // the first preset, and without presets the tab ends here.
        if (owned.Count == 0 || account.Presets is not [{ heroId: var hero }, ..])
            return;
        string? name = hero.GetName();
        printer.Print($"Use some hats on {name}");
        printer.Print($"Current hat: {account.GetHeroVanity_Hat(hero).GetName()}");
        printer.StartToggleButtons(vanityItemsToGiveContext2, 5);
        foreach (VanityItemData item in VanityItemsConfig.Instance.items)
            if (owned.Contains(item.id) && printer.ToggleActionButton("Set " + item.id.GetName()))
                Wear(item.id, $"Setting hat for {name}");
        // The default id stands for no hat, so taking one off uses the same call as putting one
        // on.
        if (printer.ToggleActionButton("Set <none>"))
            Wear(default, $"Taking off hat for {name}");
        printer.FinishToggleButtons(false);

        // The processing message stays up until one of the two callbacks replaces it with the
        // outcome.
        void Wear(VanityItemId hat, string text)
        {
            ShowDebugProcessing(text);
            account.SetHeroVanity(
                hero,
                hat,
                () => CloseDebugProcessing("OK!"),
                result => CloseDebugProcessingWithError($"Failed: {result}")
            );
        }
    }
}

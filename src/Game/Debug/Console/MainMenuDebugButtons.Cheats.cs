/*
 * Draws a second page of cheats and does the work of those that need more than a command. Buttons
 * send a command through Command, close the menu and open another tool, or switch the page.
 * ChooseAccount changes a file and quits, while UnlockVideoAd changes shop data and covers the
 * panel until the save reports back.
 */
using MetaDebug;

namespace Game.UI2;

// The account used on this device, further cheats, and other tools.
public sealed partial class MainMenuDebugButtons
{
    private const int MatchesToPlay = 10;

    private readonly ActionButtonsContext cheatsContext2 = new();

    private void MetaCheatsV2(LinePrinter printer)
    {
        printer.StartToggleButtons(4);
        if (printer.ToggleActionButton("No Dbg Account"))
            ChooseAccount(null);
        for (int i = 1; i <= 3; i++)
            if (printer.ToggleActionButton($"Dbg Account {i}"))
                ChooseAccount(i.ToString());
        printer.Print("--- META CHEATS:");
        printer.StartToggleButtons(cheatsContext2, 5);
        if (printer.ToggleActionButton("Unlock Video Ad"))
            UnlockVideoAd();
        Command(printer, "+ 1000 chests [all]", "add_chests_1000");
        Command(printer, "+ 1000 exp", "add_exp_1000");
        PlayerProgressionConfig progression = PlayerProgressionConfig.Instance;
        // The command takes an amount to add, so the button sends the difference: if the top level
        // needs 12000 and the account has 4500, it sends add_exp_7500. Worked out anew on each
        // draw, so the button follows the account.
        int missing = progression.GetExperience(progression.MaxPlayerLevel) - Account.Instance.Experience;
        Command(printer, $"Set Level {progression.MaxPlayerLevel}", $"add_exp_{missing}");
        Command(printer, "Set Rating 1000", "set_rating_1000");
        Command(printer, "Set Rating 500", "set_rating_500");
        Command(printer, "Set Rating 1", "set_rating_1");
        if (printer.ToggleActionButton("Test chests [all]"))
            new DebugChests().ChestsTest();
        if (printer.ToggleActionButton("AutoPlay Matches"))
        {
            CloseMenu();
            DebugAutoMatchPlayer.Instance.PlayMatches(MatchesToPlay);
        }
        Command(printer, "Drop premium", "set_premium_minutes_0");
        if (printer.ToggleActionButton("! Test Meta"))
        {
            CloseMenu();
            MetaTest.Instance.Show();
        }
        if (printer.ToggleActionButton("! Dev Match"))
        {
            CloseMenu();
            DevMatchMaking.Instance.Show();
        }
        if (printer.ToggleActionButton("Watch Saved Results"))
            metaDebugMode = EMetaDebugMode.WatchMatchResults;
        Command(printer, "[Shop] Daily Offer", "next_daily_offer");
        Command(printer, "[Shop] Display Offer", "next_display_offer");
        Command(printer, "[Shop] Daily Offer 1m", "next_daily_offer_1m");
        Command(printer, "[Shop] Display Offer 1m", "next_display_offer_1m");
        Command(printer, "-Lock until Y3000-", "set_future_game_version");
        Command(printer, "Test account updates", "debug_account_updates");
        printer.FinishToggleButtons(false);
    }

    /// <summary>Takes effect at the next start.</summary>
    private static void ChooseAccount(string? number)
    {
        string path = Meta.ServerConnection.BotIdFile;
        // Without a file no debug account is chosen. Deleting a file that doesn't exist does
        // nothing, so this choice can be repeated.
        if (number == null)
            File.Delete(path);
        else
            File.WriteAllText(path, number);
        App.Quit();
    }

    private void UnlockVideoAd()
    {
        Shop.SlotData slot = ShopManager.GetVideoAdSlotData();
        slot.SetInt("cooldownTimestamp", ShopManager.UnixTimeNow());
        slot.SaveChanges();
        // Shown before the save starts, because closing applies only to the overlay open at that
        // moment; one opened after the callback would stay.
        ShowDebugProcessing("Saving changes...");
        // Both outcomes have to close the overlay, or the panel would remain covered.
        ShopManager.Instance.SaveShopDataChanges(
            () => CloseDebugProcessing("Done"),
            () => CloseDebugProcessing("Failed to save changes")
        );
    }
}

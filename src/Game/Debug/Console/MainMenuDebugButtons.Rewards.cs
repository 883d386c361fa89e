/*
 * Draws the rewards panel and counts the outcome of an optional check on opened kits.
 * MetaDebugRewards turns the text boxes and buttons into debug commands, a single TestKit request,
 * or a run of many openings or purchases. PrepareRun has to clear the shared counters before such
 * a run starts. SetRewardTest chooses the check, and SpecialRewardTest applies it to one array of
 * rewards per call and returns the running count as text.
 */
using System.Globalization;
using Game.Meta;
using MetaDebug;
using Item = Game.KitItemsListData.Item;
using Reward = Game.KitItemsListData.Reward;

namespace Game.UI2;

// Simulates opening kits without granting the rewards.
public sealed partial class MainMenuDebugButtons
{
    public delegate bool RewardsTest(Reward[] rewards);

    private string kitItemListId = "";
    private string kitId = "";

    /// <summary>Checks the rewards of each kit in a run.</summary>
    private RewardsTest? SelectedRewardsTest;
    private string SelectedRewardsTestString = "None";

    /// <summary>Counts failed checks if true, otherwise passed ones.</summary>
    private bool SelectedRewardsTestCountErrors = true;
    /// <summary>
    /// Counts passed checks instead when SelectedRewardsTestCountErrors is false.
    /// </summary>
    private int NumRewardTestErrors;

    private void MetaDebugRewards(LinePrinter printer)
    {
        printer.Print("As a result of commands here, there will be short");
        printer.Print("log in client console and extended log in meta server.");
        printer.Print("");
        printer.Print("No actual rewards will be given to player.");
        printer.Print("");
        printer.Print("Kit Item List Id: ");
        kitItemListId = printer.TextBox(kitItemListId);
        if (printer.Button("Open Items List"))
            ExecDebugCmd("open_items_list_" + kitItemListId);
        printer.Print("Kit Id: ");
        kitId = printer.TextBox(kitId);
        // Only a number that fits a ushort gives a kit: "12" does, while an empty box, "abc" or
        // "70000" leave null. The buttons that need a kit are drawn even then, because the button
        // call stands before the null check, but pressing them does nothing.
        KitId? kit = ushort.TryParse(kitId, CultureInfo.InvariantCulture, out ushort id) ? new(id) : null;
        if (printer.HalfButton1("Open Kit w/rewards") && kit != null)
            TestKit(kit.Value, "Opening kit");
        HeroId hero = new(59);
        if (printer.HalfButton2($"+ 100 shards to {hero.GetName()}"))
        {
            Item shards = MakeItem(KitRewardType.HeroShards, 100);
            shards.heroId = hero;
            GiveCustomItems([shards], false);
        }
        // Sends the text as typed, without the parsing above.
        if (printer.HalfButton1("Open Kit"))
            ExecDebugCmd("open_kit_" + kitId);
        // Passes the default KitId, so the content of the text box does not matter here.
        if (printer.HalfButton2("Test Multi-Kit opening"))
            TestKit(default, "Calling TestKit to open kit list set by DebugConfig");
        if (printer.HalfButton1("Open Kit x1000") && kit != null)
        {
            PrepareRun(1000);
            RunMultiOpenKit(kit.Value);
        }
        if (printer.HalfButton2("Buy Kit x100 (soft)") && kit != null)
        {
            PrepareRun(100);
            RunMultiPurchaseKit(kit.Value);
        }
        if (iterativeKitOpeningResult.Length > 0)
            printer.Print(iterativeKitOpeningResult);
        printer.Print($"Reward Test for open kit: [{SelectedRewardsTestString}]");
        if (printer.HalfButton1("Kit Test: None"))
            SetRewardTest(null, "None", true);
        // Counts passes, so the number shown is how many checked openings held shards of such a
        // hero. An opening without rewards does not pass.
        if (printer.HalfButton2("Kit Test: Roadmap Heroes"))
            SetRewardTest(KitTest_LevelUp_Heroes, "LevelUp hero cards", true);
        printer.Print("");
    }

    private void PrepareRun(int count)
    {
        numKitsLeftToOpen = count;
        // SpecialRewardTest keeps adding to NumRewardTestErrors from call to call, so without this
        // reset a second run would continue the count of the first.
        numErrors = numEmptyRewards = NumRewardTestErrors = 0;
        lastSpecialResult = "";
    }

    private void TestKit(KitId kit, string text)
    {
        // Both callbacks below close this message again, the first one even when the answer is
        // empty.
        ShowDebugProcessing(text);
        ServerConnection.Ask(
            new TestKitRequest { kitId = kit },
            answer =>
            {
                CloseDebugProcessing($"Ok, there are {answer.rewards.Length} rewards");
                Logger.Log($"Client Rewards ({answer.rewards.Length}):");
                // With no rewards, neither the raw list is logged nor the loot screen opened.
                if (answer.rewards.Length == 0)
                    return;
                foreach (Reward reward in answer.rewards)
                    Logger.Log(reward.type);
                Logger.Log("Raw Rewards (unmerged):");
                foreach (Reward reward in answer.rewardsRaw)
                    Logger.Log(reward.type);
                LootboxOpenScreen.ShowRewards(answer.rewards, default(KitId));
            },
            () => CloseDebugProcessingWithError("Some error occurred. Sorry.")
        );
    }

    public void SetRewardTest(RewardsTest? test, string name, bool countPassesInsteadOfErrors)
    {
        // The old count belongs to the previous test and would be shown under the new name.
        NumRewardTestErrors = 0;
        SelectedRewardsTest = test;
        SelectedRewardsTestString = name;
        // The field has the opposite sense of the parameter: passing true stores false.
        SelectedRewardsTestCountErrors = !countPassesInsteadOfErrors;
    }

    public string SpecialRewardTest(Reward[] rewards)
    {
        if (SelectedRewardsTest == null)
            return "";
        // One comparison serves both ways of counting. If errors are counted, the field is true
        // and a result of false differs from it; if passes are counted, the field is false and a
        // result of true differs.
        if (SelectedRewardsTest(rewards) != SelectedRewardsTestCountErrors)
            NumRewardTestErrors++;
        string unit = SelectedRewardsTestCountErrors ? " errors" : "";
        return $"; {SelectedRewardsTestString}: {NumRewardTestErrors}{unit}";
    }

    /// <summary>True if the rewards include shards of a hero that is unlocked by player level.</summary>
    public static bool KitTest_LevelUp_Heroes(Reward[]? rewards) =>
        rewards != null
        && Array.Exists(rewards, reward =>
            reward.type == KitRewardType.HeroShards
            && PlayerProgressionConfig.Instance.HeroesGivenByLevelUp.Contains(reward.heroId)
        );
}

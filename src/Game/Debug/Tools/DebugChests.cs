/*
 * Empties the account's chests through a chain of callbacks and writes the tally as an HTML
 * report. ChestsTest claims one chest of the first rarity that has any; on success the rewards are
 * tallied and ChestsTest runs again, so only one claim is pending at a time. When no chests are
 * left, or a claim fails, ChestsFinish writes the page. The tallies live in ChestsList as long as
 * the instance does, so a second run on it adds to the first.
 */
using Reward = Game.KitItemsListData.Reward;

namespace Game.UI2;

/// <summary>Opens every chest of the account and logs the rewards.</summary>
public sealed class DebugChests
{
    private sealed class ChestItems
    {
        public int Count;
        public long Value;

        /// <summary>The first reward of this type.</summary>
        public Reward Reward;
    }

    private sealed class Chest
    {
        public int Count;
        public int RewardsCount;
        public ItemRarity Rarity;
        public readonly List<ChestItems> Items = [];
    }

    /// <summary>
    /// Starts with one empty tally per rarity key, so a rarity of which no chest gets opened still
    /// has a table in the report.
    /// </summary>
    private readonly List<Chest> ChestsList =
    [
        .. Account.Instance.ChestsByRarity.Keys.Select(rarity => new Chest { Rarity = rarity }),
    ];

    public static string ReportPath => Path.Combine(Files.Developer, "DebugChest.html");

    /// <summary>Opens the chests one after another.</summary>
    public void ChestsTest()
    {
        // The counts are read afresh on each call, and the return after one claim leaves the next
        // step to the success callback. The chain ends once no count is above zero.
        foreach ((ItemRarity rarity, int count) in Account.Instance.ChestsByRarity)
        {
            if (count <= 0)
                continue;
            ChestsRewards(rarity);
            return;
        }
        ChestsFinish();
    }

    private void ChestsRewards(ItemRarity rarity)
    {
        // Both callbacks use this same reference, so the message is hidden on the manager that
        // showed it. Without a manager the claim still runs, just without a message.
        UIManager? screens = UIManager.Instance.OrNull();
        screens?.ShowPerformingOperationMessage();
        Account.Instance.ClaimChestReward(
            rarity,
            rewards =>
            {
                screens?.HideDialogMessage();
                ChestGetReward(rarity, rewards);
                ChestsTest();
            },
            result =>
            {
                screens?.HideDialogMessage();
                Logger.LogError(
                    "CHEST REWARD FAILURE, REASON" + (result == null ? " UNKNOWN" : $": {result}")
                );
                // Logs the chests opened so far.
                ChestsFinish();
            }
        );
    }

    internal void ChestGetReward(ItemRarity rarity, Reward[] rewards)
    {
        Chest? chest = ChestsList.Find(tally => tally.Rarity == rarity);
        // Covers a rarity that was not among the account's keys when the list was built.
        if (chest == null)
            ChestsList.Add(chest = new() { Rarity = rarity });
        foreach (Reward reward in rewards)
        {
            // The hero id is part of the key, so shards of two heroes get separate rows. Two
            // rewards of 10 and 15 shards for one hero share a row with Count 2 and Value 25.
            ChestItems? row = chest.Items.Find(item =>
                item.Reward.type == reward.type && item.Reward.heroId == reward.heroId
            );
            if (row == null)
                chest.Items.Add(row = new() { Reward = reward });
            row.Value += reward.value;
            row.Count++;
        }
        chest.RewardsCount += rewards.Length;
        chest.Count++;
    }

    internal void ChestsFinish()
    {
        HtmlCreator page = new();
        foreach (Chest chest in ChestsList)
        {
            page.AddTable()
                .AddTableHead()
                .AddTableHeadField(chest.Rarity.ToString())
                .AddTableHeadField($"Chests {chest.Count}")
                .AddTableHeadField($"Rewards {chest.RewardsCount}")
                .CloseTableHead();
            foreach (ChestItems row in chest.Items)
            {
                string hero =
                    row.Reward.type == KitRewardType.HeroShards ? $"({row.Reward.heroId.GetName()})" : "";
                page.AddTableBody()
                    .AddTableBodyField($"{row.Reward.type}{hero}")
                    .AddTableBodyField($"Count: {row.Count}")
                    .AddTableBodyField($"Value: {row.Value}")
                    .CloseTableBody();
            }
            page.CloseTable();
        }
        File.WriteAllText(ReportPath, page.GetHtmlText());
        Logger.LogError("[CHESTS TEST END]");
    }
}

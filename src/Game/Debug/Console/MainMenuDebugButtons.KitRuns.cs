/*
 * Runs long series of kit openings or purchases as asynchronous chains, in which each answer
 * starts the next step. Both chains share the remaining count, the error and empty counters and
 * the status text, so only one should run at a time. Every step checks the remaining count first,
 * which means that setting it to 0 ends a chain. A separate method claims a single chest reward
 * and logs the outcome.
 */
using Game.Meta;
using Reward = Game.KitItemsListData.Reward;

namespace Game.UI2;

// Opens or buys the same kit many times and evaluates the rewards.
public sealed partial class MainMenuDebugButtons
{
    private string iterativeKitOpeningResult = "";
    private int numKitsLeftToOpen = 100;
    private int numErrors;
    private int numEmptyRewards;

    /// <summary>Result of the selected test for the last kit.</summary>
    private string lastSpecialResult = "";

    /// <summary>
    /// The special result follows the last counter directly, so it has to bring its own separator.
    /// </summary>
    private string DescribeRun(string what) =>
        $"{what}.. {numKitsLeftToOpen} left; num errors: {numErrors}, # empty rewards: {numEmptyRewards}{lastSpecialResult}";

    private void Count(Reward[]? rewards)
    {
        // A null array and an empty one both count as an empty reward.
        if (rewards is not { Length: > 0 })
            numEmptyRewards++;
        lastSpecialResult = SpecialRewardTest(rewards ?? []);
    }

    public void RunMultiOpenKit(KitId kitId)
    {
        // The text is written before the count is checked, so the last call still reports 0 left
        // with the final counters.
        iterativeKitOpeningResult = DescribeRun("Opening");
        if (numKitsLeftToOpen < 1)
            return;
        // Counted down before the request, so a failed request uses up an attempt: 100 means 100
        // requests, not 100 successes.
        numKitsLeftToOpen--;
        ServerConnection.Ask(
            new TestKitRequest { kitId = kitId },
            answer =>
            {
                Count(answer.rewards);
                RunMultiOpenKit(kitId);
            },
            () =>
            {
                numErrors++;
                // Deferred to the next frame, to avoid deep recursion if requests fail immediately.
                App.Post(() => RunMultiOpenKit(kitId));
            }
        );
    }

    public void RunMultiPurchaseKit(KitId kitId)
    {
        iterativeKitOpeningResult = DescribeRun("Purchasing");
        if (numKitsLeftToOpen < 1 || KitsConfig.Instance.GetKit(kitId) is not { } kit)
            return;
        Account account = Account.Instance;
        int price = kit.GetActualVirtualPrice();
        // Kept for the callback below, which compares against it to see whether the top-up
        // arrived.
        long balance = account.SoftCurrency;
        if (balance < price)
        {
            ExecDebugCmdMulti("add_currency_50k", 10, _ =>
            {
                // Continues only if the balance grew, otherwise a top-up without effect would
                // repeat forever. A balance that grew but is still below the price leads to
                // another top-up, and none of them lowers the remaining count.
                if (account.SoftCurrency > balance)
                    RunMultiPurchaseKit(kitId);
                else
                    Stop("no currency received");
            });
            return;
        }
        numKitsLeftToOpen--;
        account.BuyKitForVirtual(
            kitId,
            kit.type,
            price,
            rewards =>
            {
                Count(rewards);
                RunMultiPurchaseKit(kitId);
            },
            result => Stop($"{result}")
        );

        // Unlike the opening chain, a purchase failure ends the run. The text is built before the
        // count is cleared, so it still shows how many kits were left.
        void Stop(string reason)
        {
            iterativeKitOpeningResult = $"Stopped at error: {reason}, num left to open: {numKitsLeftToOpen}";
            numKitsLeftToOpen = 0;
        }
    }

    public static void TryClaimChestReward(ItemRarity rarity)
    {
        // Without a UI manager the claim is still sent, only the waiting message is left out.
        UIManager? screens = UIManager.Instance.OrNull();
        screens?.ShowPerformingOperationMessage();
        Account.Instance.ClaimChestReward(
            rarity,
            rewards =>
            {
                screens?.HideDialogMessage();
                Logger.LogError($"CHEST REWARD SUCCESS; NUM REWARDS: {rewards.Length}");
            },
            result =>
            {
                screens?.HideDialogMessage();
                Logger.LogError(
                    "CHEST REWARD FAILURE, REASON" + (result == null ? " UNKNOWN" : $": {result}")
                );
            }
        );
    }
}

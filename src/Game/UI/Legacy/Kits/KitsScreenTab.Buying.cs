/*
 * Handles paying for a kit and claiming the periodic reward, both of which end in the kit opening
 * screen. TryToBuyKit checks the connection, the currency and the balance, then asks the player,
 * and its local function Buy sends the request. HandleBuyResult turns a failed request into a
 * message. OnPeriodicRewardClick checks the timer and the connection, then reaches
 * ClaimPeriodicReward directly or through a dialog. The methods are static and keep their state in
 * the closures, the account and the kit.
 */
using Game.Meta;

namespace Game.UI;

// Purchase of a kit.
public sealed partial class KitsScreenTab
{
    /// <summary>Asks for confirmation, then buys the kit.</summary>
    /// <param name="itemColor">Colour of the kit's name in the question.</param>
    /// <param name="isOffer">True if the kit was offered to the player, false if bought in the shop.</param>
    public static void TryToBuyKit(KitData data, Color itemColor, bool isOffer, Action? bought = null)
    {
        // Captured by Buy, so the question, the waiting message and the opening screen go through
        // the same manager.
        UIManager screens = UIManager.Instance;
        if (!ServerConnection.CanAsk(loggedIn: true, online: true))
        {
            screens.ShowConnectToChangeAccountMessage();
            return;
        }
        // A kit that isn't sold for in-game currency ends here without a message.
        if (GetPurse(data.type) is not var (currency, owned))
            return;
        // Read once, so that the balance check, the question and the request use the same price
        // even if the kit's price changes while the dialog is open.
        int price = data.GetActualVirtualPrice();
        // A balance equal to the price is enough: 100 owned covers a price of 100, while 99 leads
        // to the message.
        if (owned < price)
        {
            screens.NotEnoughCurrencyToBuy(data.name, currency, false);
            return;
        }
        // Nothing is sent until the player confirms, when the dialog calls Buy. The text is put in
        // upper case after the name and price are inserted, so they change too.
        screens.ShowDialogMessage(
            TextsManager
                .GetTextFormat(
                    "dialog_message_buy_for_currency_popup",
                    TextsManager.GetText(data.name),
                    UIConfig.FormatCurrency(price, currency),
                    UIConfig.GetHexColor(itemColor)
                )
                .ToUpperInvariant(),
            Buy,
            cancelCallback: null
        );

        // Shows a waiting message until the answer comes. Success hides it, tells the caller
        // through bought, and then opens the kit with the rewards received. Failure goes to
        // HandleBuyResult, and bought isn't called.
        void Buy()
        {
            screens.ShowPerformingOperationMessage();
            Account.Instance.BuyKitForVirtual(
                data.id,
                data.type,
                price,
                rewards =>
                {
                    screens.HideDialogMessage();
                    bought?.Invoke();
                    screens.ActivateKitOpeningScreen(data, rewards, null);
                },
                result => HandleBuyResult(data, result),
                data.isRecommendation
            );
        }
    }

    /// <summary>Returns null for kits that aren't sold for in-game currency.</summary>
    private static (PriceType Currency, long Owned)? GetPurse(KitData.Type type) =>
        type switch
        {
            KitData.Type.Soft => (PriceType.Soft, Account.Instance.SoftCurrency),
            KitData.Type.Hard => (PriceType.Hard, Account.Instance.HardCurrency),
            KitData.Type.Event => (PriceType.Event, Account.Instance.EventCurrency),
            _ => null,
        };

    /// <param name="buyResult">Null if there was no response.</param>
    public static void HandleBuyResult(KitData data, BuyResultType? buyResult)
    {
        // A missing result is logged as an empty text, since null adds nothing to the string.
        Logger.Log($"Kit buy result: {buyResult}");
        // Without a response the kit loses its recommendation mark, which Buy passes along with
        // the request.
        if (buyResult == null)
            data.isRecommendation = false;
        // A level that is too low gets its own message naming the required level. Null differs
        // from Success, so a missing response ends up in ShowFailure as well.
        if (buyResult == BuyResultType.NotEnoughPlayerLevel)
            CardPurchase.ShowLevelRequired(data.name, data.minPlayerLevel);
        else if (buyResult != BuyResultType.Success)
            CardPurchase.ShowFailure(buyResult, data.name, false);
    }

    /// <summary>
    /// The order of the checks matters: a reward that isn't ready shows the remaining time even
    /// without a connection. A ready one needs the connection, and then a custom reward is claimed
    /// at once, while an ordinary one is claimed from its dialog.
    /// </summary>
    private static void OnPeriodicRewardClick()
    {
        UIManager screens = UIManager.Instance;
        PlayerProgressionConfig progress = PlayerProgressionConfig.Instance;
        PeriodicRewardTimer.PeriodicRewardState state = PeriodicRewardTimer.UpdateTimer();
        if (!state.isReady)
            screens.ShowDialogMessage(
                TextsManager.GetTextFormat(
                    "periodic_reward_not_ready",
                    UIConfig.FormatSoftCurrency(progress.GetNextPeriodicReward(Account.Instance)),
                    state.timerValue
                )
            );
        else if (!ServerConnection.CanAsk())
            screens.ShowConnectToChangeAccountMessage();
        else if (progress.IsCustomPeriodicReward(Account.Instance))
            ClaimPeriodicReward();
        else
            screens.ShowClaimPeriodicRewardDialogMessage(ClaimPeriodicReward);
    }

    /// <summary>
    /// Reached with or without the claim dialog, and it asks for that dialog to be hidden in both
    /// cases before showing the waiting message.
    /// </summary>
    private static void ClaimPeriodicReward()
    {
        UIManager screens = UIManager.Instance;
        PlayerProgressionConfig progress = PlayerProgressionConfig.Instance;
        screens.HideClaimPeriodicRewardDialogMessage();
        screens.ShowPerformingOperationMessage();
        // Read it first: claiming advances the account to the next reward.
        int amount = progress.GetNextPeriodicReward(Account.Instance);
        // The success callback receives no rewards, so the one shown and reported to analytics is
        // built from the amount read above.
        Account.Instance.ClaimPeriodicReward(
            () =>
            {
                screens.HideDialogMessage();
                KitItemsListData.Reward[] rewards =
                [
                    new() { type = KitRewardType.SoftCurrency, value = amount },
                ];
                screens.ActivateKitOpeningScreen(
                    KitsConfig.Instance.GetKit(progress.PeriodicReward.visualKitId),
                    rewards,
                    null
                );
                AnalyticsManager.Instance.ClaimPeriodicReward(rewards);
            },
            screens.ShowDisconnectMessage
        );
    }
}

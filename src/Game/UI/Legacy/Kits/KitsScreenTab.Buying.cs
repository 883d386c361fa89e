using Game.Meta;

namespace Game.UI;

// What a click on a kit leads to.
public sealed partial class KitsScreenTab
{
    private static bool IsAuthed => ServerConnection.Instance.OrNull() is { IsAuthed: true };

    /// <summary>Asks whether to buy a kit, and buys it.</summary>
    /// <param name="itemColor">Of its name in the question.</param>
    /// <param name="isOffer">It was offered, not looked for.</param>
    public static void TryToBuyKit(KitData data, Color itemColor, bool isOffer, Action? bought = null)
    {
        UIManager screens = UIManager.Instance;
        if (LaunchParams.Offline || !IsAuthed)
        {
            screens.ShowConnectToChangeAccountMessage();
            return;
        }
        if (GetPurse(data.type) is not var (currency, owned))
            return;
        int price = data.GetActualVirtualPrice();
        if (owned < price)
        {
            screens.NotEnoughCurrencyToBuy(data.name, currency, false);
            return;
        }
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

    /// <summary>None for a kit that the game's own money doesn't buy.</summary>
    private static (PriceType Currency, long Owned)? GetPurse(KitData.Type type) =>
        type switch
        {
            KitData.Type.Soft => (PriceType.Soft, Account.Instance.SoftCurrency),
            KitData.Type.Hard => (PriceType.Hard, Account.Instance.HardCurrency),
            KitData.Type.Event => (PriceType.Event, Account.Instance.EventCurrency),
            _ => null,
        };

    /// <param name="buyResult">None if nobody answered.</param>
    public static void HandleBuyResult(KitData data, BuyResultType? buyResult)
    {
        Logger.Log($"Kit buy result: {buyResult}");
        if (buyResult == null)
            data.isRecommendation = false;
        if (buyResult == BuyResultType.NotEnoughPlayerLevel)
            CardPurchase.TellLevelIsMissing(data.name, data.minPlayerLevel);
        else if (buyResult != BuyResultType.Success)
            CardPurchase.TellFailure(buyResult, data.name, false);
    }

    private static void OnPeriodicRewardClick()
    {
        UIManager screens = UIManager.Instance;
        PlayerProgressionConfig progress = PlayerProgressionConfig.Instance;
        var state = PeriodicRewardTimer.UpdateTimer();
        if (!state.isReady)
            screens.ShowDialogMessage(
                TextsManager.GetTextFormat(
                    "periodic_reward_not_ready",
                    UIConfig.FormatSoftCurrency(progress.GetNextPeriodicReward(Account.Instance)),
                    state.timerValue
                )
            );
        else if (!LaunchParams.Offline && ServerConnection.Instance.OrNull() is not { IsUseless: false })
            screens.ShowConnectToChangeAccountMessage();
        else if (progress.IsCustomPeriodicReward(Account.Instance))
            ClaimPeriodicReward();
        else
            screens.ShowClaimPeriodicRewardDialogMessage(ClaimPeriodicReward);
    }

    private static void ClaimPeriodicReward()
    {
        UIManager screens = UIManager.Instance;
        PlayerProgressionConfig progress = PlayerProgressionConfig.Instance;
        screens.HideClaimPeriodicRewardDialogMessage();
        screens.ShowPerformingOperationMessage();
        // The claim moves the account on to the next one.
        int amount = progress.GetNextPeriodicReward(Account.Instance);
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

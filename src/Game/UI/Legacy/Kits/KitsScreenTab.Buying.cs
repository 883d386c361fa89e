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
        Account account = Account.Instance;
        PriceType currency;
        long owned;
        switch (data.type)
        {
            case KitData.Type.Soft:
                (currency, owned) = (PriceType.Soft, account.SoftCurrency);
                break;
            case KitData.Type.Hard:
                (currency, owned) = (PriceType.Hard, account.HardCurrency);
                break;
            case KitData.Type.Event:
                (currency, owned) = (PriceType.Event, account.EventCurrency);
                break;
            default:
                return;
        }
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
            account.BuyKitForVirtual(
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

    /// <param name="buyResult">None if nobody answered.</param>
    public static void HandleBuyResult(KitData data, BuyResultType? buyResult)
    {
        UIManager screens = UIManager.Instance;
        Logger.Log($"Kit buy result: {buyResult}");
        switch (buyResult)
        {
            case null:
                data.isRecommendation = false;
                screens.ShowDisconnectMessage();
                break;
            case BuyResultType.Success:
                break;
            case BuyResultType.PriceChanged:
                screens.ShowDialogMessage("dialog_price_was_changed");
                break;
            case BuyResultType.NotEnoughPlayerLevel:
                string gold = UIConfig.Instance.GoldColorHex;
                screens.ShowDialogMessage(
                    TextsManager.GetTextFormat(
                        "dialogmessage_message22",
                        data.minPlayerLevel,
                        TextsManager.GetText(data.name),
                        gold,
                        gold
                    )
                );
                break;
            case BuyResultType.NotEnoughSoftCurrency:
                screens.NotEnoughCurrencyToBuy(data.name, PriceType.Soft, false);
                break;
            case BuyResultType.NotEnoughHardCurrency:
                screens.NotEnoughCurrencyToBuy(data.name, PriceType.Hard, false);
                break;
            default:
                screens.ShowErrorDuringPerformOperationMessage();
                break;
        }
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

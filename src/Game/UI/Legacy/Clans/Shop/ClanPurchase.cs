/*
 * Guards purchases paid with the clan's currency and turns their outcome into dialogs. Buy checks
 * the permission, then the balance, and only then asks the question. On confirmation it shows the
 * progress message and runs the caller's delegate with two callbacks: one closes the dialog, the
 * other maps a result to a message. AskToBuy and AskForPlaces build the question texts that
 * callers pass in.
 */
using Result = Game.Meta.ClanShopBuyDefaultItemResultType;

namespace Game.UI;

/// <summary>Confirmation and error dialogs for purchases with the clan's currency.</summary>
internal static class ClanPurchase
{
    public static void Refuse() =>
        UIManager.Instance.ShowDialogMessage("clan_shop_message_only_president_can_buy");

    /// <summary>Only the leader may spend the clan's currency.</summary>
    public static void Buy(
        string name,
        Color color,
        int price,
        bool permitted,
        string question,
        Action<Action, Action<Result?>> buy
    )
    {
        UIManager screens = UIManager.Instance;
        // Permission comes first, so a member who may not spend is refused even if the clan is
        // also short of currency. A balance equal to the price is enough: 500 against 500 goes on
        // to the question, 499 does not.
        if (!permitted)
            Refuse();
        else if (Clan.ClanCurrency < price)
            screens.NotEnoughClanCurrencyToBuy(name, color);
        else
            screens.ShowDialogMessage(
                question,
                () =>
                {
                    // Must come before the request, so that a callback that runs at once is not
                    // covered by this message.
                    screens.ShowPerformingOperationMessage();
                    buy(() => screens.HideDialogMessage(), ShowResult);
                },
                cancelCallback: null
            );

        void ShowResult(Result? result)
        {
            switch (result)
            {
                // No result at all is reported as a lost connection.
                case null:
                    screens.ShowDisconnectMessage();
                    break;
                case Result.AlreadyPurchased:
                    screens.ShowErrorDuringPerformOperationMessage();
                    break;
                // The balance can change after the check above, so a shortage is handled here too.
                case Result.NotEnoughClanCurrency:
                    screens.NotEnoughClanCurrencyToBuy(name, color);
                    break;
                case Result.NotPermitted:
                    Refuse();
                    break;
                default:
                    screens.HideDialogMessage();
                    break;
            }
        }
    }

    public static string AskToBuy(string name, int price, Color color) =>
        TextsManager.GetTextFormat(
            "dialog_message_buy_for_currency_popup",
            TextsManager.GetText(name),
            UIConfig.FormatClanCurrency(price),
            UIConfig.GetHexColor(color)
        );

    public static string AskForPlaces(string price, uint places) =>
        TextsManager.GetTextFormat(
            "clan_settings_members_limit_dialog",
            price,
            $"<color={UIConfig.Instance.GreenColorHex}>{places}</color>"
        );
}

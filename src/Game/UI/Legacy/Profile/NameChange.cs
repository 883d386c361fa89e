namespace Game.UI;

/// <summary>Asks for a new name and sends it to the account.</summary>
internal static class NameChange
{
    private const int LeastName = 3;

    /// <summary>The first change is free.</summary>
    public static void Ask()
    {
        Account account = Account.Instance;
        UIManager ui = UIManager.Instance;
        if (!Meta.ServerConnection.CanAsk())
        {
            ui.ShowConnectToChangeAccountMessage();
            return;
        }
        bool isFirst = account.NameChanges == 0;
        if (!isFirst && account.HardCurrency < AccountLimitationsConfig.Instance.nameChangePrice)
        {
            ui.NotEnoughCurrencyToBuy("profile_tile_name_9", PriceType.Hard, false);
            return;
        }
        AnalyticsManager.Instance.ChangeNameOpen();
        ui.ShowEnterMessageDialog(
            TextsManager.GetText(
                isFirst ? "dialog_message_enter_name_first_time" : "dialog_message_enter_name"
            ) ?? "",
            Change,
            _ => AnalyticsManager.Instance.ChangeNameClose(false),
            account.Name
        );
    }

    private static void Change(string name)
    {
        bool isLongEnough = name.Length >= LeastName;
        AnalyticsManager.Instance.ChangeNameClose(isLongEnough);
        UIManager ui = UIManager.Instance;
        if (!isLongEnough)
        {
            ui.ShowDialogMessage("dialog_message_changing_name_not_enough_char");
            return;
        }
        Account.Instance.ChangeName(
            name,
            UIManager.ShowNotice("dialog_message_changing_name"),
            ui.ShowDisconnectMessage
        );
    }
}

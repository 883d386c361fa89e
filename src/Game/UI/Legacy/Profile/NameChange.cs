namespace Game.UI;

/// <summary>Asks for another name and has the account take it.</summary>
internal static class NameChange
{
    private const int LeastName = 3;

    /// <param name="checks">Whether price and length are looked at here; the server does in any case.</param>
    public static void Ask(bool checks)
    {
        Account account = Account.Instance;
        UIManager ui = UIManager.Instance;
        if (!LaunchParams.Offline && Meta.ServerConnection.Instance.IsUseless)
        {
            ui.ShowConnectToChangeAccountMessage();
            return;
        }
        bool isFirst = account.NameChanges == 0;
        if (checks && !isFirst && account.HardCurrency < AccountLimitationsConfig.Instance.nameChangePrice)
        {
            ui.NotEnoughCurrencyToBuy("profile_tile_name_9", PriceType.Hard, false);
            return;
        }
        AnalyticsManager.Instance.ChangeNameOpen();
        ui.ShowEnterMessageDialog(
            TextsManager.GetText(
                checks && isFirst ? "dialog_message_enter_name_first_time" : "dialog_message_enter_name"
            ) ?? "",
            name => Change(name, checks),
            _ => AnalyticsManager.Instance.ChangeNameClose(false),
            account.Name
        );
    }

    private static void Change(string name, bool checks)
    {
        bool isLongEnough = !checks || name.Length >= LeastName;
        AnalyticsManager.Instance.ChangeNameClose(isLongEnough);
        UIManager ui = UIManager.Instance;
        if (!isLongEnough)
        {
            ui.ShowDialogMessage("dialog_message_changing_name_not_enough_char");
            return;
        }
        ui.ShowPerformingOperationMessage();
        Account.Instance.ChangeName(name, () => ui.HideDialogMessage(), ui.ShowDisconnectMessage);
    }
}

using Game.Meta;

namespace Game.UI;

// Options that open a dialog or send a request.
public sealed partial class OptionsToggleScrollItemView
{
    /// <summary>The last code entered for a private lobby.</summary>
    private string _secretString = "";

    /// <summary>For development builds only, because offline the account exists only in these keys.</summary>
    private static void ClearLocalPrefs()
    {
        if (!VersionsConfig.Instance.isDevelopmentVersion)
            return;
        UIManager.Instance.ShowDialogMessage(
            "settings_clear_confirm",
            () =>
            {
                AnalyticsManager.OnClearStoredKeys();
                Prefs.Clear();
                Prefs.Save();
                App.Quit();
            },
            cancelCallback: null
        );
    }

    private static void ChangeLanguage(TextsManager.Language language)
    {
        if (language == LocalSettings.Instance.Language || !CensorshipManager.ShouldShowAgeConfirmation)
        {
            LocalSettings.Instance.Language = language;
            return;
        }
        UIManager.Instance.ShowDialogMessage(
            "dialog_language_change_age_confirmation",
            () =>
            {
                LocalSettings.Instance.Language = language;
                CensorshipManager.OnAgeConfirmationShowed();
            },
            cancelCallback: null
        );
    }

    private void SelectManually()
    {
        if (!ServerConnection.CanAsk(online: true))
            UIManager.Instance.ShowConnectToChangeAccountMessage();
        else if (Account.Instance.UseManualMatchmakingRegions)
            RegionsConfig.SendChangeRegionRequest(false);
        else
            UIManager.Instance.ShowDialogMessage(
                "dialog_message_manual_region_selection_warning",
                () => RegionsConfig.SendChangeRegionRequest(true, success =>
                    {
                        if (success && Account.Instance.UseManualMatchmakingRegions)
                            RaiseClick();
                    }),
                cancelCallback: null
            );
    }

    private static void SelectRegion(string name)
    {
        if (!ServerConnection.CanAsk(online: true))
            UIManager.Instance.ShowConnectToChangeAccountMessage();
        else if (RegionsConfig.GetRegionData(name) is { } region)
        {
            region.selected = !region.selected;
            RegionsConfig.SendChangeRegionRequest(true);
        }
    }

    public static void RedeemPromoCode()
    {
        if (!ServerConnection.CanAsk(loggedIn: true, online: true))
        {
            UIManager.Instance.ShowConnectToChangeAccountMessage();
            return;
        }
        AnalyticsManager.Instance.PromocodeOpen();
        UIManager.Instance.ShowEnterMessageDialog("dialog_message_enter_promocode", Redeem, _ =>
            AnalyticsManager.Instance.PromocodeClose(false, "")
        );
    }

    private static void Redeem(string code)
    {
        UIManager ui = UIManager.Instance;
        // In development builds "@" and a number show the offer with that index.
        if (code.StartsWith('@') && VersionsConfig.Instance.branchName != "release")
        {
            _ = int.TryParse(code.AsSpan(1), out int offer);
            OffersConfig.Instance.ShowOffer(offer);
            return;
        }
        if (code == "")
        {
            ui.ShowEmptyInputFieldMessage();
            return;
        }
        AnalyticsManager.Instance.PromocodeClose(true, code);
        ui.ShowPerformingOperationMessage();
        Account.Instance.ActivatePromocode(
            code,
            rewards =>
            {
                ui.HideDialogMessage();
                KitData? kit = Array.Find(KitsConfig.Instance.kits, kit =>
                    kit.type == KitData.Type.PromoCode
                );
                ui.ActivateKitOpeningScreen(kit, rewards, null);
            },
            result =>
            {
                if (result == null)
                    ui.ShowDisconnectMessage();
                else
                    ui.ShowDialogMessage(
                        TextsManager
                            .GetText(
                                result switch
                                {
                                    ActivatePromocodeRequest.ResultType.PromocodeIsExpired =>
                                        "dialog_message_promocode_time_finished",
                                    ActivatePromocodeRequest.ResultType.PromocodeAlreadyActivated =>
                                        "dialog_message_promocode_already_activated",
                                    _ => "dialog_message_promocode_invalid_promocode",
                                }
                            )
                            .ToUpperInvariant()
                    );
            }
        );
    }

    public void EnterMatchmakingString() =>
        UIManager.Instance.ShowEnterMessageDialog(
            "dialog_message_enter_matchmaking_string",
            code =>
            {
                _secretString = code;
                if (code == "")
                    UIManager.Instance.ShowEmptyInputFieldMessage();
                else
                    UIManager.Instance.PlayButtonClick(code);
            },
            null,
            _secretString
        );
}

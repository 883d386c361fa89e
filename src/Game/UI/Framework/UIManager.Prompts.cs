using Game.UI2;

namespace Game;

// The common messages, and the play and home buttons.
public sealed partial class UIManager
{
    private const string Warning = "dialog_message_warning";
    private const string Error = "dialog_message_error";
    private const string Ok = "dialog_message_ok";

    [Pending("the level that the account has reached")]
    private static int PlayerLevel => 0;

    /// <summary>A message to be confirmed.</summary>
    public void ShowDialogMessage(string message, Action? okCallback = null, string okButtonLabel = Ok) =>
        DialogMessageScreen.ShowOkPrompt(Warning, message, okButtonLabel, onOk: okCallback);

    /// <summary>A question.</summary>
    public void ShowDialogMessage(
        string message,
        Action? confirmCallback,
        Action? cancelCallback,
        string confirmButtonLabel = Ok
    ) =>
        DialogMessageScreen.ShowOkCancelPrompt(
            Warning,
            message,
            confirmCallback,
            cancelCallback,
            confirmButtonLabel
        );

    public void HideDialogMessage(bool immediate = false) => DialogMessageScreen.HideDialogMessage(immediate);

    public void ShowConnectingMessage() => DialogMessageScreen.ShowPerformingOperationMessage();

    public void ShowPerformingOperationMessage() => DialogMessageScreen.ShowPerformingOperationMessage();

    public void ShowDisconnectMessage() => DialogMessageScreen.ShowCantConnectMessage();

    public void ShowErrorDuringPerformOperationMessage() =>
        DialogMessageScreen.ShowOkPrompt(Warning, "dialog_message_error_during_perform_operation", Ok);

    public void ShowConnectToChangeAccountMessage() =>
        DialogMessageScreen.ShowOkPrompt(Error, "dialog_message_connect_to_change_account", Ok);

    public void ShowEmptyInputFieldMessage() =>
        DialogMessageScreen.ShowOkPrompt(Error, "dialog_message_empty_input_field", Ok);

    public void ShowUpdateGameDialog(bool requiredToPlayOnline = false) =>
        DialogMessageScreen.ShowOkPrompt(
            Warning,
            "dialog_message_kick_update_required",
            "dialog_message_update",
            onOk: () => App.OpenAddress(VersionsConfig.Instance.site),
            dontHide: true
        );

    public void PlayButtonClick(string customMatchmaking = "", bool ignoreBusy = false)
    {
        if (PrelaunchScene.IsOnlineMode && !GameUI.Instance.CheckMetaConnectionWithPopup(null, 20))
            return;
        if (IsBusy && !ignoreBusy || ClientManager.Instance.State != ClientState.Idle)
            return;
        if (LaunchParams.Offline)
            EnterOfflineMatch();
        else
            EnterOnlineMatch(customMatchmaking);
    }

    /// <summary>Against bots, in one of the levels meant for that.</summary>
    private static void EnterOfflineMatch()
    {
        var levels = LevelsConfig.Instance.offlineLevels;
        if (levels.Length == 0)
            Logger.LogError("There is no level for offline matches");
        else
            ClientManager.Instance.EnterOfflineMatch(
                levels[RandomUtils.Next(levels.Length)].id,
                TeamId.GANG,
                false
            );
    }

    [Pending("asks the matchmaker for a match")]
    private static void EnterOnlineMatch(string customMatchmaking) { }

    /// <summary>Steps back, leaves the match if the player agrees, or returns to the lobby.</summary>
    public void HomeButtonClick()
    {
        if (IsBusy)
            return;
        if (_currentState.screen is { ShowBackButton: true } screen)
            screen.OnBackButtonClicked();
        else if (ClientManager.Instance.State != ClientState.Idle)
            ClientManager.Instance.TryLeaveMatch();
        else
            ActivateStartScreen();
    }
}

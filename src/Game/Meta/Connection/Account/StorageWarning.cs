using Game.UI2;

namespace Game;

/// <summary>Shows a dialog in the menus if the stored progress was damaged or cannot be saved.</summary>
internal static class StorageWarning
{
    /// <summary>Stored until the player has seen the message, because the game may end before that.</summary>
    private const string LossKey = "StorageLoss";

    /// <summary>Text key of the message about damaged data; empty if there is nothing to tell.</summary>
    private static string _loss = "";

    /// <summary>The player has confirmed the message that progress cannot be saved.</summary>
    private static bool _isConfirmed;

    static StorageWarning() => App.Resetting += () => (_loss, _isConfirmed) = ("", false);

    /// <summary>
    /// Called at the start, because a player who is asked for consent again may leave before the account is loaded.
    /// </summary>
    public static void Remember()
    {
        if (Prefs.Loaded is Prefs.State.Restored or Prefs.State.Damaged)
            Check(isWhole: true, isKnown: Prefs.Loaded == Prefs.State.Restored);
    }

    /// <param name="isWhole">All stored records could be read.</param>
    /// <param name="isKnown">There was a stored account.</param>
    public static void Check(bool isWhole, bool isKnown)
    {
        _isConfirmed = false;
        _loss = Prefs.Loaded switch
        {
            _ when Prefs.IsTrial => "",
            Prefs.State.Restored when isWhole && isKnown => "dialog_message_progress_restored",
            Prefs.State.Restored => "dialog_message_progress_lost",
            Prefs.State.Damaged when !isWhole || !isKnown => "dialog_message_progress_lost",
            _ => Prefs.GetString(LossKey),
        };
        Store();
    }

    private static void Store()
    {
        if (_loss == "")
            Prefs.Delete(LossKey);
        else
            Prefs.Set(LossKey, _loss);
        Prefs.Save();
    }

    /// <summary>
    /// Called each frame: waits until no other dialog is open, and shows the message again if another dialog replaced
    /// it before the player confirmed.
    /// </summary>
    public static void ShowWhenFree()
    {
        if (Prefs.CanSave)
            _isConfirmed = false;
        if (_loss == "" && (Prefs.CanSave || _isConfirmed))
            return;
        if (DialogMessageScreen.IsShown || ClientManager.Instance.State != ClientState.Idle)
            return;
        if (_loss != "")
            Show(_loss, () =>
            {
                _loss = "";
                Store();
            });
        else
            Show("dialog_message_progress_not_saved", () => _isConfirmed = true);
    }

    private static void Show(string text, Action confirmed) =>
        DialogMessageScreen.ShowOkPrompt(
            "dialog_message_warning",
            TextsManager.GetTextFormat(text, Files.Data),
            onOk: confirmed
        );
}

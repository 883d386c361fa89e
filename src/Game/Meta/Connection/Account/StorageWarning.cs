using Game.UI2;

namespace Game;

/// <summary>Tells the player in the menus when his progress was damaged, and when it can't be saved.</summary>
internal static class StorageWarning
{
    /// <summary>The key of what is still to be told about the last start.</summary>
    private static string? _loss;

    /// <summary>The player knows that nothing can be saved.</summary>
    private static bool _isConfirmed;

    static StorageWarning() => App.Resetting += () => (_loss, _isConfirmed) = (null, false);

    /// <param name="isWhole">All that was found could be read.</param>
    /// <param name="isKnown">There is an account.</param>
    public static void Check(bool isWhole, bool isKnown)
    {
        _isConfirmed = false;
        _loss = Prefs.Loaded switch
        {
            _ when Prefs.IsTrial => null,
            Prefs.State.Restored when isWhole && isKnown => "dialog_message_progress_restored",
            Prefs.State.Restored => "dialog_message_progress_lost",
            Prefs.State.Damaged when !isWhole || !isKnown => "dialog_message_progress_lost",
            _ => null,
        };
    }

    /// <summary>
    /// Each frame: waits until the dialog is free, and comes back if something else takes it before the player has
    /// confirmed.
    /// </summary>
    public static void ShowWhenFree()
    {
        if (Prefs.CanSave)
            _isConfirmed = false;
        if (_loss == null && (Prefs.CanSave || _isConfirmed))
            return;
        if (DialogMessageScreen.IsShown || ClientManager.Instance.State != ClientState.Idle)
            return;
        if (_loss != null)
            Show(_loss, () => _loss = null);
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

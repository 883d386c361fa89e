namespace Game;

/// <summary>Opens each form of the common dialog.</summary>
public sealed class DialogMessageTest : Component
{
    [Authored]
    private string _message = "";

    [Authored]
    private string _confirmButtonLabel = "dialog_message_ok";

    [Authored]
    private string _cancelButtonLabel = "dialog_message_cancel";

    [Authored]
    private string _defaultInputText = "";

    [Authored]
    private int _charsLimit;

    private static UIManager Screens => UIManager.Instance;

    private static void Hide() => Screens.HideDialogMessage();

    public void ShowEnterDialog() =>
        Screens.ShowEnterMessageDialog(
            _message,
            static _ => Hide(),
            static _ => Hide(),
            _defaultInputText,
            _charsLimit,
            _confirmButtonLabel,
            _cancelButtonLabel
        );

    public void ShowQuestion() => Screens.ShowDialogMessage(_message, Hide, Hide, _confirmButtonLabel);

    public void ShowMessage() => Screens.ShowDialogMessage(_message, Hide, _confirmButtonLabel);
}

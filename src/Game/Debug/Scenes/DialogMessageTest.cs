namespace Game;

/// <summary>Opens each variant of the common dialog.</summary>
public sealed class DialogMessageTest : Component
{
    [Authored]
    private string _message = "";

    [Authored]
    private string _confirmButtonLabel = "dialog_message_ok";

    [Authored]
    private string _cancelButtonLabel = "dialog_message_cancel";

    [Authored]
    private string _okButtonLabel = "dialog_message_ok";

    [Authored]
    private string _defaultInputText = "";

    [Authored]
    private int _charsLimit;

    [Authored]
    private UI.DialogToggleElement.ElementData[] _toggleElements = [];

    private static UIManager Screens => UIManager.Instance;

    private static void Hide() => Screens.HideDialogMessage();

    [CalledByContent]
    private void ShowEnterDialogFirstSignature() =>
        Screens.ShowEnterMessageDialog(
            _message,
            static _ => Hide(),
            static _ => Hide(),
            _defaultInputText,
            _charsLimit,
            _confirmButtonLabel,
            _cancelButtonLabel
        );

    [CalledByContent]
    private void ShowEnterDialogSecondSignature() =>
        Screens.ShowEnterMessageDialog(
            _message,
            static _ => Hide(),
            null,
            _defaultInputText,
            _charsLimit,
            _okButtonLabel
        );

    [CalledByContent]
    private void ShowDialogFirstSignature() =>
        Screens.ShowDialogMessage(_message, Hide, Hide, _confirmButtonLabel);

    [CalledByContent]
    private void ShowDialogSecondSignature() =>
        Screens.ShowDialogMessage(_message, Hide, Hide, Hide, _confirmButtonLabel);

    [CalledByContent]
    private void ShowDialogThirdSignature() => Screens.ShowDialogMessage(_message, Hide, _okButtonLabel);

    [CalledByContent]
    private void ShowDialogFourthSignature() => Screens.ShowDialogMessage(_message);

    [CalledByContent]
    private void ShowToggleSignature() =>
        Screens.ShowTogglesMessage(_message, _toggleElements, static _ => Hide());
}

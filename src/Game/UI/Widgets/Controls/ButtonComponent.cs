/*
 * Switches between up to four layout objects and keeps their captions in step. SetType, SetText
 * and a language change all end in UpdateText, which translates the stored key again and writes it
 * into the captions. The subscription to language changes lasts from waking until destruction.
 */
namespace Game.UI2;

/// <summary>A button with a separate layout for each state, and the same caption on all of them.</summary>
public sealed class ButtonComponent : Component
{
    public enum ButtonType
    {
        Disabled,
        Enabled,
        Alerted,
        Custom,
    }

    /// <summary>Name of the objects whose text is the caption.</summary>
    private const string CaptionName = "Text";

    /// <summary>Text key of the caption.</summary>
    [Authored]
    private string _localizationText = "";

    [Authored]
    private bool _textTransformUppercase = true;

    [Authored]
    private SceneObject? _disabledButton;

    [Authored]
    private SceneObject? _enabledButton;

    [Authored]
    private SceneObject? _alertedButton;

    [Authored]
    private SceneObject? _customButton;

    [Authored]
    private ButtonType _buttonType = ButtonType.Enabled;

    /// <summary>The layout of the current state.</summary>
    public SceneObject? ActiveButton => Of(_buttonType);

    protected override void OnWake()
    {
        SetType(_buttonType);
        TextsManager.onLanguageUpdate += UpdateText;
    }

    protected override void OnDestroyed() => TextsManager.onLanguageUpdate -= UpdateText;

    public void SetType(ButtonType type)
    {
        // Looked up before anything is changed, so an undefined type throws and leaves the old
        // state intact.
        SceneObject? shown = Of(type);
        _buttonType = type;
        // Compares objects, not types, so one object may serve several states. If the chosen state
        // has no layout, the others are still hidden.
        foreach (
            SceneObject? button in (SceneObject?[])
                [_disabledButton, _enabledButton, _alertedButton, _customButton]
        )
            if (button.Exists())
                button.IsActive = button == shown;
        UpdateText();
    }

    public void SetText(string key)
    {
        // Keeps the key instead of the translation, because a later language change must look it
        // up again.
        _localizationText = key;
        UpdateText();
    }

    private SceneObject? Of(ButtonType type) =>
        type switch
        {
            ButtonType.Disabled => _disabledButton,
            ButtonType.Enabled => _enabledButton,
            ButtonType.Alerted => _alertedButton,
            ButtonType.Custom => _customButton,
            _ => throw new ArgumentOutOfRangeException(nameof(type)),
        };

    private void UpdateText()
    {
        string text = TextsManager.GetText(_localizationText);
        // Upper-casing follows the lookup, since the key itself must stay unchanged.
        if (_textTransformUppercase)
            text = text.ToUpperInvariant();
        // The name check spares other localized texts inside the layouts, such as a price or a
        // hint.
        List<LocalizationText> captions = [];
        Object.GetAll(captions, Search.Below, true);
        foreach (LocalizationText caption in captions)
            if (caption.Object.Name == CaptionName)
                caption.Value = text;
    }
}

namespace Game;

/// <summary>Shows its key in the player's language. What is no key is shown as it is.</summary>
public class LocalizationText : CustomText
{
    private string _textPhrase = "";

    /// <summary>A new value becomes the key.</summary>
    [Authored]
    private bool _modifyTextPhrase = true;

    /// <summary>The key, or the words themselves.</summary>
    public string TextPhrase => _textPhrase;

    public override string Value
    {
        get => base.Value;
        set
        {
            if (_modifyTextPhrase || _textPhrase == "")
                _textPhrase = value ?? "";
            UpdateText();
        }
    }

    protected override void OnWake() => TextsManager.onLanguageUpdate += UpdateText;

    protected override void OnDestroyed() => TextsManager.onLanguageUpdate -= UpdateText;

    public void UpdateText() => base.Value = TextsManager.GetText(_textPhrase) ?? "";
}

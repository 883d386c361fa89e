namespace Game;

/// <summary>Shows its key in the player's language. What is no key is shown as it is.</summary>
public class LocalizationText : CustomText
{
    private string _textPhrase = "";
    private bool _isAwake;
    private bool _isForeign;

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
            if (_isAwake && !_modifyTextPhrase || _textPhrase == value && !_isForeign)
                return;
            if (_isForeign)
                (_isForeign, HasTags) = (false, true);
            _textPhrase = value ?? "";
            // Templates keep the key, for copies in whatever language there will be.
            if (_isAwake)
                UpdateText();
            else
                base.Value = _textPhrase;
        }
    }

    /// <summary>For words that others chose, as names of players: they are no key and have no tags.</summary>
    public void ShowAsIs(string words)
    {
        if (_isForeign && _textPhrase == words)
            return;
        _isForeign = true;
        HasTags = false;
        _textPhrase = words;
        UpdateText();
    }

    protected override void OnWake()
    {
        _isAwake = true;
        UpdateText();
        TextsManager.onLanguageUpdate += UpdateText;
    }

    protected override void OnDestroyed() => TextsManager.onLanguageUpdate -= UpdateText;

    public void UpdateText()
    {
        base.Value =
            !_isForeign && TextsManager.IsLocalizatedText(_textPhrase)
                ? TextsManager.GetText(_textPhrase)
                : _textPhrase;
        Changed();
    }
}

using System.Text.RegularExpressions;

namespace Game;

/// <summary>Translates its text key into the player's language. Text that is no key is shown unchanged.</summary>
public partial class LocalizationText : CustomText, IChecked
{
    private string _textPhrase = "";
    private bool _isAwake;
    private bool _isForeign;

    /// <summary>Setting the value replaces the key.</summary>
    [Authored]
    private bool _modifyTextPhrase = true;

    /// <summary>The text key or literal text.</summary>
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
            // Prefabs keep the key, because the language may change before they are cloned.
            if (_isAwake)
                UpdateText();
            else
                base.Value = _textPhrase;
        }
    }

    /// <summary>For player names and other user input: doesn't translate them or parse tags.</summary>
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
            _isForeign ? _textPhrase
            : TextsManager.IsLocalizatedText(_textPhrase) ? TextsManager.GetText(_textPhrase)
            : TextsManager.NameKeys(_textPhrase);
        Changed();
    }

    /// <summary>Finds misspelt keys, which the player would read as they are.</summary>
    IEnumerable<string> IChecked.Check()
    {
        if (KeyForm.IsMatch(_textPhrase) && !TextsManager.IsLocalizatedText(_textPhrase))
            yield return $"there is no text '{_textPhrase}'";
    }

    /// <summary>Words in small letters, joined by underscores. No literal text looks like this.</summary>
    [GeneratedRegex("^[a-z0-9]+(_[a-z0-9]+)+$")]
    private static partial Regex KeyForm { get; }
}

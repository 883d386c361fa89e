namespace Game.UI;

/// <summary>A text field that removes forbidden characters and displays Arabic right to left.</summary>
public sealed class CustomInputField : TextInput
{
    /// <summary>Repeats until nothing changes, because a removal can create another forbidden sequence.</summary>
    public static void RemoveForbiddenSymbols(ref string text)
    {
        for (int length = -1; length != text.Length; )
        {
            length = text.Length;
            foreach (string symbol in UIConfig.Instance.forbiddenSymbols)
                text = text.Replace(symbol, "", StringComparison.Ordinal);
        }
    }

    protected override string Clean(string text)
    {
        RemoveForbiddenSymbols(ref text);
        return text;
    }

    protected override bool IsRightToLeft => TextsManager.CurrentLanguage == TextsManager.Language.Arabic;

    protected override string Shown(string text) =>
        IsRightToLeft ? ArabicStringsFixer.FixArabic(text) ?? text : text;
}

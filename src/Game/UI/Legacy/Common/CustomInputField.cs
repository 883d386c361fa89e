namespace Game.UI;

/// <summary>A line to write in that takes no forbidden symbols and shows Arabic the right way round.</summary>
public sealed class CustomInputField : TextInput
{
    /// <summary>Also those that come together when others are taken out.</summary>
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

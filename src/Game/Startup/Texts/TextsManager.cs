using System.Globalization;
using System.Text;

namespace Game;

/// <summary>Looks up localized texts by key and language.</summary>
public static class TextsManager
{
    public enum Language
    {
        None = -1,
        English,
        Russian,
        French,
        Spanish,
        German,
        Korean,
        Italian,
        Polish,
        Portuguese,
        Brazil,
        Thai,
        Japanese,
        Turkish,
        ChineseSimplified,
        ChineseTraditional,
        Malay,
        Arabic,
        Count,
    }

    /// <summary>Separates a format key from the keys of its arguments in a combined key.</summary>
    public const string SEPARATOR = "/**/";

    private static Localization? _localization;
    private static Language _currentLanguage = Language.None;
    private static CultureInfo _culture = CultureInfo.InvariantCulture;

    public static event Action? onLanguageUpdate;

    static TextsManager() =>
        App.Resetting += () =>
        {
            _localization = null;
            _currentLanguage = Language.None;
            _culture = CultureInfo.InvariantCulture;
            onLanguageUpdate = null;
        };

    public static Language CurrentLanguage => Table.Exists() ? _currentLanguage : Language.English;

    /// <summary>
    /// Formats numbers and dates for the player. Everything that is stored or sent uses the invariant culture.
    /// </summary>
    public static CultureInfo Culture => Table.Exists() ? _culture : CultureInfo.InvariantCulture;

    private static Localization? Table
    {
        get
        {
            if (!_localization.Exists())
                Init();
            return _localization;
        }
    }

    /// <summary>Loads the text table and selects the stored language, or the system's if none is stored.</summary>
    public static void Init()
    {
        _localization = Localization.Instance;
        if (LocalSettings.Instance.Language == Language.None)
            LocalSettings.Instance.Language = GetDefaultLanguage();
        else
            SetLanguage(LocalSettings.Instance.Language);
    }

    public static void SetLanguage(Language language)
    {
        _currentLanguage = language;
        _culture = CreateCulture(language);
        onLanguageUpdate?.Invoke();
    }

    private static CultureInfo CreateCulture(Language language)
    {
        // The program runs without the system's culture data, which not every Linux has.
        CultureInfo culture = (CultureInfo)CultureInfo.InvariantCulture.Clone();
        NumberFormatInfo numbers = culture.NumberFormat;
        (numbers.NumberDecimalSeparator, numbers.NumberGroupSeparator) = language switch
        {
            Language.German or Language.Spanish or Language.Italian or Language.Brazil or Language.Turkish =>
                (",", "."),
            Language.French or Language.Russian or Language.Polish or Language.Portuguese => (",", "\u00A0"),
            _ => (".", ","),
        };
        culture.DateTimeFormat.ShortDatePattern = language switch
        {
            Language.German or Language.Russian or Language.Polish or Language.Turkish => "dd.MM.yyyy",
            Language.French
            or Language.Spanish
            or Language.Italian
            or Language.Portuguese
            or Language.Brazil => "dd/MM/yyyy",
            // British and American players expect different orders.
            Language.English => "d MMM yyyy",
            _ => "yyyy-MM-dd",
        };
        return culture;
    }

    public static Language GetDefaultLanguage() =>
        GetDefaultLanguage(SystemLanguages.Current, OstrelManager.Country);

    internal static Language GetDefaultLanguage(SystemLanguage system, string country) =>
        system switch
        {
            SystemLanguage.Arabic => Language.Arabic,
            SystemLanguage.Basque or SystemLanguage.Catalan or SystemLanguage.Spanish => Language.Spanish,
            SystemLanguage.Belarusian or SystemLanguage.Russian or SystemLanguage.Ukrainian =>
                Language.Russian,
            SystemLanguage.Chinese or SystemLanguage.ChineseSimplified => Language.ChineseSimplified,
            SystemLanguage.ChineseTraditional => Language.ChineseTraditional,
            SystemLanguage.French => Language.French,
            SystemLanguage.German => Language.German,
            SystemLanguage.Italian => Language.Italian,
            SystemLanguage.Japanese => Language.Japanese,
            SystemLanguage.Korean => Language.Korean,
            SystemLanguage.Polish => Language.Polish,
            SystemLanguage.Portuguese => country == "BR" ? Language.Brazil : Language.Portuguese,
            SystemLanguage.Turkish => Language.Turkish,
            SystemLanguage.Unknown => country == "MY" ? Language.Malay : Language.English,
            _ => Language.English,
        };

    /// <summary>
    /// Returns the text in the current language, else in English, else the key itself. A key with a dot refers to a
    /// value in the catalogue; one with <see cref="SEPARATOR"/> to a format and its arguments.
    /// </summary>
    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(key))]
    public static string? GetText(string? key)
    {
        if (key == null || Table is not { } table)
            return key;
        if (key.Contains(SEPARATOR))
        {
            string[] parts = Array.ConvertAll(key.Split(SEPARATOR), part => GetText(part));
            return Fill(parts[0], parts.AsSpan(1));
        }
        if (key.Contains('.'))
            return StringDataParser.Parse(key);
        if (table.FindByKey(key) is not { } entry)
            return key;
        string? text = GetText(entry, _currentLanguage);
        return NameKeys(string.IsNullOrEmpty(text) ? entry.english ?? "" : text);
    }

    /// <summary>Replaces letter keys in braces, such as "{W}", by what the player's keyboard has on them.</summary>
    public static string NameKeys(string text)
    {
        for (int at = text.IndexOf('{'); at >= 0 && at + 2 < text.Length; at = text.IndexOf('{', at + 1))
            if (text[at + 1] is >= 'A' and <= 'Z' and var letter && text[at + 2] == '}')
                text = $"{text[..at]}{Keys.LetterOn(Key.A + (letter - 'A'))}{text[(at + 3)..]}";
        return text;
    }

    /// <summary>Falls back to English for an invalid language.</summary>
    public static string? GetText(Localization.AbstractLocalizationData record, Language language) =>
        record[language];

    /// <summary>Returns the text of exactly this language, which may be empty.</summary>
    public static string? GetText(string? key, Language language) =>
        Table?.FindByKey(key) is { } entry ? entry[language] : key;

    public static string GetTextFormat(string formatKey, params ReadOnlySpan<object?> args) =>
        Fill(GetText(formatKey), args);

    public static bool IsLocalizatedText(string? key) => Table?.FindByKey(key) != null;

    public static string GetProgressBarText(int value1, int value2, string? delimiter = null) =>
        GetProgressBarText(
            value1.ToString(CultureInfo.InvariantCulture),
            value2.ToString(CultureInfo.InvariantCulture),
            UIConfig.Instance.ProgressBarFirstValueColorHex,
            UIConfig.Instance.ProgressBarSecondValueColorHex,
            delimiter
        );

    public static string GetProgressBarText(
        string value1,
        string value2,
        string color1,
        string color2,
        string? delimiter = null
    ) => $"<color={color1}>{value1}</color>{delimiter ?? "/"}<color={color2}>{value2}</color>";

    public static string GetLegalTermsLink() =>
        VersionsConfig.Instance.site
        + CurrentLanguage switch
        {
            Language.Korean => "/legal-kr",
            Language.Japanese => "/legal-jp",
            _ => "/legal",
        };

    /// <summary>
    /// Composite formatting that never throws: texts come from patches and from players, so placeholders without an
    /// argument and unmatched braces are kept as they are.
    /// </summary>
    internal static string Fill<T>(string format, ReadOnlySpan<T> args)
    {
        if (!format.AsSpan().ContainsAny('{', '}'))
            return format;
        StringBuilder text = new(format.Length + 16);
        for (int i = 0; i < format.Length; i++)
        {
            char c = format[i];
            if (c is '{' or '}' && i + 1 < format.Length && format[i + 1] == c)
                i++;
            else if (c == '{' && format.IndexOf('}', i) is > 0 and var end)
            {
                ReadOnlySpan<char> inner = format.AsSpan((i + 1)..end);
                int colon = inner.IndexOf(':');
                ReadOnlySpan<char> number = colon < 0 ? inner : inner[..colon];
                if (int.TryParse(number, NumberStyles.None, null, out int index) && index < args.Length)
                {
                    string? style = colon < 0 ? null : inner[(colon + 1)..].ToString();
                    text.Append(Argument(args[index], style));
                    i = end;
                    continue;
                }
            }
            text.Append(c);
        }
        return text.ToString();
    }

    private static string? Argument(object? value, string? style)
    {
        try
        {
            return value is IFormattable formattable
                ? formattable.ToString(style, Culture)
                : value?.ToString();
        }
        catch (FormatException)
        {
            return value?.ToString();
        }
    }
}

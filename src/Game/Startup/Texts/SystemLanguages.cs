namespace Game;

/// <summary>Detects the system language from the locale environment variables, such as <c>pt_BR.UTF-8</c>.</summary>
public static class SystemLanguages
{
    private static readonly string[] _variables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    private static readonly string? _locale = _variables
        .Select(Environment.GetEnvironmentVariable)
        .FirstOrDefault(v => !string.IsNullOrEmpty(v));

    public static SystemLanguage Current { get; } = Parse(_locale);

    /// <summary>ISO 3166 code in upper case; empty if the locale has none.</summary>
    public static string Country { get; } = ParseCountry(_locale);

    internal static string ParseCountry(string? locale) =>
        (locale ?? "").Split('.', '@')[0].Split('_', '-') is [_, .., { Length: 2 } country]
            ? country.ToUpperInvariant()
            : "";

    internal static SystemLanguage Parse(string? locale)
    {
        var parts = (locale ?? "").Split('.', '@')[0].Split('_', '-');
        var region = parts[^1].ToUpperInvariant();
        return parts[0].ToLowerInvariant() switch
        {
            // Malay has no value of its own; callers recognise it by the country.
            "ms" => SystemLanguage.Unknown,
            "ar" => SystemLanguage.Arabic,
            "eu" => SystemLanguage.Basque,
            "be" => SystemLanguage.Belarusian,
            "ca" => SystemLanguage.Catalan,
            "zh" when region is "TW" or "HK" or "HANT" => SystemLanguage.ChineseTraditional,
            "zh" when region is "CN" or "SG" or "HANS" => SystemLanguage.ChineseSimplified,
            "zh" => SystemLanguage.Chinese,
            "en" or "c" or "posix" or "" => SystemLanguage.English,
            "fr" => SystemLanguage.French,
            "de" => SystemLanguage.German,
            "it" => SystemLanguage.Italian,
            "ja" => SystemLanguage.Japanese,
            "ko" => SystemLanguage.Korean,
            "pl" => SystemLanguage.Polish,
            "pt" => SystemLanguage.Portuguese,
            "ru" => SystemLanguage.Russian,
            "es" => SystemLanguage.Spanish,
            "th" => SystemLanguage.Thai,
            "tr" => SystemLanguage.Turkish,
            "uk" => SystemLanguage.Ukrainian,
            _ => SystemLanguage.Other,
        };
    }
}

using System.Runtime.InteropServices;

namespace Game;

/// <summary>
/// Detects the system language: from the locale environment variables, such as <c>pt_BR.UTF-8</c>, or from Windows, which
/// calls it <c>pt-BR</c>.
/// </summary>
public static unsafe partial class SystemLanguages
{
    private const uint ByName = 8;
    private static readonly string[] Variables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>In the order of <see cref="SystemLanguage"/>, for some languages the older code.</summary>
    private static readonly string[] Codes = (
        "af ar eu be bg ca zh cs da nl en et fo fi fr de el iw hu is in "
        + "it ja ko lv lt no pl pt ro ru sh sk sl es sv th tr uk vi zh-CN zh-TW"
    ).Split(' ');

    /// <summary>The tests set this variable, for themselves and for the programs that they start.</summary>
    private static readonly string? Locale = Environment.GetEnvironmentVariable("SKIRMARO_LOCALE")
        ?? AskSystem();

    public static SystemLanguage Current { get; } = Parse(Locale);

    /// <summary>ISO 3166 code in upper case; empty if the locale has none.</summary>
    public static string Country { get; } = ParseCountry(Locale);

    internal static string ParseCountry(string? locale) =>
        (locale ?? "").Split('.', '@')[0].Split('_', '-') is [_, .., { Length: 2 } country]
            ? country.ToUpperInvariant()
            : "";

    internal static SystemLanguage Parse(string? locale)
    {
        string[] parts = (locale ?? "").Split('.', '@')[0].Split('_', '-');
        // A script, as in "zh-Hans-HK", stands before the region and counts more.
        string variant = parts.Length > 1 ? parts[1].ToUpperInvariant() : "";
        string code = parts[0].ToLowerInvariant();
        return code switch
        {
            "zh" when variant is "TW" or "HK" or "MO" or "HANT" => SystemLanguage.ChineseTraditional,
            "zh" when variant is "CN" or "SG" or "HANS" => SystemLanguage.ChineseSimplified,
            "c" or "posix" or "" => SystemLanguage.English,
            "he" => SystemLanguage.Hebrew,
            "id" => SystemLanguage.Indonesian,
            "nb" or "nn" => SystemLanguage.Norwegian,
            "sr" or "hr" or "bs" => SystemLanguage.SerboCroatian,
            // Malay has no value of its own; callers recognise it by the country.
            _ => Array.IndexOf(Codes, code) is >= 0 and var found
                ? (SystemLanguage)found
                : SystemLanguage.Unknown,
        };
    }

    /// <summary>On Windows the variables are only set for programs that were ported from other systems.</summary>
    private static string? AskSystem() =>
        OperatingSystem.IsWindows()
            ? AskWindows()
            : Variables
                .Select(Environment.GetEnvironmentVariable)
                .FirstOrDefault(v => !string.IsNullOrEmpty(v));

    /// <summary>The first of the languages in which the player wants to see programs.</summary>
    private static string? AskWindows()
    {
        int length = 256;
        char* names = stackalloc char[length];
        return GetUserPreferredUILanguages(ByName, out _, names, ref length) != 0 ? new(names) : null;
    }

    [LibraryImport("kernel32")]
    private static partial int GetUserPreferredUILanguages(
        uint format,
        out int count,
        char* names,
        ref int length
    );

    /// <summary>Two letters, for Chinese also the region; empty for an unknown language.</summary>
    public static string GetCode(SystemLanguage language) =>
        language is >= 0 and < SystemLanguage.Unknown ? Codes[(int)language] : "";
}

/*
 * Connects the game with a support desk and supplies it with the player's language and account
 * data. OnWake installs a SupportSite when the settings contain an address; without a desk, _sdk
 * stays null and the Show methods do nothing. Install passes on the current language and then
 * follows changes through TextsManager.onLanguageUpdate until OnDestroyed. Both Show methods send
 * the data from GetCustomDataConfigMap and then report the click to AnalyticsManager.
 */
using System.Globalization;
using Language = Game.TextsManager.Language;

namespace Game;

/// <summary>Player support in the player's language. Disabled without an address in the settings.</summary>
public sealed class HelpshiftManager : SingletonCrossSceneAutoCreate<HelpshiftManager>
{
    internal const string DeviceId = "Device Id";

    private const float HoursOfNewUser = 0.5f;

    internal ISupportDesk? _sdk;

    public bool IsAvailable => _sdk != null;

    protected override void OnWake()
    {
        if (ServicesConfig.Instance.support is not "" and var address)
            Install(new SupportSite(address));
    }

    internal void Install(ISupportDesk desk)
    {
        _sdk = desk;
        // The event covers only later changes, so UpdateLanguage is also called once directly for
        // the current language.
        TextsManager.onLanguageUpdate += UpdateLanguage;
        UpdateLanguage();
    }

    /// <summary>
    /// Removing the handler has no effect if Install never ran; if it did, the event would
    /// otherwise keep calling this object.
    /// </summary>
    protected override void OnDestroyed() => TextsManager.onLanguageUpdate -= UpdateLanguage;

    private void UpdateLanguage() => _sdk?.SetLanguage(Locale(TextsManager.CurrentLanguage));

    /// <summary>
    /// Languages that are not listed fall back to English. Both Portuguese variants share one code,
    /// while Chinese is told apart by script.
    /// </summary>
    internal static string Locale(Language language) =>
        language switch
        {
            Language.Russian => "ru",
            Language.French => "fr",
            Language.Spanish => "es",
            Language.German => "de",
            Language.Korean => "ko",
            Language.Italian => "it",
            Language.Polish => "pl",
            Language.Portuguese or Language.Brazil => "pt",
            Language.Thai => "th",
            Language.Japanese => "ja",
            Language.Turkish => "tr",
            Language.ChineseSimplified => "zh-Hans",
            Language.ChineseTraditional => "zh-Hant",
            Language.Malay => "ms",
            Language.Arabic => "ar",
            _ => "en",
        };

    public void ShowConversations()
    {
        if (_sdk == null)
            return;
        _sdk.ShowConversation(GetCustomDataConfigMap());
        AnalyticsManager.Instance.UIElementClick("HelpShiftOpen");
    }

    public void ShowFAQs()
    {
        if (_sdk == null)
            return;
        _sdk.ShowFAQs(GetCustomDataConfigMap());
        AnalyticsManager.Instance.UIElementClick("HelpShiftFAQsOpen");
    }

    /// <summary>
    /// Reads the values at the moment of the call. The win rate and the hours are formatted with
    /// the invariant culture, so 35 becomes "35.00%" in every language.
    /// </summary>
    internal static Dictionary<string, object?> GetCustomDataConfigMap()
    {
        Account account = Account.Instance;
        // Multiplying by 100f first makes the division a float one: 7 wins in 20 matches give 35.
        // Without matches the rate is 0 and nothing is divided.
        float activeHours = AnalyticsManager.Instance.ActiveTime / 3600f,
            winRate = account.MatchesCount > 0 ? 100f * account.WinsCount / account.MatchesCount : 0;
        List<string> tags = [];
        // The limit is exclusive: an ActiveTime of 1799 still counts as new, while 1800 is exactly
        // 0.5 hours and does not.
        if (activeHours < HoursOfNewUser)
            tags.Add("new user");
        if (account.HasPremium)
            tags.Add("premium user");
        return new()
        {
            ["hs-tags"] = tags.ToArray(),
            ["hs-custom-metadata"] = new Dictionary<string, object?>
            {
                ["Player Id"] = account.PlayerId,
                ["Nickname"] = account.Name,
                ["Level"] = account.AccountLevel,
                ["Rating"] = account.Rating,
                ["Has Premium"] = account.HasPremium,
                ["Soft Currency Spent"] = account.SoftCurrencySpent,
                ["Hard Currency Spent"] = account.HardCurrencySpent,
                ["Matches Count"] = account.MatchesCount,
                ["Winrate"] = string.Create(CultureInfo.InvariantCulture, $"{winRate:F2}%"),
                ["Graphics Quality"] = LocalSettings.Instance.GraphicsQuality,
                ["First Launch Time"] = account.InstallTime,
                ["Account Age Days"] = account.AccountAgeDays,
                ["App Active Time"] = string.Create(CultureInfo.InvariantCulture, $"{activeHours:F2} HOURS"),
                ["Game Version"] = VersionsConfig.gameVersion,
                [DeviceId] = UserUtils.DeviceId,
            },
        };
    }
}

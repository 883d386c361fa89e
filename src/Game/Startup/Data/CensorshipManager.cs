namespace Game;

/// <summary>Content that is hidden in some markets, chosen by the game's language.</summary>
public static class CensorshipManager
{
    [Flags]
    public enum ContentType
    {
        None,
        Blood,
        Skull,
    }

    private const string PREF_AGE_CONFIRMATION = "pref_age_confirmation";

    public static bool IsAgeConfirmationAsked
    {
        get => Prefs.GetInt(PREF_AGE_CONFIRMATION) == 1;
        set
        {
            Prefs.Set(PREF_AGE_CONFIRMATION, value ? 1 : 0);
            Prefs.Save();
        }
    }

    /// <summary>The player has not been asked yet, and the device's language requires it.</summary>
    public static bool ShouldShowAgeConfirmation =>
        !IsAgeConfirmationAsked
        && GameConfig.Instance.GetCensorship(TextsManager.GetDefaultLanguage()) != null;

    public static ContentType GetCensoredContent(TextsManager.Language language) =>
        GameConfig.Instance.GetCensorship(language)?.type ?? ContentType.None;

    public static bool IsCensored(ContentType type) =>
        (type & GetCensoredContent(LocalSettings.Instance.Language)) != 0;

    public static void OnAgeConfirmationShowed() => IsAgeConfirmationAsked = true;
}

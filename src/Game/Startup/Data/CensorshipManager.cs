namespace Game;

/// <summary>What some markets do not get to see, by the language of the texts.</summary>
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

    /// <summary>Not asked yet, and the device speaks a language that has a rule.</summary>
    public static bool ShouldShowAgeConfirmation =>
        !IsAgeConfirmationAsked
        && GameConfig.Instance.GetCensorship(TextsManager.GetDefaultLanguage()) != null;

    public static ContentType GetCensoredContent(TextsManager.Language language) =>
        GameConfig.Instance.GetCensorship(language)?.type ?? ContentType.None;

    public static bool IsCensored(ContentType type) =>
        (type & GetCensoredContent(LocalSettings.Instance.Language)) != 0;

    public static void OnAgeConfirmationShowed() => IsAgeConfirmationAsked = true;
}

namespace Game;

/// <summary>Where players ask for help.</summary>
public interface ISupportDesk
{
    void SetLanguage(string locale);

    /// <param name="metadata">Who asks, for whoever answers.</param>
    void ShowConversation(Dictionary<string, object?> metadata);
    void ShowFAQs(Dictionary<string, object?> metadata);
}

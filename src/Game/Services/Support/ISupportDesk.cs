namespace Game;

/// <summary>A service through which players ask for support.</summary>
public interface ISupportDesk
{
    void SetLanguage(string locale);

    /// <param name="metadata">Information about the player, for the support team.</param>
    void ShowConversation(Dictionary<string, object?> metadata);
    void ShowFAQs(Dictionary<string, object?> metadata);
}

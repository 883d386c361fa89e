namespace Game;

/// <summary>Support as a web site in the player's browser. It asks who writes, so nothing about him is sent along.</summary>
public sealed class SupportSite(string address) : ISupportDesk
{
    private string _locale = "en";

    public void SetLanguage(string locale) => _locale = locale;

    public void ShowConversation(Dictionary<string, object?> metadata) => Open("conversation");

    public void ShowFAQs(Dictionary<string, object?> metadata) => Open("faq");

    private void Open(string page) => App.OpenAddress($"{address.TrimEnd('/')}/{_locale}/{page}");
}

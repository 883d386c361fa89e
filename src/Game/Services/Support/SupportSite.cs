namespace Game;

/// <summary>
/// Opens the support web site in the player's browser. The site asks for all details, so no data is sent.
/// </summary>
public sealed class SupportSite(string address) : ISupportDesk
{
    private string _locale = "en";

    public void SetLanguage(string locale) => _locale = locale;

    public void ShowConversation(Dictionary<string, object?> metadata) => Open("conversation");

    public void ShowFAQs(Dictionary<string, object?> metadata) => Open("faq");

    private void Open(string page) => App.OpenAddress($"{address.TrimEnd('/')}/{_locale}/{page}");
}

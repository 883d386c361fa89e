using System.Globalization;

namespace Game;

/// <summary>Opens the support web site in the player's browser, with the information about the player as its query.</summary>
public sealed class SupportSite(string address) : ISupportDesk
{
    private string _locale = "en";

    public void SetLanguage(string locale) => _locale = locale;

    public void ShowConversation(Dictionary<string, object?> metadata) => Open("conversation", metadata);

    public void ShowFAQs(Dictionary<string, object?> metadata) => Open("faq", metadata);

    private void Open(string page, Dictionary<string, object?> metadata) =>
        App.OpenAddress($"{address.TrimEnd('/')}/{_locale}/{page}?{string.Join('&', List(metadata))}");

    private static IEnumerable<string> List(Dictionary<string, object?> metadata)
    {
        foreach ((string key, object? value) in metadata)
            if (value is Dictionary<string, object?> inner)
                foreach (string entry in List(inner))
                    yield return entry;
            // The account belongs to whoever knows the device's id, and addresses are stored in many places.
            else if (key != HelpshiftManager.DeviceId)
                yield return $"{Uri.EscapeDataString(key)}={Uri.EscapeDataString(Describe(value))}";
    }

    private static string Describe(object? value) =>
        value is string[] several
            ? string.Join(',', several)
            : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}

/*
 * Holds a post for a network and converts it to and from a dictionary. Both directions use the
 * same keys. Null texts are omitted on writing, but an empty text is kept because the checks test
 * for null alone.
 */
namespace Ostrel;

/// <summary>Something to show to friends.</summary>
public sealed class OstrelAuthenticationPost : OstrelRecord
{
    public string? Link;
    public string? Caption;
    public string? Message;
    public string? LocalImageURL;
    public OstrelAuthenticationNetwork SocialId;

    /// <summary>
    /// A null dictionary yields null, so callers must check the result.
    /// </summary>
    public static OstrelAuthenticationPost? objectFromDictionary(Dictionary<string, object?>? dict) =>
        dict == null
            ? null
            : new()
            {
                Link = dict.Text("link"),
                Caption = dict.Text("caption"),
                Message = dict.Text("message"),
                LocalImageURL = dict.Text("localImageURL"),
                SocialId = dict.Enum<OstrelAuthenticationNetwork>("socialId"),
            };

    public override Dictionary<string, object?> ToDictionary()
    {
        // SocialId is an enum and cannot be null, so its entry is always present.
        Dictionary<string, object?> dict = new() { ["socialId"] = SocialId };
        if (Link != null)
            dict["link"] = Link;
        if (Caption != null)
            dict["caption"] = Caption;
        if (Message != null)
            dict["message"] = Message;
        if (LocalImageURL != null)
            dict["localImageURL"] = LocalImageURL;
        return dict;
    }
}

/*
 * Carries a post between typed fields and an untyped dictionary. Both conversions use the same
 * keys, so a key changed in one needs the same change in the other.
 */
namespace Ostrel;

/// <summary>A post for the player's friends.</summary>
public sealed class OstrelAuthenticationPost : OstrelRecord
{
    public string? Link;
    public string? Caption;
    public string? Message;
    public string? LocalImageURL;
    public OstrelAuthenticationNetwork SocialId;

    /// <summary>
    /// A missing "socialId" is read as -1, but one that is not an integer, such as "abc", as 0.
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

    public override Dictionary<string, object?> ToDictionary() =>
        Present(
            new()
            {
                ["link"] = Link,
                ["caption"] = Caption,
                ["message"] = Message,
                ["localImageURL"] = LocalImageURL,
                ["socialId"] = SocialId,
            }
        );
}

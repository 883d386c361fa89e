/*
 * Joins the user and access token of a login and converts them together to and from a dictionary.
 * Each part is converted by its own class, and the results are nested here under user and
 * accessToken. ToString tells whether a token exists but does not print its value.
 */
namespace Ostrel;

/// <summary>User and access token of a login.</summary>
public sealed class OstrelAuthenticationCredential : OstrelRecord
{
    public string? UserIdentifier;
    public OstrelAuthenticationUser? User;
    public OstrelAuthenticationAccessToken? AccessToken;
    public OstrelAuthenticationNetwork SocialId;

    /// <summary>
    /// Null gives null, for the whole and for each part: a null user map leaves User null.
    /// </summary>
    public static OstrelAuthenticationCredential? objectFromDictionary(Dictionary<string, object?>? dict) =>
        dict == null
            ? null
            : new()
            {
                UserIdentifier = dict.Text("userIdentifier"),
                User = OstrelAuthenticationUser.objectFromDictionary(dict.Map("user")),
                AccessToken = OstrelAuthenticationAccessToken.objectFromDictionary(dict.Map("accessToken")),
                SocialId = dict.Enum<OstrelAuthenticationNetwork>("socialId"),
            };

    /// <summary>
    /// The ?. lets a missing user or token reach AsJson as null instead of failing.
    /// </summary>
    public override Dictionary<string, object?> ToDictionary() =>
        Present(
            new()
            {
                ["userIdentifier"] = UserIdentifier,
                ["user"] = AsJson(User?.ToDictionary()),
                ["accessToken"] = AsJson(AccessToken?.ToDictionary()),
                ["socialId"] = SocialId,
            }
        );

    /// <summary>For logs: the user, and whether there is a token.</summary>
    public override string ToString() =>
        $"{UserIdentifier} ({SocialId}), {(AccessToken == null ? "without" : "with")} a token";
}

/*
 * Holds the access token of a login with its scopes and expiry, and converts it to and from a
 * dictionary. Scopes are enum values in memory and texts in the dictionary; ScopeTexts links the
 * two, so its order must follow OstrelAuthenticationScope. isExpired compares strictly with the
 * current Unix time, so a date equal to the current second has not yet expired.
 */
using Ostrel.JSON;

namespace Ostrel;

/// <summary>Access token of a login.</summary>
public sealed class OstrelAuthenticationAccessToken : OstrelRecord
{
    /// <summary>Indexed by scope. "email" occurs twice; parsing returns the first.</summary>
    private static readonly string[] ScopeTexts =
    [
        "ostrel_auth_full_name",
        "ostrel_auth_email",
        "email",
        "user_friends",
        "user_about_me",
        "user_birthday",
        "user_gender",
        "user_hometown",
        "user_location",
        "amazon_profile",
        "amazon_postal_code",
        "friends",
        "email",
        "wall",
        "groups",
        "photos",
        "status",
        "messages",
        "notifications",
    ];

    public string? UserId;
    public string? AccessToken;
    public string? TokenSecret;

    /// <summary>Unix time in seconds.</summary>
    public double ExpirationDate;
    /// <summary>
    /// May hold −1 for texts that ScopeTexts does not know, since parsing keeps such entries
    /// instead of dropping them.
    /// </summary>
    public List<OstrelAuthenticationScope>? AuthorizedScopes;
    public Dictionary<string, object?>? OptionalParams;
    public OstrelAuthenticationNetwork SocialId;

    /// <summary>
    /// A null dictionary gives null, and a null list of scope texts leaves AuthorizedScopes null.
    /// </summary>
    public static OstrelAuthenticationAccessToken? objectFromDictionary(Dictionary<string, object?>? dict) =>
        dict == null
            ? null
            : new()
            {
                UserId = dict.Text("userId"),
                AccessToken = dict.Text("accessToken"),
                TokenSecret = dict.Text("tokenSecret"),
                ExpirationDate = OstrelJSONHelper.safeGetDoubleFromDictionary(dict, "expirationDate", -1),
                AuthorizedScopes = dict.Texts("authorizedScopes")?.ConvertAll(ScopeFromText),
                OptionalParams = dict.Map("optionalParams"),
                SocialId = dict.Enum<OstrelAuthenticationNetwork>("socialId"),
            };

    /// <summary>
    /// A null scope list is written like an empty one, so the output does not tell them apart. The
    /// whole list becomes one JSON text.
    /// </summary>
    public override Dictionary<string, object?> ToDictionary() =>
        Present(
            new()
            {
                ["userId"] = UserId,
                ["accessToken"] = AccessToken,
                ["tokenSecret"] = TokenSecret,
                ["expirationDate"] = ExpirationDate,
                ["authorizedScopes"] = Json.Serialize(
                    AuthorizedScopes?.ConvertAll(getStringScopeFromEnum) ?? []
                ),
                ["optionalParams"] = AsJson(OptionalParams),
                ["socialId"] = SocialId,
            }
        );

    /// <summary>
    /// Looks up by number: KindlenetWall is 13 and gives "wall". A number outside 0 to 18, such as
    /// −1, gives the fallback instead of an exception.
    /// </summary>
    public static string getStringScopeFromEnum(OstrelAuthenticationScope scope) =>
        ScopeTexts.ElementAtOrDefault((int)scope) ?? "";

    /// <summary>−1 if the scope is unknown.</summary>
    private static OstrelAuthenticationScope ScopeFromText(string text) =>
        (OstrelAuthenticationScope)Array.IndexOf(ScopeTexts, text);

    /// <summary>A token without a date does not expire.</summary>
    public bool isExpired() =>
        Math.Abs(ExpirationDate) >= 0.01 && ExpirationDate < Clock.Utc.ToUnixTimeSeconds();
}

using Ostrel.JSON;

namespace Ostrel;

/// <summary>Proves a login to others.</summary>
public sealed class OstrelAuthenticationAccessToken : OstrelRecord
{
    public string? UserId;
    public string? AccessToken;
    public string? TokenSecret;

    /// <summary>Seconds since 1970.</summary>
    public double ExpirationDate;
    public List<OstrelAuthenticationScope>? AuthorizedScopes;
    public Dictionary<string, object?>? OptionalParams;
    public OstrelAuthenticationNetwork SocialId;

    public static OstrelAuthenticationAccessToken? objectFromDictionary(Dictionary<string, object?>? dict) =>
        dict == null
            ? null
            : new()
            {
                UserId = dict.Text("userId"),
                AccessToken = dict.Text("accessToken"),
                TokenSecret = dict.Text("tokenSecret"),
                ExpirationDate = OstrelJSONHelper.safeGetDoubleFromDictionary(dict, "expirationDate", -1),
                AuthorizedScopes = dict.Texts("authorizedScopes")
                    ?.ConvertAll(OstrelAuthenticationScopes.Parse),
                OptionalParams = dict.Map("optionalParams"),
                SocialId = dict.Enum<OstrelAuthenticationNetwork>("socialId"),
            };

    public override Dictionary<string, object?> ToDictionary()
    {
        Dictionary<string, object?> dict = new()
        {
            ["expirationDate"] = ExpirationDate,
            ["authorizedScopes"] = Json.Serialize(
                AuthorizedScopes?.ConvertAll(OstrelAuthenticationScopes.ToText) ?? []
            ),
            ["socialId"] = SocialId,
        };
        if (UserId != null)
            dict["userId"] = UserId;
        if (AccessToken != null)
            dict["accessToken"] = AccessToken;
        if (TokenSecret != null)
            dict["tokenSecret"] = TokenSecret;
        if (OptionalParams != null)
            dict["optionalParams"] = Json.Serialize(OptionalParams);
        return dict;
    }

    /// <summary>No date means that it lasts.</summary>
    public bool isExpired() =>
        Math.Abs(ExpirationDate) >= 0.01 && ExpirationDate < Clock.Utc.ToUnixTimeSeconds();
}

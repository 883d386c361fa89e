using Ostrel.JSON;

namespace Ostrel;

/// <summary>Who has logged in, and with what.</summary>
public sealed class OstrelAuthenticationCredential : OstrelRecord
{
    public string? UserIdentifier;
    public OstrelAuthenticationUser? User;
    public OstrelAuthenticationAccessToken? AccessToken;
    public OstrelAuthenticationNetwork SocialId;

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

    public override Dictionary<string, object?> ToDictionary()
    {
        Dictionary<string, object?> dict = new() { ["socialId"] = SocialId };
        if (UserIdentifier != null)
            dict["userIdentifier"] = UserIdentifier;
        if (User != null)
            dict["user"] = Json.Serialize(User.ToDictionary());
        if (AccessToken != null)
            dict["accessToken"] = Json.Serialize(AccessToken.ToDictionary());
        return dict;
    }

    /// <summary>For logs: who, and whether there is a token.</summary>
    public override string ToString() =>
        $"{UserIdentifier} ({SocialId}), {(AccessToken == null ? "without" : "with")} a token";
}

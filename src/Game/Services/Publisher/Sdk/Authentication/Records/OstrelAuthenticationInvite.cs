/*
 * Holds an invitation to play and converts it to and from a dictionary. Incoming data goes through
 * objectFromDictionary, outgoing data through ToDictionary and then Present; the keys in both must
 * match. The two user lists stay separate, and nothing here moves an id from one to the other.
 */
namespace Ostrel;

/// <summary>An invitation to play.</summary>
public sealed class OstrelAuthenticationInvite : OstrelRecord
{
    public string? InviteId;
    public string? Message;
    public string? Title;
    public List<string>? InvitedUserIds;
    public List<string>? UserIdsToInvite;
    public string? Data;
    public bool Frictionless;
    public bool NonUsers;
    public OstrelAuthenticationNetwork SocialId;

    /// <summary>
    /// A null dictionary gives null, not an empty invite; Frictionless and NonUsers pass false as
    /// their default.
    /// </summary>
    public static OstrelAuthenticationInvite? objectFromDictionary(Dictionary<string, object?>? dict) =>
        dict == null
            ? null
            : new()
            {
                InviteId = dict.Text("inviteId"),
                Message = dict.Text("message"),
                Title = dict.Text("title"),
                InvitedUserIds = dict.Texts("invitedUserIds"),
                UserIdsToInvite = dict.Texts("userIdsToInvite"),
                Data = dict.Text("data"),
                Frictionless = OstrelJSONHelper.safeGetBoolFromDictionary(dict, "frictionless", false),
                NonUsers = OstrelJSONHelper.safeGetBoolFromDictionary(dict, "nonUsers", false),
                SocialId = dict.Enum<OstrelAuthenticationNetwork>("socialId"),
            };

    /// <summary>
    /// The lists go in as lists, not as JSON text, unlike the scopes of an access token.
    /// </summary>
    public override Dictionary<string, object?> ToDictionary() =>
        Present(
            new()
            {
                ["inviteId"] = InviteId,
                ["message"] = Message,
                ["title"] = Title,
                ["invitedUserIds"] = InvitedUserIds,
                ["userIdsToInvite"] = UserIdsToInvite,
                ["data"] = Data,
                ["frictionless"] = Frictionless,
                ["nonUsers"] = NonUsers,
                ["socialId"] = SocialId,
            }
        );
}

/*
 * Holds an invitation and converts it to and from a dictionary with string keys.
 * objectFromDictionary reads the keys and ToDictionary writes the same ones, so a renamed key must
 * change in both. Unset texts and lists are left out when writing, while the two flags and the
 * network are always written.
 */
namespace Ostrel;

/// <summary>Asks others to play.</summary>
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
    /// A null dictionary gives null rather than an empty invite; both flags pass false as their
    /// default.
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

    public override Dictionary<string, object?> ToDictionary()
    {
        // Value types cannot be null, so these go in unchecked.
        Dictionary<string, object?> dict = new()
        {
            ["frictionless"] = Frictionless,
            ["nonUsers"] = NonUsers,
            ["socialId"] = SocialId,
        };
        if (InviteId != null)
            dict["inviteId"] = InviteId;
        if (Message != null)
            dict["message"] = Message;
        if (Title != null)
            dict["title"] = Title;
        // The dictionary gets the list itself, not a copy, so later changes to the list show in
        // both.
        if (InvitedUserIds != null)
            dict["invitedUserIds"] = InvitedUserIds;
        if (UserIdsToInvite != null)
            dict["userIdsToInvite"] = UserIdsToInvite;
        if (Data != null)
            dict["data"] = Data;
        return dict;
    }
}

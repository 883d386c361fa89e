/*
 * Holds a user's profile from one network and converts it to and from a dictionary with string
 * keys. objectFromDictionary and ToDictionary must use the same keys. Null fields are left out on
 * writing; the birth date and the optional parameters are written as JSON text, the rest as they
 * are. displayName picks one name to show from the name fields.
 */
using Ostrel.JSON;

namespace Ostrel;

/// <summary>A player, as a network knows him.</summary>
public sealed class OstrelAuthenticationUser : OstrelRecord
{
    public string? UserId;
    public string? NickName;
    public string? FullName;
    public string? FirstName;
    public string? LastName;
    public string? MiddleName;
    public OstrelAuthenticationDate? BirthDate;
    public string? Location;
    public string? Gender;
    public string? Email;
    public Dictionary<string, object?>? OptionalParams;
    public string? OriginalAvatarUrl;
    public string? SmallAvatarUrl;
    public string? NormalAvatarUrl;
    public string? BigAvatarUrl;
    public OstrelAuthenticationNetwork SocialId;

    /// <summary>
    /// A null dictionary gives null. The birth date is read from its own nested map, and
    /// OstrelAuthenticationDate returns null for a null map, so a user may have no BirthDate.
    /// </summary>
    public static OstrelAuthenticationUser? objectFromDictionary(Dictionary<string, object?>? dict) =>
        dict == null
            ? null
            : new()
            {
                UserId = dict.Text("userId"),
                NickName = dict.Text("nickName"),
                FullName = dict.Text("fullName"),
                FirstName = dict.Text("firstName"),
                LastName = dict.Text("lastName"),
                MiddleName = dict.Text("middleName"),
                BirthDate = OstrelAuthenticationDate.objectFromDictionary(dict.Map("birthDate")),
                Location = dict.Text("location"),
                Gender = dict.Text("gender"),
                Email = dict.Text("email"),
                OptionalParams = dict.Map("optionalParams"),
                OriginalAvatarUrl = dict.Text("originalAvatarUrl"),
                SmallAvatarUrl = dict.Text("smallAvatarUrl"),
                NormalAvatarUrl = dict.Text("normalAvatarUrl"),
                BigAvatarUrl = dict.Text("bigAvatarUrl"),
                SocialId = dict.Enum<OstrelAuthenticationNetwork>("socialId"),
            };

    public override Dictionary<string, object?> ToDictionary()
    {
        // The network is the one entry always present; a user with just UserId set gives two
        // entries, socialId and userId.
        Dictionary<string, object?> dict = new() { ["socialId"] = SocialId };
        if (UserId != null)
            dict["userId"] = UserId;
        if (NickName != null)
            dict["nickName"] = NickName;
        if (FullName != null)
            dict["fullName"] = FullName;
        if (FirstName != null)
            dict["firstName"] = FirstName;
        if (LastName != null)
            dict["lastName"] = LastName;
        if (MiddleName != null)
            dict["middleName"] = MiddleName;
        // Turned into a dictionary first and then into JSON text, so the entry holds a string, not
        // a nested dictionary.
        if (BirthDate != null)
            dict["birthDate"] = Json.Serialize(BirthDate.ToDictionary());
        if (Location != null)
            dict["location"] = Location;
        if (Gender != null)
            dict["gender"] = Gender;
        if (Email != null)
            dict["email"] = Email;
        if (OptionalParams != null)
            dict["optionalParams"] = Json.Serialize(OptionalParams);
        if (OriginalAvatarUrl != null)
            dict["originalAvatarUrl"] = OriginalAvatarUrl;
        if (SmallAvatarUrl != null)
            dict["smallAvatarUrl"] = SmallAvatarUrl;
        if (NormalAvatarUrl != null)
            dict["normalAvatarUrl"] = NormalAvatarUrl;
        if (BigAvatarUrl != null)
            dict["bigAvatarUrl"] = BigAvatarUrl;
        return dict;
    }

    /// <summary>One size serves all.</summary>
    public string? getAvatarUrlForImageWidth(long width, long height) => OriginalAvatarUrl;

    /// <summary>
    /// Chooses a name in order: full name, first name with last name, nickname, otherwise null.
    /// Empty texts count as missing. MiddleName is not used.
    /// </summary>
    public string? displayName()
    {
        if (!string.IsNullOrEmpty(FullName))
            return FullName;
        // FirstName "A" with LastName "B" gives "A B", and without LastName it gives "A". A
        // LastName alone is passed over in favour of the nickname.
        if (!string.IsNullOrEmpty(FirstName))
            return string.IsNullOrEmpty(LastName) ? FirstName : $"{FirstName} {LastName}";
        return string.IsNullOrEmpty(NickName) ? null : NickName;
    }
}

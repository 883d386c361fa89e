/*
 * Holds a player's profile and converts it to and from an untyped dictionary. objectFromDictionary
 * fills the fields from parsed JSON, and ToDictionary writes them under the same keys, so a key
 * renamed in one must be renamed in the other. The birth date is a record of its own, nested as a
 * further dictionary. The display name and the avatar address are derived from the fields at each
 * call, so they follow later changes.
 */
namespace Ostrel;

/// <summary>A player's profile in a network.</summary>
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
    /// <summary>
    /// After objectFromDictionary this is the same instance that the source dictionary holds, so a
    /// change here also shows there.
    /// </summary>
    public Dictionary<string, object?>? OptionalParams;
    public string? OriginalAvatarUrl;
    public string? SmallAvatarUrl;
    public string? NormalAvatarUrl;
    public string? BigAvatarUrl;
    public OstrelAuthenticationNetwork SocialId;

    /// <summary>
    /// Missing keys and values of another type give null texts: a numeric "userId" such as 42 is
    /// read as null, not as "42". SocialId becomes -1 without its key and 0 if the value is not an
    /// integer.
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

    public override Dictionary<string, object?> ToDictionary() =>
        Present(
            new()
            {
                ["userId"] = UserId,
                ["nickName"] = NickName,
                ["fullName"] = FullName,
                ["firstName"] = FirstName,
                ["lastName"] = LastName,
                ["middleName"] = MiddleName,
                ["birthDate"] = AsJson(BirthDate?.ToDictionary()),
                ["location"] = Location,
                ["gender"] = Gender,
                ["email"] = Email,
                ["socialId"] = SocialId,
                ["optionalParams"] = AsJson(OptionalParams),
                ["originalAvatarUrl"] = OriginalAvatarUrl,
                ["smallAvatarUrl"] = SmallAvatarUrl,
                ["normalAvatarUrl"] = NormalAvatarUrl,
                ["bigAvatarUrl"] = BigAvatarUrl,
            }
        );

    /// <summary>The size is ignored, because there is only one image.</summary>
    public string? getAvatarUrlForImageWidth(long width, long height) => OriginalAvatarUrl;

    /// <summary>
    /// Takes the first usable name, and null if there is none. A last name alone is passed over:
    /// with only LastName "Lee" and NickName "Lee7", the result is "Lee7".
    /// </summary>
    public string? displayName()
    {
        if (!string.IsNullOrEmpty(FullName))
            return FullName;
        if (!string.IsNullOrEmpty(FirstName))
            return string.IsNullOrEmpty(LastName) ? FirstName : $"{FirstName} {LastName}";
        return string.IsNullOrEmpty(NickName) ? null : NickName;
    }
}

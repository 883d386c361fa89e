/*
 * Maps login scopes to texts and back. The enum has no explicit numbers, so a scope's position is
 * its index into the text table, and both must be kept in the same order. ToText looks up by
 * index, and Parse searches the table from the start.
 */
namespace Ostrel;

/// <summary>What a login lets the game see.</summary>
public enum OstrelAuthenticationScope
{
    SIWAFullName,
    SIWAEmail,
    FacebookEmail,
    FacebookFriends,
    FacebookUserAboutMe,
    FacebookBirthday,
    FacebookGender,
    FacebookHometown,
    FacebookLocation,
    AmazonProfile,
    AmazonPostalCode,
    KindlenetFriends,
    /// <summary>
    /// Number 12, which shares its text with FacebookEmail, number 2, so ToText followed by Parse
    /// turns 12 into 2.
    /// </summary>
    KindlenetEmail,
    KindlenetWall,
    KindlenetGroups,
    KindlenetPhotos,
    KindlenetStatus,
    KindlenetMessages,
    KindlenetNotifications,
}

internal static class OstrelAuthenticationScopes
{
    /// <summary>By the number of the scope. "email" stands twice; read, it is the first.</summary>
    private static readonly string[] _texts =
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

    /// <summary>
    /// A number outside the table, such as −1 from Parse, gives the fallback text instead of an
    /// exception.
    /// </summary>
    public static string ToText(this OstrelAuthenticationScope scope) =>
        _texts.ElementAtOrDefault((int)scope) ?? "";

    /// <summary>−1 for an unknown one.</summary>
    public static OstrelAuthenticationScope Parse(string? text) =>
        (OstrelAuthenticationScope)Array.IndexOf(_texts, text);
}

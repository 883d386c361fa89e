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
    KindlenetEmail,
    KindlenetWall,
    KindlenetGroups,
    KindlenetPhotos,
    KindlenetStatus,
    KindlenetMessages,
    KindlenetNotifications,
}

/*
 * Lists login permissions, grouped by network. The values run from 0 to 18 and are not bit flags,
 * so several permissions need a collection.
 */
namespace Ostrel;

/// <summary>Permissions of a login.</summary>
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

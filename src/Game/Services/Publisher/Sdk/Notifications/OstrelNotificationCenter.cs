/*
 * Defines the shared entry point for notifications that platform classes implement. Scheduling,
 * searching and removing work by identifier, and queries answer through completions. The abstract
 * methods are what a platform must supply; the virtual ones have defaults that do nothing or
 * report an empty result, and a platform overrides those it supports.
 */
namespace Ostrel;

/// <summary>
/// Schedules notifications, and informs delegates when one is shown or tapped. Functions that a platform does not
/// support do nothing.
/// </summary>
public abstract class OstrelNotificationCenter : OstrelNotificationChannels
{
    public static OstrelNotificationCenter getInstance() =>
        OstrelPlatform.Once(platform => platform.NewNotificationCenter());

    /// <summary>
    /// The general delegate is separate from the local and remote ones, which divide notifications
    /// by where they come from.
    /// </summary>
    public virtual IOstrelNotificationCenterDelegate? Delegate { get; set; }
    public virtual IOstrelNotificationCenterLocalDelegate? LocalDelegate { get; set; }
    public virtual IOstrelNotificationCenterRemoteDelegate? RemoteDelegate { get; set; }
    public virtual IOstrelNotificationCenterAuthorizationDelegate? AuthorizationDelegate { get; set; }

    /// <summary>Token for notifications from a server; empty if the platform has none.</summary>
    public virtual string DeviceToken => "";

    /// <summary>Replaces a scheduled notification with the same identifier.</summary>
    public abstract void addNotification(OstrelNotification? notification);
    /// <summary>
    /// The completion must accept null. The identifier is text, so a notification created with the
    /// number 7 is searched for as "7".
    /// </summary>
    public abstract void findPendingNotificationWithIdentifier(
        string identifier,
        Action<OstrelNotification?> completion
    );
    public abstract void getPendingNotificationsWithCompletionHandler(
        Action<List<OstrelNotification>> completion
    );
    public abstract void removePendingNotificationsWithIdentifiers(List<string> identifiers);
    public abstract void removeAllPendingNotifications();

    /// <summary>Whether the system allows the game to show notifications.</summary>
    public abstract void isNotificationsEnabledWithCompletion(Action<bool> completion);
    /// <summary>
    /// The default argument covers all types, whereas isOstrelNotificationsEnabled has to be told
    /// which type is meant.
    /// </summary>
    public abstract void enableOstrelNotifications(
        OstrelNotificationsType type = OstrelNotificationsType.All
    );
    public abstract void disableOstrelNotifications(
        OstrelNotificationsType type = OstrelNotificationsType.All
    );
    /// <summary>
    /// Concerns the game's own switch for a type; the system's permission is queried by
    /// isNotificationsEnabledWithCompletion.
    /// </summary>
    public abstract bool isOstrelNotificationsEnabled(OstrelNotificationsType type);

    // Only iOS stores delivered notifications and requires permission.

    public virtual void findDeliveredNotificationWithIdentifier(
        string identifier,
        Action<OstrelNotification?> completion
    ) => completion(null);

    /// <summary>
    /// Reports an empty list rather than null, so callers can loop over it without a check.
    /// </summary>
    public virtual void getDeliveredNotificationsWithCompletionHandler(
        Action<List<OstrelNotification>> completion
    ) => completion([]);

    public virtual void removeDeliveredNotificationsWithIdentifiers(List<string> identifiers) { }

    public virtual void removeAllDeliveredNotifications() { }

    public virtual void registerCategories(List<OstrelNotificationCategory>? categories) { }

    /// <summary>
    /// Null tells the caller that the platform has no settings to report, so the completion has to
    /// handle it.
    /// </summary>
    public virtual void getUserSettingsWithCompletionHandler(
        Action<OstrelNotificationSettings?> completion
    ) => completion(null);

    public virtual void sendDeviceTokenToOstrelServerAsString(string deviceToken) { }

    public virtual void registerForNotificationsAndRequestAuthorisation() { }

    /// <summary>
    /// The options are flags and can be combined: Badge | Alert is 1 + 4 = 5. By default nothing is
    /// asked, and AuthorizationDelegate is not called.
    /// </summary>
    public virtual void requestNotificationsAuthorisationFromUserWithTypes(
        OstrelNotificationAuthorizationOptionType options
    ) { }

    public virtual void excludePermissionsForNotificationsAuthorizationRequest(
        OstrelNotificationAuthorizationOptionType options
    ) { }

    public virtual void requestDeviceTokenForRemoteNotifications() { }

    public virtual void manuallyStartCenter() { }
}

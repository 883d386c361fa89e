/*
 * Declares the native functions for scheduling, finding and removing notifications, for
 * permissions and for device tokens. Most take the object from currentCenterNative as native, and
 * OstrelNotificationCenter keeps that object for its calls. One-time answers use callbacks with a
 * token, while repeated events such as received and clicked use event types without one.
 * Notifications, categories and lists of identifiers travel as JSON text.
 */
namespace Ostrel.iOS;

// Notifications. "native" is the library's notification center. Functions without a result get 0 as token.
public partial interface IOstrelNative
{
    /// <summary>
    /// The default 0 is a null handle, which callers still pass on to the other functions.
    /// </summary>
    nint currentCenterNative() => 0;
    void manuallyStartCenterNative() { }
    void delegateNativeSetter(nint unused, nint native, TextEvent received, TextEvent clicked) { }
    /// <summary>
    /// Received and clicked have the same type in these setters, so swapped handlers would compile.
    /// </summary>
    void remoteDelegateNativeSetter(nint unused, nint native, TextEvent received, TextEvent clicked) { }
    void localDelegateNativeSetter(nint unused, nint native, TextEvent received, TextEvent clicked) { }
    /// <summary>
    /// The event has no token, so it cannot be matched to a particular permission request.
    /// </summary>
    void authorizationDelegateNativeSetter(nint unused, nint native, FlagEvent granted) { }

    // Scheduled and delivered notifications.
    void addNotificationNative(nint unused, nint native, string notification) { }
    void findPendingNotificationWithIdentifierNative(
        nint token,
        nint native,
        string identifier,
        TextCallback callback
    ) { }
    void getPendingNotificationsWithCompletionHandlerNative(
        nint token,
        nint native,
        TextCallback callback
    ) { }
    /// <summary>
    /// Identifiers is the JSON form of a list of strings, even for a single one.
    /// </summary>
    void removePendingNotificationsWithIdentifiersNative(nint unused, nint native, string identifiers) { }
    void removeAllPendingNotificationsNative(nint unused, nint native) { }
    void findDeliveredNotificationWithIdentifierNative(
        nint token,
        nint native,
        string identifier,
        TextCallback callback
    ) { }
    void getDeliveredNotificationsWithCompletionHandlerNative(
        nint token,
        nint native,
        TextCallback callback
    ) { }
    void removeDeliveredNotificationsWithIdentifiersNative(nint unused, nint native, string identifiers) { }
    void removeAllDeliveredNotificationsNative(nint unused, nint native) { }
    /// <summary>
    /// Categories is a JSON array with one object for each category.
    /// </summary>
    void registerCategoriesNative(nint unused, nint native, string categories) { }

    // Permissions.
    void isNotificationsEnabledWithCompletionNative(nint token, nint native, FlagCallback callback) { }
    void getUserSettingsWithCompletionHandlerNative(nint token, nint native, TextCallback callback) { }
    void registerForNotificationsAndRequestAuthorisationNative(nint unused, nint native) { }
    /// <summary>
    /// Options is the numeric value of OstrelNotificationAuthorizationOptionType.
    /// </summary>
    void requestNotificationsAuthorisationFromUserWithTypesNative(nint unused, nint native, int options) { }
    /// <summary>
    /// Takes no center object, unlike the permission functions around it.
    /// </summary>
    void excludePermissionsForNotificationsAuthorizationRequestNative(int options) { }
    /// <summary>
    /// Type is the numeric value of OstrelNotificationsType, here and in the next two functions.
    /// </summary>
    void enableOstrelNotificationsNative(nint unused, nint native, int type) { }
    void disableOstrelNotificationsNative(nint unused, nint native, int type) { }
    bool isOstrelNotificationsEnabledNative(nint unused, nint native, int type) => false;

    // Notifications from a server.
    string deviceTokenNativeGetter(nint unused, nint native) => "";
    void sendDeviceTokenToOstrelServerAsStringNative(nint unused, nint native, string deviceToken) { }
    void requestDeviceTokenForRemoteNotificationsNative(nint unused, nint native) { }

    // The older notification manager.
    void ostrelNotificationsSetDelegateNative(TextEvent received, TextEvent clicked) { }
    /// <summary>
    /// These functions take neither a center object nor a token.
    /// </summary>
    void ostrelNotificationsAddNotificationNative(string notification) { }
    string ostrelNotificationsGetAllNotificationsNative() => "";
    /// <summary>
    /// The older manager identifies a notification by number, the center by string.
    /// </summary>
    void ostrelNotificationsRemoeNotificationNative(int notificationId) { }
    string ostrelNotificationsGetNotificationNative(int notificationId) => "";
    /// <summary>
    /// The answer comes as an event without a token, so overlapping requests cannot be told apart.
    /// </summary>
    void ostrelNotificationsAreNotificationsEnabledNative(FlagEvent enabled) { }
    void ostrelNotificationsNotificationsSettingsNative(TextEvent settings) { }
    void ostrelNotificationsSetCategoriesNative(string categoriesIds) { }
}

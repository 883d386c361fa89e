/*
 * Manages notifications through the native center object and converts between managed objects and
 * JSON. Requests with a completion store it under a token, and the static receivers parse the
 * reply and pass it to Answer, which calls the handler once on the main thread. Delegate events
 * have no token: their handlers go through currentCenter to the delegate set at delivery time.
 * Calls without a result pass NoToken.
 */
using Ostrel.JSON;
using static Ostrel.iOS.OstrelNative;
using static Ostrel.OstrelJSONHelper;

namespace Ostrel.iOS;

/// <summary>Results and events are delivered later, on the main thread.</summary>
public sealed class OstrelNotificationCenter : Ostrel.OstrelNotificationCenter
{
    /// <summary>
    /// Token starts counting at 1, so 0 does not belong to a stored handler until the counter wraps
    /// around.
    /// </summary>
    private const nint NoToken = 0;

    /// <summary>
    /// Read once at construction. If OstrelNative.Library is still null then, this stays 0 even
    /// after a library is set, so the library must be set before the first call to currentCenter.
    /// </summary>
    private readonly nint nativeObject = Native.currentCenterNative();

    /// <summary>
    /// Private, so that instances come only from currentCenter. The static event handlers depend on
    /// it returning the instance whose delegates were set.
    /// </summary>
    private OstrelNotificationCenter() { }

    public static OstrelNotificationCenter currentCenter() =>
        OstrelPlatform.Once(_ => new OstrelNotificationCenter());

    /// <summary>
    /// Only the setter is overridden; reading the property still uses the base getter.
    /// </summary>
    public override IOstrelNotificationCenterDelegate? Delegate
    {
        set
        {
            // Stored before the native registration, so an event raised during that call finds the
            // new delegate.
            base.Delegate = value;
            // The handlers are registered again at each assignment, also for null. With a null
            // delegate, events are parsed and then ignored.
            Native.delegateNativeSetter(
                NoToken,
                nativeObject,
                static json => Tell(json, it => currentCenter().Delegate?.OnNotificationReceive(it)),
                static json => Tell(json, it => currentCenter().Delegate?.OnNotificationClick(it))
            );
        }
    }

    /// <summary>
    /// Works like Delegate but registers with the local setter, so these events reach only the
    /// local delegate.
    /// </summary>
    public override IOstrelNotificationCenterLocalDelegate? LocalDelegate
    {
        set
        {
            base.LocalDelegate = value;
            Native.localDelegateNativeSetter(
                NoToken,
                nativeObject,
                static json =>
                    Tell(json, it => currentCenter().LocalDelegate?.OnLocalNotificationReceive(it)),
                static json => Tell(json, it => currentCenter().LocalDelegate?.OnLocalNotificationClick(it))
            );
        }
    }

    /// <summary>
    /// Same pattern with the remote setter. The three delegates are independent, and setting one
    /// does not clear another.
    /// </summary>
    public override IOstrelNotificationCenterRemoteDelegate? RemoteDelegate
    {
        set
        {
            base.RemoteDelegate = value;
            Native.remoteDelegateNativeSetter(
                NoToken,
                nativeObject,
                static json =>
                    Tell(json, it => currentCenter().RemoteDelegate?.OnRemoteNotificationReceive(it)),
                static json => Tell(json, it => currentCenter().RemoteDelegate?.OnRemoteNotificationClick(it))
            );
        }
    }

    public override IOstrelNotificationCenterAuthorizationDelegate? AuthorizationDelegate
    {
        set
        {
            base.AuthorizationDelegate = value;
            // Permission results are a plain bool, so this handler skips the JSON parsing of the
            // other delegates.
            Native.authorizationDelegateNativeSetter(NoToken, nativeObject, authorizationReciever);
        }
    }

    /// <summary>
    /// Asks the library at each read and caches nothing.
    /// </summary>
    public override string DeviceToken => Native.deviceTokenNativeGetter(NoToken, nativeObject);

    public override void addNotification(OstrelNotification? notification) =>
        Native.addNotificationNative(
            NoToken,
            nativeObject,
            Json.Serialize(notification?.dictionaryDescription())
        );

    /// <summary>
    /// The completion receives null if the reply cannot be read as a notification.
    /// </summary>
    public override void findPendingNotificationWithIdentifier(
        string identifier,
        Action<OstrelNotification?> completion
    ) =>
        Native.findPendingNotificationWithIdentifierNative(
            Token(completion),
            nativeObject,
            identifier,
            notificationReciever
        );

    /// <summary>
    /// The whole list arrives in one call of the completion, parsed by notificationsReciever.
    /// </summary>
    public override void getPendingNotificationsWithCompletionHandler(
        Action<List<OstrelNotification>> completion
    ) =>
        Native.getPendingNotificationsWithCompletionHandlerNative(
            Token(completion),
            nativeObject,
            notificationsReciever
        );

    public override void removePendingNotificationsWithIdentifiers(List<string> identifiers) =>
        Native.removePendingNotificationsWithIdentifiersNative(
            NoToken,
            nativeObject,
            Json.Serialize(identifiers)
        );

    public override void removeAllPendingNotifications() =>
        Native.removeAllPendingNotificationsNative(NoToken, nativeObject);

    /// <summary>
    /// Shares notificationReciever with the pending search; the token alone tells the two requests
    /// apart.
    /// </summary>
    public override void findDeliveredNotificationWithIdentifier(
        string identifier,
        Action<OstrelNotification?> completion
    ) =>
        Native.findDeliveredNotificationWithIdentifierNative(
            Token(completion),
            nativeObject,
            identifier,
            notificationReciever
        );

    public override void getDeliveredNotificationsWithCompletionHandler(
        Action<List<OstrelNotification>> completion
    ) =>
        Native.getDeliveredNotificationsWithCompletionHandlerNative(
            Token(completion),
            nativeObject,
            notificationsReciever
        );

    public override void removeDeliveredNotificationsWithIdentifiers(List<string> identifiers) =>
        Native.removeDeliveredNotificationsWithIdentifiersNative(
            NoToken,
            nativeObject,
            Json.Serialize(identifiers)
        );

    public override void removeAllDeliveredNotifications() =>
        Native.removeAllDeliveredNotificationsNative(NoToken, nativeObject);

    public override void registerCategories(List<OstrelNotificationCategory>? categories)
    {
        // A null list leaves the registered categories alone, while an empty list is still sent.
        if (categories == null)
            return;
        // Select is lazy, so the categories are converted while Serialize walks through them.
        string json = Json.Serialize(categories.Select(category => category.dictionaryDescription()));
        Native.registerCategoriesNative(NoToken, nativeObject, json);
    }

    /// <summary>
    /// The answer is already a bool, so the shared FlagReciever serves without parsing.
    /// </summary>
    public override void isNotificationsEnabledWithCompletion(Action<bool> completion) =>
        Native.isNotificationsEnabledWithCompletionNative(Token(completion), nativeObject, FlagReciever);

    public override void getUserSettingsWithCompletionHandler(
        Action<OstrelNotificationSettings?> completion
    ) => Native.getUserSettingsWithCompletionHandlerNative(Token(completion), nativeObject, settingsReciever);

    public override void sendDeviceTokenToOstrelServerAsString(string deviceToken) =>
        Native.sendDeviceTokenToOstrelServerAsStringNative(NoToken, nativeObject, deviceToken);

    public override void registerForNotificationsAndRequestAuthorisation() =>
        Native.registerForNotificationsAndRequestAuthorisationNative(NoToken, nativeObject);

    /// <summary>
    /// Only the enum's numeric value crosses over, so its numbers must agree with those of the
    /// library.
    /// </summary>
    public override void requestNotificationsAuthorisationFromUserWithTypes(
        OstrelNotificationAuthorizationOptionType options
    ) => Native.requestNotificationsAuthorisationFromUserWithTypesNative(NoToken, nativeObject, (int)options);

    public override void excludePermissionsForNotificationsAuthorizationRequest(
        OstrelNotificationAuthorizationOptionType options
    ) => Native.excludePermissionsForNotificationsAuthorizationRequestNative((int)options);

    public override void requestDeviceTokenForRemoteNotifications() =>
        Native.requestDeviceTokenForRemoteNotificationsNative(NoToken, nativeObject);

    public override void manuallyStartCenter() => Native.manuallyStartCenterNative();

    /// <summary>
    /// An omitted type takes its default from the variable's static type, so changing it here does
    /// not affect calls made through the base class.
    /// </summary>
    public override void enableOstrelNotifications(
        OstrelNotificationsType type = OstrelNotificationsType.All
    ) => Native.enableOstrelNotificationsNative(NoToken, nativeObject, (int)type);

    public override void disableOstrelNotifications(
        OstrelNotificationsType type = OstrelNotificationsType.All
    ) => Native.disableOstrelNotificationsNative(NoToken, nativeObject, (int)type);

    /// <summary>
    /// Answers at once, unlike isNotificationsEnabledWithCompletion, which needs a completion.
    /// </summary>
    public override bool isOstrelNotificationsEnabled(OstrelNotificationsType type) =>
        Native.isOstrelNotificationsEnabledNative(NoToken, nativeObject, (int)type);

    /// <summary>
    /// Common path of the six received and clicked handlers.
    /// </summary>
    private static void Tell(string? json, Action<OstrelNotification> listener)
    {
        // Parsing happens on the library's thread, and only the listener call is queued.
        // Unreadable text is logged and the listener is not called.
        if (Read(json) is { } notification)
            OstrelDoOnMainThread.Execute(() => listener(notification));
        else
            OstrelLog.getInstance().addLog("Failed to deserialize notification, skipping.");
    }

    /// <summary>
    /// The delegate is looked up inside the queued action, so one that was cleared in the meantime
    /// is not called.
    /// </summary>
    private static void authorizationReciever(bool granted) =>
        OstrelDoOnMainThread.Execute(() =>
            currentCenter().AuthorizationDelegate?.OnRequestUserNotificationsAuthorizationWithResult(granted)
        );

    /// <summary>
    /// Answer infers its type from Read and so looks for an Action of OstrelNotification, as stored
    /// by both find methods. Changing either side alone would make Complete ignore the result. A
    /// null notification is passed on, not logged as in Tell.
    /// </summary>
    private static void notificationReciever(nint token, string? json) => Answer(token, Read(json));

    /// <summary>
    /// The element converter is the one used for single notifications, so both kinds of reply
    /// follow the same format.
    /// </summary>
    private static void notificationsReciever(nint token, string? json) =>
        Answer(
            token,
            OstrelHelper.iosJsonArrayToList(json, OstrelNotificationIOSExtention.objectFromDictionary)
        );

    /// <summary>
    /// The type argument must match the completion type in getUserSettingsWithCompletionHandler, or
    /// the stored handler is not found.
    /// </summary>
    private static void settingsReciever(nint token, string? json) =>
        Answer(
            token,
            OstrelNotificationSettingsExtension.objectFromDictionary<OstrelNotificationSettings>(
                ReadMap(json)
            )
        );

    /// <summary>
    /// Returns null for unreadable text and leaves the reaction to the caller: Tell skips the
    /// event, while notificationReciever hands the null to the completion.
    /// </summary>
    private static OstrelNotification? Read(string? json) =>
        OstrelNotificationIOSExtention.objectFromDictionary(ReadMap(json));
}

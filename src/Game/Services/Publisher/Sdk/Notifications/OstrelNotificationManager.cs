/*
 * Schedules, lists and removes local notifications that are identified by a number chosen by the
 * caller. A caller gets the platform's manager from getInstance, sets Delegate, builds a
 * notification with create and passes it to addLocalNotification. Status and settings are not
 * returned by the methods that ask for them but arrive at the delegate, so it has to be set before
 * asking. Channel methods come from the base class.
 */
namespace Ostrel;

/// <summary>Older interface for local notifications, with numeric ids and a fixed time.</summary>
public abstract class OstrelNotificationManager : OstrelNotificationChannels
{
    public interface IOstrelNotificationDelegate
    {
        void onReceiveNotification(OstrelLocalNotification notification);
        void onClickNotification(OstrelLocalNotification notification);
        void onNotificationsStatus(bool enabled);
        void onNotificationsSettings(OstrelNotificationsSettings settings);
    }

    /// <summary>Also contains its options for Android.</summary>
    public sealed class OstrelLocalNotification : OstrelNotificationExtraOptionsAndroid
    {
        /// <summary>
        /// The same number is used later to find or remove the notification.
        /// </summary>
        public int Id;

        /// <summary>Unix time in seconds.</summary>
        public long UnixTime;
        public string? Text;
        public string? Title;
        public string? Sound;

        /// <summary>JSON that is returned with the notification.</summary>
        public string? DeveloperPayload;
        public string? CategoryId;

        /// <summary>
        /// Passes null as the payload. The argument order differs from the longer overload only by
        /// that inserted parameter.
        /// </summary>
        public static OstrelLocalNotification create(int id, string message, long unixTime) =>
            create(id, message, null, unixTime);

        /// <summary>
        /// Sets only these four fields. Title, Sound, CategoryId and the inherited Android options
        /// keep their defaults and can be assigned before the notification is added.
        /// </summary>
        public static OstrelLocalNotification create(
            int id,
            string message,
            string? developerPayload,
            long unixTime
        ) =>
            new()
            {
                Id = id,
                Text = message,
                DeveloperPayload = developerPayload,
                UnixTime = unixTime,
            };
    }

    public sealed class OstrelNotificationsSettings : OstrelNotificationSettings
    {
        /// <summary>
        /// Replaces the JSON text inherited from OstrelRecord with a single line. AlertStyle is
        /// cast to its number, while the other settings print as True or False.
        /// </summary>
        public override string ToString() =>
            $"isEnabled: {IsEnabled} AlertSetting: {AlertSetting} SoundSetting: {SoundSetting}"
            + $" BadgeSetting: {BadgeSetting} AlertStyle: {(int)AlertStyle} LockScreenSetting {LockScreenSetting}"
            + $" NotificationCenterSetting: {NotificationCenterSetting} CarPlaySetting:  {CarPlaySetting}"
            + $" CriticalAlertSetting: {CriticalAlertSetting}";
    }

    public static OstrelNotificationManager getInstance() =>
        OstrelPlatform.Once(platform => platform.NewNotificationManager());

    /// <summary>
    /// Null until a listener is assigned.
    /// </summary>
    public virtual IOstrelNotificationDelegate? Delegate { get; set; }

    public abstract void addLocalNotification(OstrelLocalNotification notification);
    public abstract List<OstrelLocalNotification> getLocalNotifications();
    public abstract void removeLocalNotification(int notificationId);
    /// <summary>
    /// The nullable result lets an unknown id be reported as null, so check it before use.
    /// </summary>
    public abstract OstrelLocalNotification? getLocalNotification(int notificationId);

    /// <summary>The result is passed to the delegate.</summary>
    public abstract void areNotificationsEnabled();

    /// <summary>The result is passed to the delegate, on iOS only.</summary>
    public virtual void getNotificationsSettings() { }

    /// <summary>
    /// Does nothing unless a platform's manager overrides it, so callers need no platform check.
    /// </summary>
    public virtual void setCategories(List<string> categoriesIds) { }
}

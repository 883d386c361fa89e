/*
 * Keeps no notifications: one that was just added is missing from the list, and looking it up by
 * its id gives null.
 */
namespace Ostrel.Fake;

/// <summary>Schedules nothing.</summary>
public sealed class OstrelNotificationManagerEditor : OstrelNotificationManager
{
    public override void addLocalNotification(OstrelLocalNotification notification) { }

    public override List<OstrelLocalNotification> getLocalNotifications() => [];

    public override void removeLocalNotification(int notificationId) { }

    public override OstrelLocalNotification? getLocalNotification(int notificationId) => null;

    public override void areNotificationsEnabled() { }
}

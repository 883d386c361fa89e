/*
 * Schedules and reads local notifications by integer id, with NativePushes doing the work on the
 * Java side. A notification holds its own Unix time, so nothing about a trigger is added to the
 * payload, which passes through unchanged. Assigning the delegate starts listening, and OnArrived
 * then hands each click or receipt to it on the main thread.
 */
namespace Ostrel.Android;

public sealed class OstrelNotificationManagerAndroid : OstrelNotificationManager
{
    private protected override NativePushes Pushes { get; } = new();

    public override IOstrelNotificationDelegate? Delegate
    {
        set
        {
            base.Delegate = value;
            Pushes.Hear(OnArrived);
        }
    }

    public override void addLocalNotification(OstrelLocalNotification notification)
    {
        // The notification is passed twice: its fields fill the push, and the object itself serves
        // as the extra options.
        JavaObject push = NativePushes.NewPush(
            notification.Id,
            notification.UnixTime,
            notification.Title,
            notification.Text,
            notification.Sound,
            notification
        );
        Pushes.Add(push, notification.DeveloperPayload, notification);
    }

    public override List<OstrelLocalNotification> getLocalNotifications() => Pushes.All(Read);

    public override void removeLocalNotification(int notificationId) => Pushes.Remove(notificationId);

    public override OstrelLocalNotification? getLocalNotification(int notificationId) =>
        Pushes.Find(notificationId) is { } push ? Read(push) : null;

    /// <summary>
    /// The answer goes to the delegate, so with none assigned the call has no effect.
    /// </summary>
    public override void areNotificationsEnabled() => Delegate?.onNotificationsStatus(Pushes.AreAllowed);

    private static OstrelLocalNotification Read(JavaObject push)
    {
        OstrelLocalNotification notification = new()
        {
            Id = push.Call<int>("getId"),
            UnixTime = push.Call<long>("getUnixTimeStamp"),
            Text = push.Call<string>("getMessage"),
            Title = push.Call<string>("getTitle"),
            Sound = push.Call<string>("getSound"),
            DeveloperPayload = NativePushes.ReadPayload(push),
        };
        NativePushes.ReadGroupAndIcons(push, notification);
        return notification;
    }

    /// <summary>
    /// The arrival's payload is handed over unparsed, and UnixTime is left unset. Local and remote
    /// arrivals are reported alike.
    /// </summary>
    private void OnArrived(NativePushes.Arrival arrival)
    {
        OstrelLocalNotification notification = new()
        {
            Id = arrival.Id,
            Title = arrival.Title,
            Text = arrival.Message,
            DeveloperPayload = arrival.Payload,
        };
        // The delegate is looked up when the action runs, not when the push arrives.
        OstrelDoOnMainThread.Execute(
            arrival.IsClick
                ? () => Delegate?.onClickNotification(notification)
                : () => Delegate?.onReceiveNotification(notification)
        );
    }
}

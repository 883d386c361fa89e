/*
 * Schedules, lists and removes time-based notifications through NativePushes, converting between
 * OstrelNotification and Java push objects. On the way out, addNotification stores the trigger's
 * own fields in the payload; on the way back, Read and OnArrived take them out again, so the game
 * sees its own payload. Identifiers are strings here but integers in Java, and Number converts
 * them. Setting any of the three delegates starts listening, after which OnArrived reports each
 * arrival to the general delegate and to the local or remote one.
 */
using Ostrel.JSON;
using static Ostrel.OstrelNotificationTriggerType;

namespace Ostrel.Android;

/// <summary>Queries are answered immediately; delegates are called on the main thread.</summary>
public sealed class OstrelNotificationCenterAndroid : OstrelNotificationCenter
{
    /// <summary>
    /// Set by the first assignment to any of the three delegates and never reset, so Hear is called
    /// at most once per instance.
    /// </summary>
    private bool DelegateAssigned;

    private protected override NativePushes Pushes { get; } = new();

    public override IOstrelNotificationCenterDelegate? Delegate
    {
        set
        {
            // Stored before listening starts, so that an arrival reported right after Hear finds
            // the delegate in place.
            base.Delegate = value;
            Listen();
        }
    }
    public override IOstrelNotificationCenterLocalDelegate? LocalDelegate
    {
        set
        {
            base.LocalDelegate = value;
            Listen();
        }
    }
    public override IOstrelNotificationCenterRemoteDelegate? RemoteDelegate
    {
        set
        {
            base.RemoteDelegate = value;
            Listen();
        }
    }

    /// <summary>
    /// A null token from Java becomes an empty string, so callers test for empty, not for null.
    /// </summary>
    public override string DeviceToken =>
        OstrelHelper.Class("OstrelPushNotificationHandler").Call<string>("getToken") ?? "";

    /// <summary>Only supports triggers based on time, not on location.</summary>
    public override void addNotification(OstrelNotification? notification)
    {
        // A null notification, a missing or unsupported trigger, or an identifier that is not an
        // integer ends the call with nothing scheduled. The trigger is tested first, so Number
        // logs its warning only for a notification that could otherwise be scheduled: "42" goes on
        // as 42, "daily" is logged and dropped.
        if (
            notification?.Trigger
                is not { TriggerType: kOstrelTimeIntervalTrigger or kOstrelDateComponentsTrigger } trigger
            || Number(notification.Identifier) is not { } id
        )
            return;
        OstrelNotificationExtraOptionsAndroid options = notification.AndroidExtraOptions;
        JavaObject push = NativePushes.NewPush(
            id,
            trigger.getUnixTime(),
            notification.Title,
            notification.Body,
            notification.Sound,
            options
        );
        // Crosses to Java as the number of the enum member; Read casts the same number back.
        push.Call("setVisibility", (int)options.Visibility);
        // The trigger is written into a copy of the payload, so the caller's DeveloperPayload does
        // not gain an extra key.
        Pushes.Add(push, Json.Serialize(trigger.AddedTo(notification.DeveloperPayload)), options);
    }

    public override void findPendingNotificationWithIdentifier(
        string identifier,
        Action<OstrelNotification?> completion
    ) => completion(Number(identifier) is { } id && Pushes.Find(id) is { } push ? Read(push) : null);

    public override void getPendingNotificationsWithCompletionHandler(
        Action<List<OstrelNotification>> completion
    ) => completion(Pushes.All(Read));

    /// <summary>
    /// An identifier that is not a number is logged and skipped, and the rest are still removed.
    /// </summary>
    public override void removePendingNotificationsWithIdentifiers(List<string> identifiers)
    {
        foreach (string identifier in identifiers)
            if (Number(identifier) is { } id)
                Pushes.Remove(id);
    }

    /// <summary>
    /// The ids are collected into a list first, so that removal does not disturb the pushes while
    /// they are being read.
    /// </summary>
    public override void removeAllPendingNotifications() =>
        Pushes.All(push => push.Call<int>("getId")).ForEach(Pushes.Remove);

    public override void isNotificationsEnabledWithCompletion(Action<bool> completion) =>
        completion(Pushes.AreAllowed);

    public override void enableOstrelNotifications(
        OstrelNotificationsType type = OstrelNotificationsType.All
    ) => Pushes.SetEnabled(type, true);

    public override void disableOstrelNotifications(
        OstrelNotificationsType type = OstrelNotificationsType.All
    ) => Pushes.SetEnabled(type, false);

    public override bool isOstrelNotificationsEnabled(OstrelNotificationsType type) => Pushes.IsEnabled(type);

    /// <summary>
    /// Surrounding spaces, a sign and leading zeros are accepted, so "7" and "007" mean the same
    /// push. Null, other text and numbers outside the 32-bit range, such as "3000000000", give null
    /// and a warning.
    /// </summary>
    private static int? Number(string? identifier)
    {
        if (int.TryParse(identifier, out int id))
            return id;
        Logger.LogWarning($"'{identifier}' is not a valid notification id");
        return null;
    }

    /// <summary>
    /// Reverses addNotification, for a push that is still pending.
    /// </summary>
    private static OstrelNotification Read(JavaObject push)
    {
        Dictionary<string, object?>? payload = OstrelJSONHelper.ReadMap(NativePushes.ReadPayload(push));
        // TakeFrom removes the trigger's key from this same dictionary, which leaves just the
        // game's entries for DeveloperPayload below.
        OstrelNotification notification = OstrelNotification.Create(
            push.Call<string>("getTitle"),
            push.Call<string>("getMessage"),
            push.Call<int>("getId"),
            OstrelNotificationTriggerExtension.TakeFrom(payload, push.Call<long>("getUnixTimeStamp"))
        );
        notification.Sound = push.Call<string>("getSound");
        notification.DeveloperPayload = payload;
        OstrelNotificationExtraOptionsAndroid options = notification.AndroidExtraOptions;
        NativePushes.ReadGroupAndIcons(push, options);
        options.ChannelId = push.Call<string>("getChannelId");
        options.ChannelName = push.Call<string>("getChannelName");
        options.ChannelGroupId = push.Call<string>("getChannelGroupId");
        options.ChannelGroupName = push.Call<string>("getChannelGroupName");
        options.Visibility = (OstrelNotificationExtraOptionsAndroid.LockScreenVisibility)
            push.Call<int>("getVisibility");
        return notification;
    }

    private void Listen()
    {
        if (DelegateAssigned)
            return;
        // Set before Hear, so that a delegate assigned during that call does not register a second
        // time.
        DelegateAssigned = true;
        Pushes.Hear(OnArrived);
    }

    private void OnArrived(NativePushes.Arrival arrival)
    {
        Dictionary<string, object?>? payload = OstrelJSONHelper.ReadMap(arrival.Payload);
        // A local push carries its trigger in the payload, and the current time serves as its fire
        // time. A remote push has no stored trigger, so its payload is left as received.
        OstrelNotificationTrigger trigger = arrival.IsLocal
            ? OstrelNotificationTriggerExtension.TakeFrom(payload, Clock.Utc.ToUnixTimeSeconds())
            : new() { TriggerType = kOstrelRemoteTrigger };
        OstrelNotification notification = OstrelNotification.Create(
            arrival.Title,
            arrival.Message,
            arrival.Id,
            trigger
        );
        notification.DeveloperPayload = payload;
        // The lambdas read the delegate when they run, so one replaced or cleared in the meantime
        // is not called.
        OstrelDoOnMainThread.Execute(
            arrival.IsClick
                ? () => Delegate?.OnNotificationClick(notification)
                : () => Delegate?.OnNotificationReceive(notification)
        );
        // The second report of the same arrival. A click on a remote push is (false, true), so
        // OnNotificationClick is followed by OnRemoteNotificationClick.
        OstrelDoOnMainThread.Execute(
            (arrival.IsLocal, arrival.IsClick) switch
            {
                (true, true) => () => LocalDelegate?.OnLocalNotificationClick(notification),
                (true, false) => () => LocalDelegate?.OnLocalNotificationReceive(notification),
                (false, true) => () => RemoteDelegate?.OnRemoteNotificationClick(notification),
                (false, false) => () => RemoteDelegate?.OnRemoteNotificationReceive(notification),
            }
        );
    }
}

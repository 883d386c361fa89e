namespace Ostrel;

/// <summary>
/// Plans notifications. A desktop has nobody who would show them once the game is closed, so they wait in memory and
/// come while it runs.
/// </summary>
public sealed class OstrelNotificationCenter
{
    private static readonly Lazy<OstrelNotificationCenter> _self = new(() => new());

    private readonly Dictionary<string, OstrelNotification> _pending = [];
    private readonly List<OstrelNotificationChannel> _channels = [];
    private readonly List<OstrelNotificationChannelGroup> _channelGroups = [];
    private bool _isEnabled = true;

    public static OstrelNotificationCenter getInstance() => _self.Value;

    public IOstrelNotificationCenterDelegate? Delegate { get; set; }
    public IOstrelNotificationCenterLocalDelegate? LocalDelegate { get; set; }
    public IOstrelNotificationCenterAuthorizationDelegate? AuthorizationDelegate { get; set; }

    /// <summary>A new plan takes the place of an older one of the same identifier.</summary>
    public void addNotification(OstrelNotification? notification)
    {
        if (notification?.Trigger?.FireDate == null)
            return;
        _pending[notification.Identifier] = notification;
        OstrelDoOnMainThread.Execute(Deliver(notification));
    }

    private IEnumerator<Wait> Deliver(OstrelNotification notification)
    {
        DateTime date = notification.Trigger!.FireDate!.Value;
        while (Clock.Utc.UtcDateTime < date)
        {
            yield return Wait.RealSeconds(1);
            if (_pending.GetValueOrDefault(notification.Identifier) != notification)
                yield break;
        }
        _pending.Remove(notification.Identifier);
        if (!_isEnabled)
            yield break;
        Delegate?.OnNotificationReceive(notification);
        LocalDelegate?.OnLocalNotificationReceive(notification);
    }

    public void findPendingNotificationWithIdentifier(
        string identifier,
        Action<OstrelNotification?> completion
    ) => completion(_pending.GetValueOrDefault(identifier));

    public void getPendingNotificationsWithCompletionHandler(Action<List<OstrelNotification>> completion) =>
        completion([.. _pending.Values]);

    public void removePendingNotificationsWithIdentifiers(List<string> identifiers)
    {
        foreach (string identifier in identifiers)
            _pending.Remove(identifier);
    }

    public void removeAllPendingNotifications() => _pending.Clear();

    /// <summary>Once delivered, a notification is gone.</summary>
    public void getDeliveredNotificationsWithCompletionHandler(Action<List<OstrelNotification>> completion) =>
        completion([]);

    public void createNotificationChannel(OstrelNotificationChannel channel)
    {
        deleteNotificationChannel(channel.Id);
        _channels.Add(channel);
    }

    public void createNotificationChannelGroup(OstrelNotificationChannelGroup group)
    {
        deleteNotificationChannelGroup(group.Id);
        _channelGroups.Add(group);
    }

    public List<OstrelNotificationChannel> getNotificationChannels() => [.. _channels];

    public List<OstrelNotificationChannelGroup> getNotificationChannelGroups() => [.. _channelGroups];

    public void deleteNotificationChannel(string? channelId) =>
        _channels.RemoveAll(channel => channel.Id == channelId);

    public void deleteNotificationChannelGroup(string? groupId) =>
        _channelGroups.RemoveAll(group => group.Id == groupId);

    public void isNotificationsEnabledWithCompletion(Action<bool> completion) => completion(_isEnabled);

    public void enableOstrelNotifications(OstrelNotificationsType type = OstrelNotificationsType.All) =>
        _isEnabled |= type != OstrelNotificationsType.Remote;

    public void disableOstrelNotifications(OstrelNotificationsType type = OstrelNotificationsType.All) =>
        _isEnabled &= type == OstrelNotificationsType.Remote;
}

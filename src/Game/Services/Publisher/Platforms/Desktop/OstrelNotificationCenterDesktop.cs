/*
 * Uses a dictionary from identifier to notification as the whole schedule. addNotification stores
 * an entry and starts a Deliver coroutine, which checks the clock about once a second and goes on
 * only while the dictionary still holds that notification. Removing or replacing an entry
 * therefore cancels its delivery without touching the coroutine.
 */
namespace Ostrel.Desktop;

/// <summary>
/// Keeps notifications in memory and delivers them to the running game, because desktop systems cannot schedule them for
/// a closed one.
/// </summary>
public sealed class OstrelNotificationCenterDesktop : OstrelNotificationCenter
{
    private readonly Dictionary<string, OstrelNotification> _pending = [];
    private bool _isEnabled = true;

    public override void addNotification(OstrelNotification? notification)
    {
        // Without an identifier or a fire date there is nothing to schedule, so the call is
        // ignored.
        if (notification is not { Identifier: { } id, Trigger.FireDate: { } date })
            return;
        _pending[id] = notification;
        OstrelDoOnMainThread.Execute(Deliver(notification, id, date));
    }

    private IEnumerator<Wait> Deliver(OstrelNotification notification, string id, DateTime date)
    {
        // A date that has already passed skips the wait.
        while (IsPlanned() && Clock.Utc.UtcDateTime < date)
            yield return Wait.RealSeconds(1);
        if (!IsPlanned())
            yield break;
        // Removed before the enabled check, so a notification that falls due while disabled is
        // dropped, not delivered later.
        _pending.Remove(id);
        if (!_isEnabled)
            yield break;
        Delegate?.OnNotificationReceive(notification);
        LocalDelegate?.OnLocalNotificationReceive(notification);

        // Compares the notification, not just the id: if "a" is replaced by another notification,
        // the first coroutine sees a different object and stops.
        bool IsPlanned() => _pending.GetValueOrDefault(id) == notification;
    }

    public override void findPendingNotificationWithIdentifier(
        string identifier,
        Action<OstrelNotification?> completion
    ) => completion(_pending.GetValueOrDefault(identifier));

    public override void getPendingNotificationsWithCompletionHandler(
        Action<List<OstrelNotification>> completion
    ) => completion([.. _pending.Values]);

    public override void removePendingNotificationsWithIdentifiers(List<string> identifiers)
    {
        foreach (string identifier in identifiers)
            _pending.Remove(identifier);
    }

    public override void removeAllPendingNotifications() => _pending.Clear();

    public override void isNotificationsEnabledWithCompletion(Action<bool> completion) =>
        completion(_isEnabled);

    /// <summary>
    /// Enabling just remote notifications leaves the flag as it was; other types turn it on.
    /// </summary>
    public override void enableOstrelNotifications(
        OstrelNotificationsType type = OstrelNotificationsType.All
    ) => _isEnabled |= type != OstrelNotificationsType.Remote;

    /// <summary>
    /// Disabling just remote notifications keeps the flag; other types clear it.
    /// </summary>
    public override void disableOstrelNotifications(
        OstrelNotificationsType type = OstrelNotificationsType.All
    ) => _isEnabled &= type == OstrelNotificationsType.Remote;

    public override bool isOstrelNotificationsEnabled(OstrelNotificationsType type) =>
        _isEnabled && type != OstrelNotificationsType.Remote;
}

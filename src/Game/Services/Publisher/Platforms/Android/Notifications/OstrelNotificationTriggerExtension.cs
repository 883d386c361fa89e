/*
 * Carries a trigger through a push that has room for only a Unix time. AddedTo writes the interval
 * or the date components into the payload under a key for the trigger type, and TakeFrom looks for
 * these keys, rebuilds the trigger and removes the key.
 */
using static Ostrel.OstrelJSONHelper;
using static Ostrel.OstrelNotificationTrigger;
using static Ostrel.OstrelNotificationTriggerType;

namespace Ostrel.Android;

/// <summary>A push stores only its time, so the other fields of the trigger are stored in its payload.</summary>
internal static class OstrelNotificationTriggerExtension
{
    /// <summary>
    /// The enum member's name is the stored key, so renaming the member makes pushes that are
    /// already scheduled unreadable as this type.
    /// </summary>
    private const string IntervalKey = nameof(kOstrelTimeIntervalTrigger);
    private const string ComponentsKey = nameof(kOstrelDateComponentsTrigger);

    /// <summary>
    /// Fractions of a second are cut off: 90.9 seconds after the epoch gives 90. Subtraction
    /// ignores the kind of a DateTime, so FireDate must be in UTC. Without a date the result is the
    /// current time.
    /// </summary>
    public static long getUnixTime(this OstrelNotificationTrigger trigger) =>
        (long)((trigger.FireDate ?? Clock.Utc.UtcDateTime) - DateTime.UnixEpoch).TotalSeconds;

    /// <summary>Returns a copy; the original payload is not modified.</summary>
    public static Dictionary<string, object?> AddedTo(
        this OstrelNotificationTrigger trigger,
        Dictionary<string, object?>? payload
    ) =>
        trigger.TriggerType == kOstrelTimeIntervalTrigger
            ? new(payload ?? []) { [IntervalKey] = trigger.TimeInterval }
            : new(payload ?? []) { [ComponentsKey] = trigger.DateComponents?.ToDictionary() };

    /// <summary>Also removes the trigger from the payload.</summary>
    public static OstrelNotificationTrigger TakeFrom(Dictionary<string, object?>? payload, long unixTime)
    {
        // Stays the result when the payload is null or holds neither key.
        OstrelNotificationTrigger trigger = TriggerWithUnixTime(unixTime);
        if (payload == null)
            return trigger;
        if (payload.Remove(IntervalKey, out object? interval))
            trigger.TimeInterval = interval as long? ?? trigger.TimeInterval;
        else if (payload.Remove(ComponentsKey, out object? components))
        {
            trigger = TriggerWithDateComponents(
                OstrelDateComponents.objectFromDictionary(components as Dictionary<string, object?>),
                repeats: false
            );
            // The push's own time decides when it fires, whatever date the components gave.
            trigger.FireDate = UnixDate(unixTime);
        }
        return trigger;
    }
}

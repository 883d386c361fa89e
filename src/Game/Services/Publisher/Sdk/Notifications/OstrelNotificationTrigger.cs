/*
 * Builds the condition that decides when or where a notification appears, and converts it to a
 * dictionary. Callers use one of the TriggerWith methods, each of which fills just the fields of
 * its kind. Triggers based on time also get FireDate, computed once at creation from the current
 * clock, so it does not move when a trigger is kept and used later. ToDictionary picks the keys to
 * write by TriggerType.
 */
using static Ostrel.OstrelJSONHelper;

namespace Ostrel;

/// <summary>Condition for showing a notification: a delay, a date or a location.</summary>
public sealed class OstrelNotificationTrigger : OstrelRecord
{
    /// <summary>A circular area.</summary>
    public readonly record struct OstrelLocation(float X, float Y, float Radius)
    {
        public static OstrelLocation Create(float centerX, float centerY, float radius) =>
            new(centerX, centerY, radius);
    }

    /// <summary>A date whose components are optional; 0 matches any value.</summary>
    public sealed class OstrelDateComponents : OstrelRecord
    {
        public int year;
        public int month;
        public int day;
        public int hour;
        public int minute;
        public int second;

        /// <summary>Without a dictionary, all components are optional.</summary>
        public static OstrelDateComponents objectFromDictionary(Dictionary<string, object?>? dict) =>
            dict == null
                ? new()
                : new()
                {
                    year = Parse(dict, "year", 0),
                    month = Parse(dict, "month", 0),
                    day = Parse(dict, "day", 0),
                    hour = Parse(dict, "hour", 0),
                    minute = Parse(dict, "minute", 0),
                    second = Parse(dict, "second", 0),
                };

        /// <summary>
        /// Uses the same keys that objectFromDictionary reads, so change both together.
        /// </summary>
        public override Dictionary<string, object?> ToDictionary() =>
            new()
            {
                ["year"] = TextOf(year),
                ["month"] = TextOf(month),
                ["day"] = TextOf(day),
                ["hour"] = TextOf(hour),
                ["minute"] = TextOf(minute),
                ["second"] = TextOf(second),
            };
    }

    /// <summary>
    /// The enum's first value, the time interval, is the default. TriggerWithTimeInterval and
    /// TriggerWithDate rely on it and do not set this field.
    /// </summary>
    public OstrelNotificationTriggerType TriggerType;

    /// <summary>In seconds.</summary>
    public long TimeInterval;
    /// <summary>
    /// Set only for location triggers, which in turn have no FireDate.
    /// </summary>
    public OstrelLocation? Location;
    public OstrelDateComponents? DateComponents;
    public bool Repeatable;
    public bool NotifyOnExit;
    public bool NotifyOnEntry;

    /// <summary>Null if the trigger is not based on time.</summary>
    public DateTime? FireDate { get; internal set; }

    public static OstrelNotificationTrigger TriggerWithTimeInterval(long timeInterval, bool repeats) =>
        new()
        {
            TimeInterval = timeInterval,
            Repeatable = repeats,
            FireDate = UnixDate((Clock.Utc - DateTimeOffset.UnixEpoch).TotalSeconds + timeInterval),
        };

    /// <summary>
    /// Expresses the date as an interval trigger that does not repeat. The interval is cut to whole
    /// seconds, so a date 90.7 seconds ahead gives 90, and a past date gives a negative interval.
    /// </summary>
    public static OstrelNotificationTrigger TriggerWithDate(DateTime date)
    {
        // Subtracting dates ignores their Kind, so a local date must become UTC first. A date of
        // unspecified kind is taken as UTC already.
        DateTime utc = date.Kind == DateTimeKind.Local ? date.ToUniversalTime() : date;
        return new() { TimeInterval = (long)(utc - Clock.Utc.UtcDateTime).TotalSeconds, FireDate = utc };
    }

    public static OstrelNotificationTrigger TriggerWithUnixTime(long unixTime) =>
        TriggerWithDate(UnixDate(unixTime));

    public static OstrelNotificationTrigger TriggerWithDateComponents(
        OstrelDateComponents components,
        bool repeats
    ) =>
        new()
        {
            TriggerType = OstrelNotificationTriggerType.kOstrelDateComponentsTrigger,
            DateComponents = components,
            Repeatable = repeats,
            FireDate = Next(components),
        };

    public static OstrelNotificationTrigger TriggerWithLocation(
        OstrelLocation location,
        bool notifyOnEntry,
        bool notifyOnExit,
        bool repeats
    ) =>
        new()
        {
            TriggerType = OstrelNotificationTriggerType.kOstrelLocationTrigger,
            Location = location,
            NotifyOnEntry = notifyOnEntry,
            NotifyOnExit = notifyOnExit,
            Repeatable = repeats,
        };

    /// <summary>
    /// Components before the first given one are taken from the current date. If the time has passed, returns its next
    /// occurrence.
    /// </summary>
    private static DateTime Next(OstrelDateComponents c)
    {
        DateTimeOffset now = Clock.Local;
        int[] today = [now.Year, now.Month, now.Day, now.Hour, now.Minute, now.Second],
            given = [c.year, c.month, c.day, c.hour, c.minute, c.second];
        // Zero counts as not given, even for the hour. With hour 0 and minute 30 the first given
        // part is the minute, so the result is the next half past of any hour, not half past
        // midnight.
        int first = Array.FindIndex(given, part => part != 0);
        // With nothing given, every moment matches, so the current one is returned.
        if (first < 0)
            return now.UtcDateTime;
        // At 14:30 on 10 May, hour 9 alone gives first = 3, so year, month and day come from today
        // and the rest from the request: 10 May, 09:00:00.
        int[] parts = [.. today[..first], .. given[first..]];
        // The limits leave a year free at both ends of the DateTime range, so that adding a year
        // or converting to UTC cannot leave it. A month that was not given after a given year
        // becomes January.
        int year = Math.Clamp(parts[0], 2, 9998),
            month = Math.Clamp(parts[1], 1, 12);
        // Out of range parts are clamped because the constructor would throw on them. Day 31 in
        // April becomes 30, and a day of 0 becomes 1.
        DateTimeOffset date = new(
            year,
            month,
            Math.Clamp(parts[2], 1, DateTime.DaysInMonth(year, month)),
            Math.Clamp(parts[3], 0, 23),
            Math.Clamp(parts[4], 0, 59),
            Math.Clamp(parts[5], 0, 59),
            now.Offset
        );
        // Moves on by the unit just above the first given part. In the example, 09:00 on 10 May
        // has passed at 14:30, so a day is added and the result is 11 May, 09:00. A given year has
        // no larger unit to repeat in, so a past date stays in the past.
        if (date < now)
            date = first switch
            {
                1 => date.AddYears(1),
                2 => date.AddMonths(1),
                3 => date.AddDays(1),
                4 => date.AddHours(1),
                5 => date.AddMinutes(1),
                _ => date,
            };
        return date.UtcDateTime;
    }

    public override Dictionary<string, object?> ToDictionary()
    {
        Dictionary<string, object?> dict = new() { ["TriggerType"] = TriggerType };
        // A remote trigger matches no case and adds no keys of its own.
        switch (TriggerType)
        {
            case OstrelNotificationTriggerType.kOstrelTimeIntervalTrigger:
                dict["TriggerTimeInterval"] = TimeInterval;
                break;
            case OstrelNotificationTriggerType.kOstrelLocationTrigger:
                dict["Location"] = Location;
                dict["TriggerNotifyOnEntry"] = NotifyOnEntry ? "YES" : "NO";
                dict["TriggerNotifyOnExit"] = NotifyOnExit ? "YES" : "NO";
                break;
            case OstrelNotificationTriggerType.kOstrelDateComponentsTrigger:
                dict["TriggerDateComponents"] = DateComponents?.ToDictionary();
                break;
        }
        // Location triggers have no date and skip this. The same moment is written in UTC and in
        // local time.
        if (FireDate is { } date)
        {
            dict["FireDate"] = date;
            dict["FireDateLocalTime"] = date.ToLocalTime();
        }
        return dict;
    }
}

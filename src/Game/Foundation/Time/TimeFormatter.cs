/*
 * Turns a number of seconds into text by integer division, which drops whatever is smaller than
 * the last unit shown; unit labels are looked up through TextsManager.
 */
using Game;

namespace Utils;

/// <summary>Formats remaining time with its two largest units.</summary>
public static class TimeFormatter
{
    public const long MINUTE = 60;
    public const long HOUR = 3600;
    public const long DAY = 86400;
    /// <summary>
    /// 365 days, without leap days.
    /// </summary>
    public const long YEAR = 31536000;

    private const string MINUTE_LOCALIZATION_STRING = "time_format_minutes";
    private const string HOUR_LOCALIZATION_STRING = "time_format_hours";
    private const string DAY_LOCALIZATION_STRING = "time_format_days";
    private const string YEAR_LOCALIZATION_STRING = "time_format_years";

    /// <summary>
    /// Minutes don't roll over into hours: 3725 gives "62:05".
    /// </summary>
    public static string FormatMinutesAndSeconds(long seconds) => $"{seconds / 60:00}:{seconds % 60:00}";

    public static string Format(long seconds)
    {
        string years = seconds / YEAR + TextsManager.GetText(YEAR_LOCALIZATION_STRING);
        string days = seconds % YEAR / DAY + TextsManager.GetText(DAY_LOCALIZATION_STRING);
        if (seconds >= YEAR)
            return $"{years} {days}";
        string hours = seconds % DAY / HOUR + TextsManager.GetText(HOUR_LOCALIZATION_STRING);
        if (seconds >= DAY)
            return $"{days} {hours}";
        long minutes = seconds % HOUR / MINUTE;
        string minutesText = TextsManager.GetText(MINUTE_LOCALIZATION_STRING);
        // Under an hour, the minimum is 1 minute, even for 0 seconds. From an hour on, minutes can
        // be 0, as with 7200.
        return seconds >= HOUR ? $"{hours} {minutes}{minutesText}" : $"{Math.Max(1, minutes)}{minutesText}";
    }
}

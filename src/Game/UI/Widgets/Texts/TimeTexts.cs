namespace Game.UI2;

/// <summary>Formats remaining time. Negative durations count as zero.</summary>
internal static class TimeTexts
{
    /// <summary>Days and hours, or hours and minutes on the last day.</summary>
    public static string Short(TimeSpan left)
    {
        if (left < TimeSpan.Zero)
            left = TimeSpan.Zero;
        return left.Days > 0
            ? $"{left.Days}{Unit("days")} {left.Hours}{Unit("hours")}"
            : $"{left.Hours}{Unit("hours")} {left.Minutes:00}{Unit("minutes")}";
    }

    /// <summary>Formats total hours and minutes with a text key; rounds up to one minute.</summary>
    public static string Hours(string key, TimeSpan left) =>
        left.TotalMinutes < 1
            ? TextsManager.GetTextFormat(key, 0, 1)
            : TextsManager.GetTextFormat(key, (int)left.TotalHours, left.Minutes);

    /// <summary>Hours, minutes and seconds.</summary>
    public static string Clock(TimeSpan left) =>
        left < TimeSpan.Zero ? "0:00:00" : $"{(int)left.TotalHours}:{left.Minutes:00}:{left.Seconds:00}";

    /// <summary>The two largest non-zero units.</summary>
    public static string Left(TimeSpan left)
    {
        if (left < TimeSpan.Zero)
            left = TimeSpan.Zero;
        string key =
            left.Days > 7 ? "timer_days"
            : left.Days > 0 ? "timer_days_hours"
            : left.Hours > 0 ? "timer_hours_minutes"
            : left.Minutes > 0 ? "timer_minutes_seconds"
            : "timer_seconds";
        return TextsManager.GetTextFormat(key, left.Days, left.Hours, left.Minutes, left.Seconds);
    }

    private static string Unit(string name) => TextsManager.GetText("time_format_" + name);
}

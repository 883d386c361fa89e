namespace Game.UI2;

/// <summary>Time that is left, as screens write it. What is over is zero.</summary>
internal static class TimeTexts
{
    /// <summary>Days and hours, on the last day hours and minutes.</summary>
    public static string Short(TimeSpan left)
    {
        if (left < TimeSpan.Zero)
            left = TimeSpan.Zero;
        return left.Days > 0
            ? $"{left.Days}{Unit("days")} {left.Hours}{Unit("hours")}"
            : $"{left.Hours}{Unit("hours")} {left.Minutes:00}{Unit("minutes")}";
    }

    /// <summary>Hours, minutes and seconds.</summary>
    public static string Clock(TimeSpan left) =>
        left < TimeSpan.Zero ? "0:00:00" : $"{(int)left.TotalHours}:{left.Minutes:00}:{left.Seconds:00}";

    private static string Unit(string name) => TextsManager.GetText("time_format_" + name) ?? "";
}

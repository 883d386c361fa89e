using System.Globalization;

namespace Game;

/// <summary>Unix time in seconds, as a 32-bit integer like in the protocol.</summary>
public static class UnixTime
{
    private const string Format = "dd/MM/yyyy HH:mm";

    public static int UnixTimeNow() => FromDateTime(Clock.Utc.UtcDateTime);

    public static int FromDateTime(DateTime date) =>
        (int)((date.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond);

    public static DateTime FromUnixTime(int seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    public static string ToString(int seconds) =>
        FromUnixTime(seconds).ToString(Format, CultureInfo.InvariantCulture);

    /// <summary>Returns the largest int if the text is not a valid date.</summary>
    public static int FromString(string text) =>
        DateTime.TryParseExact(
            text,
            Format,
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out DateTime date
        )
            ? FromDateTime(date)
            : int.MaxValue;
}

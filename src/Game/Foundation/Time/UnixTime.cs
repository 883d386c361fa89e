using System.Globalization;

namespace Game;

/// <summary>Whole seconds since 1970, in 32 bits as the protocol carries them.</summary>
public static class UnixTime
{
    private const string _format = "dd/MM/yyyy HH:mm";

    public static int UnixTimeNow() => FromDateTime(Clock.Utc.UtcDateTime);

    public static int FromDateTime(DateTime date) =>
        (int)((date.Ticks - DateTime.UnixEpoch.Ticks) / TimeSpan.TicksPerSecond);

    public static DateTime FromUnixTime(int seconds) => DateTime.UnixEpoch.AddSeconds(seconds);

    public static string ToString(int seconds) =>
        FromUnixTime(seconds).ToString(_format, CultureInfo.InvariantCulture);

    /// <summary>The largest int when the text is no such date.</summary>
    public static int FromString(string text) =>
        DateTime.TryParseExact(
            text,
            _format,
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out var date
        )
            ? FromDateTime(date)
            : int.MaxValue;
}

/*
 * Removes one exact, case-sensitive prefix or suffix from a string, which comes back unchanged
 * when it does not match.
 */
namespace Utils;

public static class AnalyticsExtensions
{
    public static string TrimStart(this string s, string start) =>
        s.StartsWith(start, StringComparison.Ordinal) ? s[start.Length..] : s;

    public static string TrimEnd(this string s, string end) =>
        s.EndsWith(end, StringComparison.Ordinal) ? s[..^end.Length] : s;
}

/*
 * Holds a birth date as three plain numbers and converts it to and from a dictionary. Numbers are
 * written as culture-independent texts, so day 7 becomes "7" on any system. They are not checked
 * against the calendar.
 */
using System.Globalization;

namespace Ostrel;

/// <summary>Date of birth.</summary>
public sealed class OstrelAuthenticationDate : OstrelRecord
{
    public int Day;
    public int Month;
    public int Year;

    /// <summary>
    /// Day and month default to 1 and year to 0, whereas a plain new object has 0 in all three.
    /// </summary>
    public static OstrelAuthenticationDate? objectFromDictionary(Dictionary<string, object?>? dict) =>
        dict == null
            ? null
            : new()
            {
                Day = OstrelJSONHelper.safeGetIntFromDictionary(dict, "day", 1),
                Month = OstrelJSONHelper.safeGetIntFromDictionary(dict, "month", 1),
                Year = OstrelJSONHelper.safeGetIntFromDictionary(dict, "year", 0),
            };

    public override Dictionary<string, object?> ToDictionary() =>
        new()
        {
            ["day"] = Day.ToString(CultureInfo.InvariantCulture),
            ["month"] = Month.ToString(CultureInfo.InvariantCulture),
            ["year"] = Year.ToString(CultureInfo.InvariantCulture),
        };
}

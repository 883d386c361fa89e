using static Ostrel.OstrelJSONHelper;
using static Ostrel.OstrelNotificationTrigger;
using static Ostrel.OstrelNotificationTriggerType;

namespace Ostrel.iOS;

/// <summary>Serializes triggers in the library's format.</summary>
internal static class OstrelNotificationTriggerExtension
{
    public static Dictionary<string, object?> dictionaryDescription(this OstrelNotificationTrigger trigger) =>
        OstrelRecord.Present(
            trigger.TriggerType switch
            {
                kOstrelTimeIntervalTrigger => new()
                {
                    ["triggerType"] = "TimeIntervalTrigger",
                    ["triggerTimeInterval"] = TextOf(trigger.TimeInterval),
                    ["triggerRepeatable"] = YesOrNo(trigger.Repeatable),
                },
                kOstrelDateComponentsTrigger => new()
                {
                    ["triggerType"] = "DateComponentsTrigger",
                    ["triggerDateComponents"] = trigger.DateComponents?.ToDictionary(),
                    ["triggerRepeatable"] = YesOrNo(trigger.Repeatable),
                },
                kOstrelLocationTrigger => new()
                {
                    ["triggerType"] = "LocationTrigger",
                    ["triggerLocation"] = trigger.Location?.dictionaryDescription(),
                    ["triggerNotifyOnEntry"] = YesOrNo(trigger.NotifyOnEntry),
                    ["triggerNotifyOnExit"] = YesOrNo(trigger.NotifyOnExit),
                    ["triggerRepeatable"] = YesOrNo(trigger.Repeatable),
                },
                kOstrelRemoteTrigger => new() { ["triggerType"] = "RemoteTrigger" },
                _ => new() { ["triggerType"] = "UNKNOWN" },
            }
        );

    private static Dictionary<string, object?> dictionaryDescription(this OstrelLocation location) =>
        new()
        {
            ["X"] = location.X,
            ["Y"] = location.Y,
            ["radius"] = location.Radius,
        };

    private static string YesOrNo(bool value) => value ? "YES" : "NO";

    public static OstrelNotificationTrigger? objectFromDictionary(Dictionary<string, object?>? dict)
    {
        if (dict == null)
            return null;
        bool repeats = IsYes("triggerRepeatable");
        return dict.Text("triggerType") switch
        {
            "TimeIntervalTrigger" => Dated(
                TriggerWithTimeInterval(Parse(dict, "triggerTimeInterval", 0L), repeats)
            ),
            "DateComponentsTrigger" => Dated(
                TriggerWithDateComponents(
                    OstrelDateComponents.objectFromDictionary(dict.Map("triggerDateComponents")),
                    repeats
                )
            ),
            "LocationTrigger" when dict.Map("triggerLocation") is { } place => TriggerWithLocation(
                new(Parse(place, "X", 0f), Parse(place, "Y", 0f), Parse(place, "radius", 0f)),
                IsYes("triggerNotifyOnEntry"),
                IsYes("triggerNotifyOnExit"),
                repeats
            ),
            "RemoteTrigger" => new() { TriggerType = kOstrelRemoteTrigger },
            _ => null,
        };

        bool IsYes(string key) => dict.Text(key) == "YES";

        OstrelNotificationTrigger Dated(OstrelNotificationTrigger trigger)
        {
            double seconds = Parse(dict, "fireDate", 0.0);
            trigger.FireDate = seconds != 0 ? UnixDate(seconds) : Clock.Utc.UtcDateTime;
            return trigger;
        }
    }
}

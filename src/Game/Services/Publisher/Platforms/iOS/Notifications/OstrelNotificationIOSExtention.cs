using static Ostrel.OstrelJSONHelper;

namespace Ostrel.iOS;

/// <summary>Serializes notifications in the library's format.</summary>
internal static class OstrelNotificationIOSExtention
{
    public static Dictionary<string, object?> dictionaryDescription(this OstrelNotification notification)
    {
        OstrelNotificationExtraOptionsIOS options = notification.IosExtraOptions;
        return OstrelRecord.Present(
            new()
            {
                ["identifier"] = notification.Identifier,
                ["title"] = notification.Title,
                ["subtitle"] = notification.Subtitle,
                ["body"] = notification.Body,
                ["sound"] = notification.Sound,
                ["userInfo"] = OstrelRecord.AsJson(notification.DeveloperPayload),
                ["badge"] = options.Badge,
                ["categoryIdentifier"] = options.CategoryIdentifier,
                ["threadIdentifier"] = options.ThreadIdentifier,
                ["summaryArgument"] = options.SummaryArgument,
                ["summaryArgumentCount"] = options.SummaryArgumentCount,
                ["launchImageName"] = options.LaunchImageName,
                ["attachments"] = options.Attachments,
                ["trigger"] = notification.Trigger?.dictionaryDescription(),
            }
        );
    }

    public static OstrelNotification? objectFromDictionary(Dictionary<string, object?>? dict)
    {
        if (dict == null)
            return null;
        OstrelNotification notification = new(dict.Text("identifier"))
        {
            Title = dict.Text("title"),
            Subtitle = dict.Text("subtitle"),
            Body = dict.Text("body"),
            DeveloperPayload = dict.Map("userInfo"),
            Trigger = OstrelNotificationTriggerExtension.objectFromDictionary(dict.Map("trigger")),
        };
        if (dict.ContainsKey("sound"))
            notification.Sound = dict.Text("sound");
        OstrelNotificationExtraOptionsIOS options = notification.IosExtraOptions;
        options.Badge = Parse(dict, "badge", options.Badge);
        options.CategoryIdentifier = dict.Text("categoryIdentifier");
        options.ThreadIdentifier = dict.Text("threadIdentifier");
        options.SummaryArgument = dict.Text("summaryArgument");
        options.SummaryArgumentCount = Parse(dict, "summaryArgumentCount", 0ul);
        options.LaunchImageName = dict.Text("launchImageName");
        options.Attachments = (dict.GetValueOrDefault("attachments") as List<object?>)?.ConvertAll(TextOf);
        if (notification.Trigger == null)
            return notification;
        if (Parse(dict, "deliveryDate", 0.0) is not (0 or double.NaN) and var delivered)
            options.DeliveryDate = UnixDate(delivered);
        options.DeliveryChosenActionIdentifier = dict.Text("deliveryChosenActionIdentifier");
        return notification;
    }
}

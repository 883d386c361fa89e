/*
 * Describes one notification: its texts, sound, custom data, trigger and platform options. The
 * Create overloads turn a date or a delay into a trigger and meet in the one that fills the
 * fields. The result goes to OstrelNotificationCenter.addNotification, where the identifier
 * decides which scheduled notification is replaced.
 */
using System.Globalization;

namespace Ostrel;

/// <summary>A notification, shown while the game is closed.</summary>
public sealed class OstrelNotification(string? identifier) : OstrelRecord
{
    public string? Identifier => identifier;
    public string? Title;
    public string? Subtitle;
    public string? Body;
    public string? Sound = "default";

    /// <summary>Custom data that is returned with the notification.</summary>
    public Dictionary<string, object?>? DeveloperPayload;
    public OstrelNotificationTrigger? Trigger;
    public OstrelNotificationExtraOptionsIOS IosExtraOptions = new();
    public OstrelNotificationExtraOptionsAndroid AndroidExtraOptions = new();

    /// <summary>
    /// The number 7 becomes "7", which is the text to use when finding or removing the notification
    /// later. The invariant culture keeps it the same under every system language.
    /// </summary>
    public static OstrelNotification Create(int identifier) =>
        new(identifier.ToString(CultureInfo.InvariantCulture));

    public static OstrelNotification Create(
        string? title,
        string? body,
        int identifier,
        OstrelNotificationTrigger trigger
    )
    {
        // The constructor takes only the identifier, so the rest is assigned afterwards; Sound
        // keeps its default.
        OstrelNotification notification = Create(identifier);
        (notification.Title, notification.Body, notification.Trigger) = (title, body, trigger);
        return notification;
    }

    public static OstrelNotification Create(string title, string body, int identifier, DateTime date) =>
        Create(title, body, identifier, OstrelNotificationTrigger.TriggerWithDate(date));

    /// <param name="timeInterval">Delay in seconds.</param>
    public static OstrelNotification Create(string title, string body, int identifier, long timeInterval) =>
        Create(
            title,
            body,
            identifier,
            OstrelNotificationTrigger.TriggerWithTimeInterval(timeInterval, false)
        );

    /// <summary>
    /// Unset values stay in the dictionary as null entries. IosExtraOptions is not included, and
    /// AndroidExtraOptions must not be null here.
    /// </summary>
    public override Dictionary<string, object?> ToDictionary() =>
        new()
        {
            ["Identifier"] = Identifier,
            ["Title"] = Title,
            ["Subtitle"] = Subtitle,
            ["Body"] = Body,
            ["Sound"] = Sound,
            ["DeveloperPayload"] = DeveloperPayload,
            ["Trigger"] = Trigger?.ToDictionary(),
            ["AndroidExtraOptions"] = AndroidExtraOptions.ToDictionary(),
        };
}

using Ostrel.JSON;
using static Ostrel.iOS.OstrelNative;
using static Ostrel.OstrelJSONHelper;

namespace Ostrel.iOS;

/// <summary>Ignores icons, groups, channels and custom views, which iOS does not have.</summary>
public sealed class OstrelNotificationManageriOS : OstrelNotificationManager
{
    public override IOstrelNotificationDelegate? Delegate
    {
        set
        {
            base.Delegate = value;
            Native.ostrelNotificationsSetDelegateNative(
                ostrelNotificationsDelegate,
                ostrelNotificationsClickDelegate
            );
        }
    }

    public override void addLocalNotification(OstrelLocalNotification notification) =>
        Native.ostrelNotificationsAddNotificationNative(notificationToJson(notification));

    public override List<OstrelLocalNotification> getLocalNotifications() =>
        OstrelHelper.iosJsonArrayToList(
            Native.ostrelNotificationsGetAllNotificationsNative(),
            notificationFromDictionary
        );

    public override void removeLocalNotification(int notificationId) =>
        Native.ostrelNotificationsRemoeNotificationNative(notificationId);

    public override OstrelLocalNotification getLocalNotification(int notificationId) =>
        notifificationFromJson(Native.ostrelNotificationsGetNotificationNative(notificationId));

    public override void areNotificationsEnabled() =>
        Native.ostrelNotificationsAreNotificationsEnabledNative(ostrelNotificationsEnabled);

    public override void getNotificationsSettings() =>
        Native.ostrelNotificationsNotificationsSettingsNative(ostrelNotificationsSettings);

    public override void setCategories(List<string> categoriesIds) =>
        Native.ostrelNotificationsSetCategoriesNative(Json.Serialize(categoriesIds));

    private static void ostrelNotificationsDelegate(string? json) =>
        Tell(listener => listener.onReceiveNotification(notifificationFromJson(json)));

    private static void ostrelNotificationsClickDelegate(string? json) =>
        Tell(listener => listener.onClickNotification(notifificationFromJson(json)));

    private static void ostrelNotificationsEnabled(bool enabled) =>
        Tell(listener => listener.onNotificationsStatus(enabled));

    private static void ostrelNotificationsSettings(string? json) =>
        Tell(listener => listener.onNotificationsSettings(settingsFromJson(json)));

    private static void Tell(Action<IOstrelNotificationDelegate> call) =>
        OstrelDoOnMainThread.Execute(() =>
        {
            if (getInstance().Delegate is { } listener)
                call(listener);
        });

    /// <summary>The library's title field contains the text.</summary>
    private static string notificationToJson(OstrelLocalNotification notification)
    {
        return Json.Serialize(
            OstrelRecord.Present(
                new()
                {
                    ["header"] = Filled(notification.Title),
                    ["title"] = notification.Text ?? "",
                    ["id"] = notification.Id,
                    ["date"] = notification.UnixTime,
                    ["sound"] = Filled(notification.Sound),
                    ["developerPayload"] = Filled(notification.DeveloperPayload),
                    ["categoryId"] = Filled(notification.CategoryId),
                }
            )
        );

        static string? Filled(string? text) => text == "" ? null : text;
    }

    private static OstrelLocalNotification notificationFromDictionary(Dictionary<string, object?> dict) =>
        new()
        {
            Title = dict.Text("header"),
            Text = dict.Text("title"),
            Id = Parse(dict, "id", 0),
            UnixTime = Parse(dict, "date", 0L),
            Sound = dict.Text("sound"),
            DeveloperPayload = dict.Text("developerPayload"),
            CategoryId = dict.Text("categoryId"),
        };

    private static OstrelLocalNotification notifificationFromJson(string? json) =>
        notificationFromDictionary(ReadOrEmpty(json, "notification"));

    private static OstrelNotificationsSettings settingsFromJson(string? json) =>
        OstrelNotificationSettingsExtension.objectFromDictionary<OstrelNotificationsSettings>(
            ReadOrEmpty(json, "notification settings")
        )!;

    private static Dictionary<string, object?> ReadOrEmpty(string? json, string what)
    {
        Dictionary<string, object?>? dict = ReadMap(json);
        if (dict == null && !string.IsNullOrEmpty(json))
            OstrelLog.getInstance().addLog($"error convert {what} from json (it is no object)");
        return dict ?? [];
    }
}

namespace Ostrel.iOS;

/// <summary>Parses the player's settings in the library's format.</summary>
internal static class OstrelNotificationSettingsExtension
{
    public static T? objectFromDictionary<T>(Dictionary<string, object?>? dict)
        where T : OstrelNotificationSettings, new()
    {
        if (dict == null)
            return null;
        return new()
        {
            IsEnabled = IsOn("isEnabled"),
            AlertSetting = IsOn("alertSetting"),
            SoundSetting = IsOn("soundSetting"),
            BadgeSetting = IsOn("badgeSetting"),
            AlertStyle = dict.Enum<OstrelAlertStyle>("alertStyle", 0),
            LockScreenSetting = IsOn("lockScreenSetting"),
            NotificationCenterSetting = IsOn("notificationCenterSetting"),
            CarPlaySetting = IsOn("carPlaySetting"),
            CriticalAlertSetting = IsOn("criticalAlertSetting"),
        };

        bool IsOn(string key) => dict.GetValueOrDefault(key) is true;
    }
}

/*
 * Holds a snapshot of notification permissions as plain fields and converts it to a dictionary.
 * OstrelNotificationManager derives its own settings type from this one and changes only the text
 * form.
 */
namespace Ostrel;

/// <summary>The player's notification settings on iOS.</summary>
public class OstrelNotificationSettings : OstrelRecord
{
    public bool IsEnabled;
    public bool AlertSetting;
    public bool SoundSetting;
    public bool BadgeSetting;
    public OstrelAlertStyle AlertStyle;
    public bool LockScreenSetting;
    public bool NotificationCenterSetting;
    public bool CarPlaySetting;
    public bool CriticalAlertSetting;

    /// <summary>
    /// Keys come from nameof, so renaming a field also renames the key that receivers see.
    /// AlertStyle is stored as the enum value, not as a number.
    /// </summary>
    public override Dictionary<string, object?> ToDictionary() =>
        new()
        {
            [nameof(IsEnabled)] = IsEnabled,
            [nameof(AlertSetting)] = AlertSetting,
            [nameof(SoundSetting)] = SoundSetting,
            [nameof(BadgeSetting)] = BadgeSetting,
            [nameof(AlertStyle)] = AlertStyle,
            [nameof(LockScreenSetting)] = LockScreenSetting,
            [nameof(NotificationCenterSetting)] = NotificationCenterSetting,
            [nameof(CarPlaySetting)] = CarPlaySetting,
            [nameof(CriticalAlertSetting)] = CriticalAlertSetting,
        };
}

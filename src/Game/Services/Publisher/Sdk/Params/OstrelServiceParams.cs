/*
 * Gathers the startup settings of the publisher's services, with one nested options object per
 * platform. initWithAppId sets the identifier and the secret; the caller may then set flags and
 * options on the object. ToDictionary nests the dictionaries of both platforms in its result,
 * whatever platform the game runs on, and writes null text as empty.
 */
namespace Ostrel;

/// <summary>Startup parameters of the publisher's services.</summary>
public sealed class OstrelServiceParams : OstrelRecord
{
    public sealed class OstrelExtraOptionsAndroid : OstrelRecord
    {
        public string? PushNotificationsSenderId;
        public bool LocalPushNotificationsEnabled;
        public string? PushIcon;
        public string? PushLargeIcon;

        /// <summary>
        /// "pushNotifications" holds the sender identifier as text here, while the iOS options use
        /// the same key for a bool.
        /// </summary>
        public override Dictionary<string, object?> ToDictionary() =>
            new()
            {
                ["pushNotifications"] = PushNotificationsSenderId ?? "",
                ["localPushNotifications"] = LocalPushNotificationsEnabled,
                ["pushIcon"] = PushIcon ?? "",
                ["pushLargeIcon"] = PushLargeIcon ?? "",
            };
    }

    public sealed class OstrelExtraOptionsiOS : OstrelRecord
    {
        public bool ShouldResetBadge;
        public bool AllowPushNotifications;
        public bool OstrelNotificationCenterSupported;
        public string? StorePath;
        public bool DefferedOstrelNotificationCenterStart;
        public bool AutomaticallyShowIDFARequestAtStartup;

        /// <summary>
        /// Only StorePath can be null and needs a substitute; the flags are written as they are.
        /// </summary>
        public override Dictionary<string, object?> ToDictionary() =>
            new()
            {
                ["badgeReset"] = ShouldResetBadge,
                ["pushNotifications"] = AllowPushNotifications,
                ["OstrelNotificationCenterSupported"] = OstrelNotificationCenterSupported,
                ["storePath"] = StorePath ?? "",
                ["defferedOstrelNotificationCenterStart"] = DefferedOstrelNotificationCenterStart,
                ["automaticallyShowIDFARequestAtStartup"] = AutomaticallyShowIDFARequestAtStartup,
            };
    }

    public string? AppId;
    public string? AppSecret;
    public bool Debug;
    public bool TestDevice;
    public bool CrashReportEnabled;
    public bool LocationTrackingEnabled;
    /// <summary>
    /// Both option objects exist from the start and must not be set to null, because ToDictionary
    /// calls them without a check.
    /// </summary>
    public OstrelExtraOptionsiOS IOSExtraOptions = new();
    public OstrelExtraOptionsAndroid AndroidExtraOptions = new();

    public static OstrelServiceParams initWithAppId(string appId, string appSecret) =>
        new() { AppId = appId, AppSecret = appSecret };

    /// <summary>
    /// Builds new dictionaries on each call, so later changes to the fields do not reach an earlier
    /// result.
    /// </summary>
    public override Dictionary<string, object?> ToDictionary() =>
        new()
        {
            ["appId"] = AppId ?? "",
            ["appSecret"] = AppSecret ?? "",
            ["debug"] = Debug,
            ["testDevice"] = TestDevice,
            ["crashReports"] = CrashReportEnabled,
            ["locations"] = LocationTrackingEnabled,
            ["iosExtraOptions"] = IOSExtraOptions.ToDictionary(),
            ["androidExtraOptions"] = AndroidExtraOptions.ToDictionary(),
        };
}

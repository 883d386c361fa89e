namespace Ostrel;

/// <summary>
/// Attribution of installations. Without its library there is no attribution, and events are sent to the publisher's
/// server.
/// </summary>
public class OstrelAppsFlyer
{
    public static OstrelAppsFlyer getInstance() => OstrelPlatform.Once(platform => platform.NewAppsFlyer());

    public virtual OstrelAppsFlyerDelegate? Delegate { get; set; }

    public virtual void trackEvent(string eventName, Dictionary<string, object?> values) =>
        Desktop.OstrelServiceDesktop.Server?.Send(eventName, values);

    public virtual string getAppsFlyerId() => "";
}

using Ostrel.Desktop;

namespace Ostrel;

/// <summary>Tells where installations come from. Nothing leads to a desktop game in a way that could be told.</summary>
public sealed class OstrelAppsFlyer
{
    private static readonly Lazy<OstrelAppsFlyer> _self = new(() => new());

    public static OstrelAppsFlyer getInstance() => _self.Value;

    public OstrelAppsFlyerDelegate? Delegate { get; set; }

    public void trackEvent(string eventName, Dictionary<string, object?> values) =>
        OstrelServiceDesktop.Server?.Send(eventName, values);

    public string getAppsFlyerId() => "";
}

using static Ostrel.Android.OstrelHelper;

namespace Ostrel.Android;

public sealed class OstrelTallylineAndroid : OstrelTallyline
{
    internal static JavaObject Tracker => Class("OstrelTallyline").CallForObject("getInstance");

    public override void trackEvent(string name, Dictionary<string, string>? param) =>
        Tracker.Call("trackEvent", name, dictionaryToOstrelMap(param));

    public override void trackRegistrationEvent() => Tracker.Call("trackRegistrationEvent");

    public override void trackLoginEvent() => Tracker.Call("trackLoginEvent");

    public override void setBufferingPeriod(long period) =>
        Tracker.Call("setBufferingPeriod", int.CreateSaturating(period));

    public override void setForcingPeriod(long period) =>
        Tracker.Call("setForcingPeriod", int.CreateSaturating(period));

    public override void flush() => Tracker.Call("flush");

    /// <param name="listener">Called on a Java thread.</param>
    public override void SetAttributionListener(Action<OstrelTallylineAttribution> listener) =>
        Tracker.Call("setAttributionListener", new OstrelTallylineAttributionProxy(listener));

    private sealed class OstrelTallylineAttributionProxy(Action<OstrelTallylineAttribution> handler)
        : OstrelProxy("OstrelTallyline$OstrelTallylineAttributionListener")
    {
        public void onDeepLink(string? deepLink) => handler(new() { Deeplink = deepLink });
    }
}

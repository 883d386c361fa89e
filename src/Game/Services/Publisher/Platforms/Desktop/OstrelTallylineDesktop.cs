namespace Ostrel.Desktop;

/// <summary>Events go out with all others, a few seconds' worth at a time, so nothing needs a push.</summary>
public sealed class OstrelTallylineDesktop : OstrelTallyline
{
    public override void trackEvent(string name, Dictionary<string, string>? param) =>
        OstrelServiceDesktop.Server?.Send(
            name,
            param?.ToDictionary(pair => pair.Key, pair => (object?)pair.Value)
        );

    public override void trackRegistrationEvent() => trackEvent("registration", null);

    public override void trackLoginEvent() => trackEvent("login", null);

    public override void setBufferingPeriod(long period) { }

    public override void setForcingPeriod(long period) { }

    public override void flush() { }

    /// <summary>No link opens a desktop game, so nobody is ever told.</summary>
    public override void SetAttributionListener(Action<OstrelTallylineAttribution> listener) { }
}

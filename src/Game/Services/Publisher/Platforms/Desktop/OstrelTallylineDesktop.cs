namespace Ostrel.Desktop;

/// <summary>Events are sent in batches every few seconds, so no explicit upload is needed.</summary>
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

    /// <summary>Desktop games are not opened by links, so the listener is never called.</summary>
    public override void SetAttributionListener(Action<OstrelTallylineAttribution> listener) { }
}

/*
 * Accepts analytics calls with no effect: there is no buffer for flush to send, and the
 * attribution listener is not stored, so it is never called.
 */
namespace Ostrel.Fake;

/// <summary>Discards all events.</summary>
public sealed class OstrelTallylineEditor : OstrelTallyline
{
    public override void trackEvent(string name, Dictionary<string, string>? param) { }

    public override void trackRegistrationEvent() { }

    public override void trackLoginEvent() { }

    public override void setBufferingPeriod(long period) { }

    public override void setForcingPeriod(long period) { }

    public override void flush() { }

    public override void SetAttributionListener(Action<OstrelTallylineAttribution> listener) { }
}

namespace Ostrel;

/// <summary>The publisher's event tracker.</summary>
public abstract class OstrelTallyline
{
    public static OstrelTallyline getInstance() => OstrelPlatform.Once(platform => platform.NewTallyline());

    public abstract void trackEvent(string name, Dictionary<string, string>? param);
    public abstract void trackRegistrationEvent();
    public abstract void trackLoginEvent();

    // Interval between uploads in seconds; ignored on platforms that use a fixed interval.
    public abstract void setBufferingPeriod(long period);
    public abstract void setForcingPeriod(long period);
    public abstract void flush();
    public abstract void SetAttributionListener(Action<OstrelTallylineAttribution> listener);
}

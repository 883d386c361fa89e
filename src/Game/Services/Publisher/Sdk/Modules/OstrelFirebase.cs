namespace Ostrel;

/// <summary>An alternative event service. Without its library, events are sent to the publisher's server.</summary>
public class OstrelFirebase
{
    public static OstrelFirebase getInstance() => OstrelPlatform.Once(platform => platform.NewFirebase());

    public virtual void trackEvent(string eventName, Dictionary<string, object?> eventParams) =>
        Desktop.OstrelServiceDesktop.Server?.Send(eventName, eventParams);
}

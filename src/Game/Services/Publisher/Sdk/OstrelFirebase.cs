using Ostrel.Desktop;

namespace Ostrel;

/// <summary>Another way for events. They all go to the publisher's server.</summary>
public sealed class OstrelFirebase
{
    private static readonly Lazy<OstrelFirebase> _self = new(() => new());

    public static OstrelFirebase getInstance() => _self.Value;

    public void trackEvent(string eventName, Dictionary<string, object?> eventParams) =>
        OstrelServiceDesktop.Server?.Send(eventName, eventParams);
}

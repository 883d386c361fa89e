/*
 * Forwards tracking events and send timing to the native library, and hands attribution data to
 * one static listener. Attribution JSON is parsed on the thread that delivers it, and only the
 * listener call moves to the main thread.
 */
using static Ostrel.iOS.OstrelNative;

namespace Ostrel.iOS;

public sealed class OstrelTallylineiOS : OstrelTallyline
{
    private static Action<OstrelTallylineAttribution>? _listenerForAttributionDelegate;

    /// <summary>The library does not accept events without parameters.</summary>
    public override void trackEvent(string name, Dictionary<string, string>? param)
    {
        if (OstrelHelper.stringDictionaryToJSON(param) is { } json)
            Native.ostrelTallylineEventNative(name, json);
    }

    public override void trackRegistrationEvent() => Native.trackRegistrationEventNative();

    public override void trackLoginEvent() => Native.trackLoginEventNative();

    /// <summary>
    /// The library takes a double, which holds whole numbers exactly up to 2 to the power of 53.
    /// </summary>
    public override void setBufferingPeriod(long period) => Native.setBufferingPeriodNative(period);

    public override void setForcingPeriod(long period) => Native.setForcingPeriodNative(period);

    public override void flush() => Native.flushNative();

    public override void SetAttributionListener(Action<OstrelTallylineAttribution> listener)
    {
        // Stored before registration, so attribution that arrives during the next call finds its
        // listener. A later call replaces the earlier listener.
        _listenerForAttributionDelegate = listener;
        Native.attributionDelegateNativeSetter(didReceiveAttributionReciever);
    }

    private static void didReceiveAttributionReciever(string? json)
    {
        // Data that yields no attribution is dropped without calling the listener.
        if (
            OstrelTallylineAttribution.objectFromDictionary(OstrelJSONHelper.ReadMap(json)) is { } attribution
        )
            OstrelDoOnMainThread.Execute(() => _listenerForAttributionDelegate?.Invoke(attribution));
    }
}

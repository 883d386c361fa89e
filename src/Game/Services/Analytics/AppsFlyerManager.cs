namespace Game;

/// <summary>Placeholder for attribution of installations. Discards all events.</summary>
public sealed class AppsFlyerManager : SingletonCrossSceneAutoCreate<AppsFlyerManager>, IAnalyticsTransport
{
    public void TrackEvent(string eventName, Dictionary<string, object?> eventData) { }
}

namespace Game;

/// <summary>Would tell where installations come from. It takes events and keeps none.</summary>
public sealed class AppsFlyerManager : SingletonCrossSceneAutoCreate<AppsFlyerManager>, IAnalyticsTransport
{
    public void TrackEvent(string eventName, Dictionary<string, object?> eventData) { }
}

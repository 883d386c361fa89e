namespace Utils;

/// <summary>A destination for named events.</summary>
public interface IAnalyticsTransport
{
    void TrackEvent(string eventName, Dictionary<string, object?> eventData);
}

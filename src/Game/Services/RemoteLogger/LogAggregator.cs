namespace Utils.RemoteLogger;

/// <summary>Keeps events on the device and uploads them.</summary>
public sealed class LogAggregator
{
    public void HandleAnalyticEvent(string eventName, Dictionary<string, object?> parameters) { }

    public void Stop() { }
}

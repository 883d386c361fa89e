using Engine;

namespace Game.Tests.Services;

/// <summary>Records the events sent to an analytics service.</summary>
internal sealed class AnalyticsRecorder : IAnalyticsService
{
    public readonly List<(string Name, Dictionary<string, object?>? Data)> Sent = [];

    /// <summary>Replaces the service of one manager until <see cref="Remove"/> is called.</summary>
    public static AnalyticsRecorder Install<T>()
        where T : Component, new()
    {
        AnalyticsRecorder service = new();
        AnalyticsWrapper<T>.Open = _ => service;
        return service;
    }

    public static void Remove<T>()
        where T : Component, new() => AnalyticsWrapper<T>.Open = AnalyticsPost.Open;

    /// <summary>The names of the events and their parameters, since the last call.</summary>
    public string[] Take()
    {
        string[] lines = [.. Sent.Select(sent => $"{sent.Name}: {string.Join(' ', (sent.Data ?? []).Keys)}")];
        Sent.Clear();
        return lines;
    }

    public void SetUser(string id) { }

    public void SetLevel(int level) { }

    public void Send(string eventName, Dictionary<string, object?>? parameters = null) =>
        Sent.Add((eventName, parameters));
}

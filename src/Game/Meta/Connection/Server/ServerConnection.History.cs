namespace Game.Meta;

// Connection history for developers, recorded while the debug view is active.
public partial class ServerConnection
{
    private const int HistoryLength = 100;

    /// <summary>Type names of the last requests, newest last.</summary>
    public List<string> LastMetaRequests { get; } = [];
    public List<EventType> LastMetaRequestResults { get; } = [];
    public List<string> LastTimedLogs { get; } = [];

    public void AddTimedLog(string text) => Remember(LastTimedLogs, $"[{Clock.Local:hh:mm:ss}] {text}");

    private static void Remember<T>(List<T> history, T item)
    {
        if (!MetaDisconnectDebug.IsActive)
            return;
        if (history.Count == HistoryLength)
            history.RemoveAt(0);
        history.Add(item);
    }
}

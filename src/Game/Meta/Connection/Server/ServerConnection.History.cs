namespace Game.Meta;

// What developers want to know when the connection drops, kept while they look for it.
public partial class ServerConnection
{
    private const int HistoryLength = 100;

    /// <summary>Types by name, the latest last.</summary>
    public List<string> LastMetaRequests { get; } = [];
    public List<EventType> LastMetaRequestResults { get; } = [];
    public List<string> LastTimedLogs { get; } = [];

    public void AddTimedLog(string text) => Remember(LastTimedLogs, $"[{DateTime.Now:hh:mm:ss}] {text}");

    private static void Remember<T>(List<T> history, T item)
    {
        if (!MetaDisconnectDebug.IsActive)
            return;
        if (history.Count == HistoryLength)
            history.RemoveAt(0);
        history.Add(item);
    }
}

using Game;

// Log lines that any code can add, grouped by the type of the sender.
public sealed partial class DebugHUD
{
    /// <param name="y">Top of the first line in pixels.</param>
    /// <param name="timeToKeepRecords">In seconds.</param>
    private sealed record ObjectLog(int y, int timeToKeepRecords)
    {
        public readonly Queue<(double RemovalTime, string Text)> records = [];
    }

    private const int LogTop = 200;
    private const int LogTime = 20;
    private const int LogStep = 25;

    private readonly Dictionary<Type, ObjectLog> objLogs = [];

    public static void AddObjectLog(object? obj, string s) => AddObjectLog(obj, s, LogTop, LogTime);

    public static void AddObjectLog(object? obj, string s, int messageTimeToStay) =>
        AddObjectLog(obj, s, LogTop, messageTimeToStay);

    /// <summary>The first line of a type sets the position and display time for that type.</summary>
    public static void AddObjectLog(object? obj, string s, int yStart, int messageTimeToStay)
    {
        Logger.LogWarning(s);
        if (obj == null || !UIManager.EnableDebugUI)
            return;
        Dictionary<Type, ObjectLog> logs = Instance.objLogs;
        if (!logs.TryGetValue(obj.GetType(), out ObjectLog? log))
            logs[obj.GetType()] = log = new(yStart, messageTimeToStay);
        log.records.Enqueue((Clock.Real + log.timeToKeepRecords, s));
    }

    /// <summary>Removes at most one line per frame, so that the lines scroll visibly.</summary>
    private static void DrawRealtimeLog(ObjectLog log)
    {
        if (
            log.records.TryPeek(out (double RemovalTime, string Text) oldest)
            && oldest.RemovalTime < Clock.Real
        )
            log.records.Dequeue();
        float y = log.y;
        foreach ((_, string text) in log.records)
        {
            ShadowLabel(32, y, text);
            y += LogStep;
        }
    }
}

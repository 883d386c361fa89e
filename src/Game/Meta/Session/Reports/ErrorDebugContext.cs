namespace Game;

/// <summary>Log of one match. Repeated errors are logged at increasing intervals.</summary>
public class ErrorDebugContext : IDisposable
{
    private readonly Dictionary<string, (int count, int interval)> _errors = [];

    public bool IsActive { get; private set; }
    public double TimeStarted { get; private set; }

    /// <summary>Entries separated by "|".</summary>
    public string ResultLog { get; private set; } = "";

    public virtual void Start(bool logExceptions)
    {
        TimeStarted = Clock.Real;
        ResultLog = "";
        _errors.Clear();
        IsActive = true;
        Log.Written -= OnErrorReceived;
        if (logExceptions)
            Log.Written += OnErrorReceived;
    }

    public void Finish()
    {
        IsActive = false;
        Log.Written -= OnErrorReceived;
    }

    public bool IsCurrentlyActive() => IsActive;

    public virtual void LogEvent(string text)
    {
        if (!IsActive)
            return;
        string entry = $"[{(int)(Clock.Real - TimeStarted)}s, {ClientManager.Instance.State}] {text}";
        ResultLog = ResultLog.Length == 0 ? entry : $"{ResultLog}|{entry}";
    }

    private void OnErrorReceived(LogEntry entry)
    {
        if (!IsActive || entry.Kind is not (LogKind.Error or LogKind.Exception))
            return;
        string key = entry.Trace ?? entry.Text;
        if (!_errors.TryGetValue(key, out (int count, int interval) known))
        {
            _errors[key] = (1, 2);
            LogEvent($"Error: {entry.Kind}: {entry.Text}; trace: {entry.Trace}");
            return;
        }
        known.count++;
        if (known.count % known.interval == 0)
        {
            known.interval *= 2;
            LogEvent($"Error: {entry.Kind} (num: {known.count}): {entry.Text}; trace: {entry.Trace}");
        }
        _errors[key] = known;
    }

    public void PrintLogToConsole(string info)
    {
        Logger.LogWarning("-- " + info);
        if (ResultLog.Length > 1)
            foreach (string entry in ResultLog.Split('|'))
                Logger.LogWarning(entry);
        else
            Logger.LogWarning("-- Have received last match result: NO DATA");
        Logger.LogWarning("-- End of " + info);
    }

    public void Dispose()
    {
        Finish();
        GC.SuppressFinalize(this);
    }
}

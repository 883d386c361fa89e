namespace Game;

/// <summary>Counts the errors of a game server without storing their messages.</summary>
public sealed class ServerErrorDebugContext : ErrorDebugContext
{
    /// <summary>Whether the errors are written to a file, which is cleared at each start.</summary>
    public bool SaveToPrefs { get; private set; }
    public string PrefsId { get; private set; } = "";

    private string LogPath =>
        Path.Combine(
            Files.Data,
            "log_" + string.Concat(PrefsId.Where(c => char.IsAsciiLetterOrDigit(c) || c is '-' or '_'))
        );

    public override void Start(bool logExceptions) => Start(logExceptions, false, "", "");

    public void Start(bool logExceptions, bool save, string key, string savedLogId)
    {
        (SaveToPrefs, PrefsId) = (save, key);
        if (save && File.Exists(LogPath))
            File.WriteAllText(LogPath, "");
        base.Start(logExceptions);
    }

    public void Finish(bool resetSaved)
    {
        if (resetSaved && SaveToPrefs)
            File.WriteAllText(LogPath, "");
        SaveToPrefs = false;
        Finish();
    }

    /// <summary>Does nothing: only errors are counted.</summary>
    public override void LogEvent(string text) { }

    /// <summary>Does nothing: the log stays on the server.</summary>
    public void SendServerLogToMeta(string command) { }
}

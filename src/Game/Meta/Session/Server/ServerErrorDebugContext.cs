namespace Game;

/// <summary>Counts a game server's errors without keeping their texts.</summary>
public sealed class ServerErrorDebugContext : ErrorDebugContext
{
    /// <summary>Has a file of its own, empty at each start.</summary>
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

    /// <summary>Only errors count.</summary>
    public override void LogEvent(string text) { }

    /// <summary>The log stays on the server.</summary>
    public void SendServerLogToMeta(string command) { }
}

/*
 * Keeps two text files for a run: progress lines from the player itself and errors from the
 * engine's log. OpenLogs creates both and subscribes to the engine's log, and CloseLogs reverses
 * this. Both kinds of line end in Write, where a lock protects the writers because errors can
 * arrive on other threads.
 */
using System.Globalization;
using Game;

// Writes a progress log and an error log.
public sealed partial class DebugAutoMatchPlayer
{
    private readonly Lock _writing = new();
    private StreamWriter? _progress;
    private StreamWriter? _errors;

    /// <summary>
    /// The full state for the error log. It is updated each frame instead of on errors, because errors can be
    /// logged on other threads.
    /// </summary>
    private volatile string _state = "";

    private void OpenLogs()
    {
        // Ends an earlier run first, so that its files are closed and the handler is not
        // subscribed twice.
        CloseLogs();
        string fileName =
            "match-autoplay-"
            + Clock.Local.ToString("dd-MM-yyyy--HH-mm", CultureInfo.InvariantCulture)
            + ".txt";
        // Filled before the subscription, so that an error before the next frame already has a
        // state.
        _state = DescribeState(true);
        _progress = Open(fileName);
        _errors = Open("err-" + fileName);
        Engine.Log.Written += OnErrorReceived;

        static StreamWriter Open(string name)
        {
            // Flushes each line, so the log is complete up to a crash.
            StreamWriter file = new(Path.Combine(Files.Developer, name)) { AutoFlush = true };
            file.WriteLine("AutoPlay started");
            return file;
        }
    }

    private void CloseLogs()
    {
        // Unsubscribes before closing. A handler that is already running either finishes its line
        // first or finds null and drops it.
        Engine.Log.Written -= OnErrorReceived;
        lock (_writing)
        {
            _progress?.Dispose();
            _errors?.Dispose();
            _progress = _errors = null;
        }
    }

    /// <summary>
    /// Uses the stored text and does not call DescribeState, which reads live game objects.
    /// </summary>
    private void OnErrorReceived(LogEntry line)
    {
        if (line.Kind >= LogKind.Error)
            Write($"{_state}{line.Kind}: {line.Text}; trace: {line.Trace}", true);
    }

    public static void Log(string s, bool logStates)
    {
        if (IsActive)
            Instance.Write(Instance.DescribeState(logStates) + s, false);
    }

    private void Write(string s, bool isError)
    {
        string time = Clock.Local.ToString("HH-mm-ss", CultureInfo.InvariantCulture);
        lock (_writing)
            (isError ? _errors : _progress)?.WriteLine($"[{time}] {s}");
    }

    /// <summary>
    /// Each part ends with a space because the message is appended directly. The battle and the
    /// screen may be missing between matches, so both have a substitute text.
    /// </summary>
    private string DescribeState(bool logStates)
    {
        string text = $"(M {matchNumber}) (AP state: {State}) (CL state: {ClientManager.Instance.State}) ";
        if (timeBattleFinished > 0)
            text += $"(time since battle finished: {TimeSinceBattleFinished()}) ";
        if (!logStates)
            return text;
        text += BattleManager.Instance.OrNull() is { } battle
            ? $"(BM timeleft: {battle.RemainingTime}) "
            : "(No BM) ";
        if (UIManager.Instance.OrNull() is not { } screens)
            return text + "(No UI) ";
        string screen = screens.CurrentState.screen.OrNull()?.GetType().Name ?? "no screen";
        return text + $"(UI state: {screen}) ";
    }
}

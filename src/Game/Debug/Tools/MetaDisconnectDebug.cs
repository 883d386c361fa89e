/*
 * Checks the meta connection each frame and keeps a list of its interruptions, with the client
 * state and the latest requests, results and logs at the moment each began. The first unusable
 * frame opens a drop through RecordDrop, and the first usable one closes it through OnRestored.
 * The overlay shows either the list of drops or the details of one. Tracking starts only after the
 * connection has worked once, so the initial connecting is not taken for a drop.
 */
using Game.Meta;

namespace Game;

/// <summary>Logs each interruption of the connection to the meta server.</summary>
public sealed class MetaDisconnectDebug : SingletonCrossSceneAutoCreate<MetaDisconnectDebug>
{
    /// <summary>Times are in real seconds since the start of the game.</summary>
    public sealed class ConnectionDropLog
    {
        public string ClientState = "?";
        public readonly List<string> PreviousMetaCalls = [];
        public double TimeStart;

        /// <summary>0 while the interruption lasts.</summary>
        public double TimeEnd;

        /// <summary>
        /// Grows while the drop lasts: with a start of 10, no end yet and a clock at 14 it is 4.
        /// </summary>
        public double Duration => (TimeEnd > 0 ? TimeEnd : Clock.Real) - TimeStart;
    }

    private const int RequestsKept = 3;
    private const int LogLinesKept = 10;

    /// <summary>Also makes the connection keep a history.</summary>
    public static bool IsActive;

    static MetaDisconnectDebug() => App.Resetting += () => IsActive = false;

    private readonly List<ConnectionDropLog> _drops = [];
    internal IReadOnlyList<ConnectionDropLog> Drops => _drops;
    /// <summary>
    /// The open drop, or null while connected. It is also in _drops, so setting its end time
    /// updates the list entry.
    /// </summary>
    private ConnectionDropLog? _currentDrop;
    private ConnectionDropLog? _showingLog;
    private bool hasConnectedToMetaOnce;
    /// <summary>
    /// Keeps OnFrame from closing a simulated drop on the next frame, since the real connection is
    /// still usable.
    /// </summary>
    private bool simulatingDrop;

    /// <summary>Accessing the instance has already created it.</summary>
    public void Init() { }

    protected override void OnFrame()
    {
        if (!IsActive || LaunchParams.Offline || ServerConnection.Instance.OrNull() is not { } connection)
            return;
        bool isUseless = connection.IsUseless;
        hasConnectedToMetaOnce |= !isUseless;
        if (!hasConnectedToMetaOnce || simulatingDrop)
            return;
        // Runs every frame, so both calls must be harmless when repeated: RecordDrop returns if a
        // drop is open, and OnRestored does nothing if none is.
        if (isUseless)
            RecordDrop(connection);
        else
            OnRestored();
    }

    private void RecordDrop(ServerConnection connection)
    {
        if (_currentDrop != null)
            return;
        _currentDrop = new()
        {
            TimeStart = Clock.Real,
            ClientState = ClientManager.Instance.State.ToString(),
        };
        // Copied as text now, so the entry keeps what preceded the drop even as the connection's
        // own history moves on.
        List<string> calls = _currentDrop.PreviousMetaCalls;
        calls.AddRange(
            GetLastRecords(connection.LastMetaRequests, RequestsKept).Select(r => $"Last Request: {r}")
        );
        calls.AddRange(
            GetLastRecords(connection.LastMetaRequestResults, RequestsKept)
                .Select(r => $"Last Request Result: {r}")
        );
        calls.AddRange(GetLastRecords(connection.LastTimedLogs, LogLinesKept).Select(r => $"log: {r}"));
        _drops.Add(_currentDrop);
    }

    /// <summary>
    /// Returns a new list in the original order, oldest first. With 5 records and a maximum of 3 it
    /// takes 3 from index 2; with 2 records it takes both from index 0. An empty source gives an
    /// empty list.
    /// </summary>
    public static List<T> GetLastRecords<T>(List<T> src, int maxCount) =>
        src.GetRange(Math.Max(0, src.Count - maxCount), Math.Min(src.Count, maxCount));

    public void OnRestored()
    {
        _currentDrop?.TimeEnd = Clock.Real;
        _currentDrop = null;
    }

    /// <param name="t">In seconds.</param>
    public IEnumerator<Wait> SimulateDrop(float t)
    {
        // Set before the drop is recorded and cleared after it is closed, so OnFrame stays out for
        // the whole wait. If a real drop is already open, no second one is added and that one gets
        // closed at the end; OnFrame then opens a new one if the connection is still down.
        simulatingDrop = true;
        if (ServerConnection.Instance.OrNull() is { } connection)
            RecordDrop(connection);
        yield return Wait.Seconds(t);
        OnRestored();
        simulatingDrop = false;
    }

    protected override void OnOverlay()
    {
        if (!IsActive || !UIManager.EnableDebugUI)
            return;
        if (_showingLog is { } log)
        {
            Vector2 screen = App.ScreenSize;
            MetaDebug.Panes.Draw(new(0, 0, screen.X, screen.Y), 4);
            Show(
                64,
                32,
                FormattableString.Invariant(
                    $"Showing drop at {log.TimeStart:0.##}; duration: {log.Duration:0.##}"
                )
            );
            if (Overlay.Button(new(64, 57, 128, 35), "Hide Drop"))
                _showingLog = null;
            Show(64, 97, "| last client state: " + log.ClientState);
            float y = 117;
            foreach (string line in log.PreviousMetaCalls)
            {
                Show(64, y, "| " + line);
                y += 19;
            }
            Show(64, y, "(end of log)");
        }
        else
            for (int i = 0; i < _drops.Count; i++)
            {
                Show(
                    164,
                    100 + 30 * i,
                    FormattableString.Invariant(
                        $"Connection drop at {_drops[i].TimeStart:0.##}; duration: {_drops[i].Duration:0.##}"
                    )
                );
                if (Overlay.Button(new(64, 100 + 30 * i, 90, 25), "Show"))
                    _showingLog = _drops[i];
            }
        // A button used only as a label, so its result is ignored.
        if (_currentDrop != null)
            Overlay.Button(new(64, 64, 256, 30), "NO CONNECTION TO META");

        static void Show(float x, float y, string text) =>
            DebugHUD.ShadowLabel(new(x, y, 800, 25), text, Color.White);
    }
}

using System.Globalization;

namespace Game.UI2;

// Sends commands to the meta server, which checks the permission, and covers the panel until the response arrives.
public sealed partial class MainMenuDebugButtons
{
    private const string MapPrefix = "Online map id: ";
    private const string ServersPrefix = "Servers ready: ";
    private const string PingPrefix = "meta_ping_";
    private const string Unknown = "?";

    /// <summary>Real seconds for which a result is shown.</summary>
    private const float ResultTime = 2;
    private const float ErrorTime = 5;

    private static string _sessionIdRequestContext = "default";

    /// <summary>Time of each response in milliseconds since the start of the game.</summary>
    private readonly Dictionary<string, int> MetaPingAccountReplyTime = [];
    private readonly List<string> lastDebugCmdLog = [];

    /// <summary>"-1" if there is none.</summary>
    private string currentOnlineMap = Unknown;
    private string currentServersStatus = Unknown;

    private bool showDebugProcessing;
    private string debugProcessingText = "";

    /// <summary>Identifies the current overlay, so that an older request can't close a newer one.</summary>
    private int _processing;

    private static int RealMilliseconds => (int)(Clock.Real * 1000);

    public void ExecDebugCmd(string cmd, Action? success = null, Action? failure = null)
    {
        lastDebugCmdLog.Clear();
        UIManager? screens = UIManager.Instance.OrNull();
        screens?.ShowPerformingOperationMessage();
        Account.Instance.ExecDebugCmd(
            cmd,
            lines =>
            {
                screens?.HideDialogMessage();
                Logger.LogWarning($"DEBUG CMD {cmd} result:");
                foreach (string line in lines)
                    HandleReply(line);
                success?.Invoke();
            },
            result =>
            {
                Logger.LogError(
                    $"DEBUG CMD {cmd} failure, reason" + (result == null ? " unknown" : $": {result}")
                );
                screens?.HideDialogMessage();
                failure?.Invoke();
            }
        );
    }

    private void HandleReply(string line)
    {
        lastDebugCmdLog.Add(line);
        // Logged as an error, because every log level includes errors.
        Logger.LogError(line);
        if (line.StartsWith(PingPrefix))
            MetaPingAccountReplyTime[line] = RealMilliseconds;
        if (After(line, MapPrefix) is { } map)
            currentOnlineMap =
                int.TryParse(map, CultureInfo.InvariantCulture, out int id)
                && Array.Exists(LevelsConfig.Instance.onlineLevels, level => level.id.value == id)
                    ? $"{new LevelId(id).GetName()} (id: {id})"
                    : map;
        if (After(line, ServersPrefix) is { } servers)
            currentServersStatus = servers;

        static string? After(string line, string mark) =>
            line.IndexOf(mark, StringComparison.Ordinal) is >= 0 and var at
                ? line[(at + mark.Length)..]
                : null;
    }

    /// <summary>Runs the commands in sequence and stops at the first failure.</summary>
    /// <param name="onDone">Receives the failed command, or null.</param>
    public void ExecDebugCmdList(List<string> cmds, Action<string?> onDone)
    {
        if (cmds is not [var cmd, ..])
        {
            onDone(null);
            return;
        }
        if (showDebugProcessing)
            debugProcessingText += $"\n{cmds.Count} actions left";
        cmds.RemoveAt(0);
        ExecDebugCmd(cmd, () => ExecDebugCmdList(cmds, onDone), () => onDone(cmd));
    }

    /// <param name="onDone">Receives the command if it failed, or null.</param>
    public void ExecDebugCmdMulti(string cmd, int n, Action<string?> onDone)
    {
        if (n < 1)
            onDone(null);
        else
            ExecDebugCmd(cmd, () => ExecDebugCmdMulti(cmd, n - 1, onDone), () => onDone(cmd));
    }

    public static void RequestSessionId(string context)
    {
        const string cmd = "get_session_id";
        _sessionIdRequestContext = context;
        UIManager? screens = UIManager.Instance.OrNull();
        screens?.ShowPerformingOperationMessage();
        Account.Instance.ExecDebugCmd(
            cmd,
            lines =>
            {
                screens?.HideDialogMessage();
                if (Array.Exists(lines, line => line.Contains("Session id")))
                    _sessionIdRequestContext = "default";
            },
            result =>
            {
                Logger.LogError(
                    $"SILENT DEBUG CMD {cmd} failure, reason" + (result == null ? " unknown" : $": {result}")
                );
                screens?.HideDialogMessage();
            }
        );
    }

    /// <summary>Covers the panel until it is closed with a result.</summary>
    public void ShowDebugProcessing(string text = "PROCESSING...")
    {
        _processing++;
        showDebugProcessing = true;
        debugProcessingText = text;
    }

    public void CloseDebugProcessing(string newTxt) => Run(RoutineCloseDebugProcessing(newTxt, ResultTime));

    public void CloseDebugProcessingWithError(string newTxt) =>
        Run(RoutineCloseDebugProcessing(newTxt, ErrorTime));

    private IEnumerator<Wait> RoutineCloseDebugProcessing(string newTxt, float wait)
    {
        int mine = _processing;
        debugProcessingText = newTxt;
        yield return Wait.RealSeconds(wait);
        if (mine == _processing)
            showDebugProcessing = false;
    }
}
